// The figures of damage numbers, drawn as thick strokes in the colours of each skin.
import {line} from './nature.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// Strokes in a box of 40 x 60.
const strokes = {
  0: 'M20 10C8 10 8 50 20 50C32 50 32 10 20 10Z',
  1: 'M12 18L22 10V50',
  2: 'M9 20C9 6 31 6 31 20C31 32 9 40 9 50H32',
  3: 'M9 14C16 6 31 8 30 20C29 29 20 29 18 29C22 29 32 30 31 40C30 53 14 53 8 46',
  4: 'M25 50V10L8 38H33',
  5: 'M30 10H12L10 28C18 23 32 25 31 38C30 52 14 53 8 46',
  6: 'M28 11C14 12 9 26 9 37C9 54 31 54 31 38C31 25 13 25 10 35',
  7: 'M8 10H31L17 50',
  8: 'M20 29C8 28 8 10 20 10C32 10 32 28 20 29C6 30 6 50 20 50C34 50 34 30 20 29Z',
  9: 'M12 49C26 48 31 34 31 23C31 6 9 6 9 22C9 35 27 35 30 25',
  K: 'M11 10V50M30 10L12 31L31 50',
  M: 'M7 50V10L20 32L33 10V50',
  B: 'M11 10V50H20C34 50 34 29 20 29H11H19C31 29 31 10 19 10Z',
  // A star for a critical hit, a bar for no damage.
  '/': 'M20 12L25 25H36L27 33L31 47L20 38L9 47L13 33L4 25H15Z',
  '-': 'M8 30H32',
};
const codes = {
  '/': 20,
  K: 24,
  M: 25,
  B: 26,
  '-': 27
};
const criticalCodes = {
  K: 21,
  M: 22,
  B: 23
};

// Usual and critical colours.
const skins = [
  ['#ffffff', '#ffc93a'],
  ['#ff9a3a', '#ff4a2a'],
  ['#a8e8ff', '#4fa8ff'],
  ['#fff07a', '#c08aff'],
  ['#b4f07a', '#4fc84a'],
  ['#ffe89a', '#ff9ae0'],
  ['#ffb0c8', '#ff4a7a'],
  ['#c8a8ff', '#8a4ae0'],
];

export function glyph(character, color, size) {
  const p = new Picture(size * 0.7, size, {viewBox: [-1, 0, 42, 60]});
  const stroke = (color, width, y = 0) => p.path(strokes[character], {
    ...line,
    fill: 'none',
    stroke: color,
    'stroke-width': width,
    transform: `translate(0 ${y})`
  });
  stroke(darker(color, 0.8), 16, 2);
  stroke(darker(color, 0.3), 9, 2);
  stroke(color, 8.5);
  stroke(lighter(color, 0.7), 3, -1.5);
  return p;
}

export function* digits() {
  for (const [i, [usual, critical]] of skins.entries()) {
    const path = (code) => `_QVEX/_Pack/DameSkinSprite/D${i + 1}/D${i + 1}_${code}`;
    for (const character of Object.keys(strokes)) {
      const isDigit = character >= '0' && character <= '9';
      yield [path(codes[character] ?? character), glyph(character, usual, 44)];
      if (isDigit) yield [path(10 + Number(character)), glyph(character, critical, 56)];
      if (criticalCodes[character])
        yield [path(criticalCodes[character]), glyph(character, critical, 56)];
    }
  }
}
