// What only battles show: trails of thrown weapons, marks on the ground and of hits, signs of what
// a fighter feels, the emblem and ground of results.
import {signs} from './elements.mjs';
import {line, starPath} from './nature.mjs';
import {corners, gem, goldFrame, shadow, sunken} from './ornament.mjs';
import {paint} from './painted.mjs';
import {elements, gold, ink} from './palette.mjs';
import {solid} from './portraits.mjs';
import {darker, lighter, Picture} from './svg.mjs';

const at = (turn, radius) => `${100 + Math.cos(turn) * radius} ${100 + Math.sin(turn) * radius}`;

// Two crescents that turn with the weapon.
function trail(color) {
  const p = new Picture(200, 200);
  for (const begin of [0, Math.PI])
    for (const [from, to, opacity, tint] of [
             [62, 96, 0.3, color], [70, 92, 0.55, lighter(color, 0.35)],
             [78, 88, 0.9, lighter(color, 0.8)]]) {
      const end = begin + 2.5, outer = `A${to} ${to} 0 0 1 ${at(end, to)}`;
      p.path(
          `M${at(begin, (from + to) / 2)}${outer}A${from} ${from} 0 0 0 ${
              at(begin, (from + to) / 2)}Z`,
          {fill: tint, 'fill-opacity': opacity});
    }
  return p;
}

// What breaks out where the weapon strikes.
const strokes = {
  // Cuts, leaves, drops, flames, stones.
  1: 'M100 10L108 100L100 190L92 100Z',
  2: 'M100 12C124 34 124 66 100 92C76 66 76 34 100 12Z',
  3: 'M100 14C116 40 122 56 122 68A22 22 0 0 1 78 68C78 56 84 40 100 14Z',
  4: 'M100 6C112 30 126 44 122 70C118 88 82 88 78 70C74 52 92 40 100 6Z',
  5: 'M86 22L112 16L126 44L112 74L84 70L74 44Z'
};
const counts = {
  1: 3,
  2: 5,
  3: 6,
  4: 6,
  5: 5
};
function stroke(p, element) {
  const color = elements[element - 1];
  p.path(strokes[element], {
    ...line,
    fill: p.linear([lighter(color, 0.75), color]),
    stroke: darker(color, 0.55),
    'stroke-width': 3.5
  });
}
function mark(element) {
  const color = elements[element - 1];
  const p = new Picture(200, 200);
  p.circle(
      100, 100, 96,
      {fill: p.radial({0: ['#ffffff', 0.85], 0.4: [lighter(color, 0.4), 0.5], 1: [color, 0]})});
  const turn = (element === 1 ? 180 : 360) / counts[element];
  for (let i = 0; i < counts[element]; ++i)
    p.group(`rotate(${i * turn + 12} 100 100)`, () => stroke(p, element));
  p.circle(
      100, 100, 20, {fill: p.radial({0: '#ffffff', 0.6: ['#ffffff', 0.9], 1: ['#ffffff', 0]})});
  return p;
}

// One of these, as it flies off; of a plain blow, dust.
function piece(element) {
  const p = new Picture(100, 100);
  if (element > 0)
    p.group('translate(-50 -4)', () => stroke(p, element));
  else
    p.circle(
        50, 50, 46,
        {fill: p.radial({0: ['#fff4d8', 0.95], 0.5: ['#e8d0a8', 0.6], 1: ['#e8d0a8', 0]})});
  return p;
}

// A drop that whirls.
function bullet() {
  const p = trail(elements[2]);
  p.circle(100, 100, 62, {
    fill: p.radial(['#f4fcff', '#6ac4ff', '#1f6ad0'], [0.4, 0.36, 0.7]),
    stroke: '#103a7a',
    'stroke-width': 6
  });
  p.path(
      'M70 92C74 72 88 62 106 62', {...line, fill: 'none', stroke: '#ffffff', 'stroke-width': 11});
  return p;
}

// A blow that is to come: the ring tells how far it reaches, a disc grows to fill it. Both are 1
// world unit in radius, and dark at the edge, so that they show on meadow, road and rock alike.
const warnings = ['#ff3048', '#dff0ff', '#a8ff2a', '#2a9aff', '#ff8a1a', '#ffd02a'];
function reach(element) {
  const color = warnings[element];
  const p = new Picture(210, 210);
  p.circle(105, 105, 97, {fill: color, 'fill-opacity': 0.16});
  for (const [radius, width, tint, opacity] of [
           [97, 9, ink, 0.75], [97, 5, lighter(color, 0.25), 1]])
    p.circle(
        105, 105, radius,
        {fill: 'none', stroke: tint, 'stroke-width': width, 'stroke-opacity': opacity});
  if (element > 0) paint(p, signs[element - 1], {x: 105, y: 105, size: 80});
  return p;
}
function charge(element) {
  const color = warnings[element];
  const p = new Picture(200, 200);
  p.circle(100, 100, 98, {
    fill: p.radial({0: [color, 0.3], 0.7: [color, 0.45], 1: [darker(color, 0.15), 0.7]}),
    stroke: lighter(color, 0.6),
    'stroke-width': 3
  });
  return p;
}

// Crossed swords on a shield; broken and grey after a defeat.
function emblem(isWon) {
  const p = new Picture(300, 300);
  const [face, steel, rim] =
      isWon ? ['#e23d4f', '#dfe8f4', gold[1]] : ['#6a7080', '#9aa0a8', '#8a8f9a'];
  for (const side of [1, -1])
    p.group(`translate(150 150) scale(${side} 1) rotate(45)`, () => {
      solid(p, 'M-11 -146L0 -168L11 -146V60H-11Z', steel, 6);
      p.path('M0 -150V56', {...line, stroke: darker(steel, 0.25), 'stroke-width': 4});
      solid(p, 'M-38 58H38V74H-38Z', rim, 6);
      solid(p, 'M-8 74H8V112H-8Z', '#7a4a24', 6);
      solid(p, 'M0 108A13 13 0 1 0 0.1 108Z', rim, 5);
    });
  const shield =
      'M150 58C176 76 206 82 234 80V152C234 204 198 240 150 258C102 240 66 204 66 152V80C94 82 124 76 150 58Z';
  p.path(shield, {...line, fill: ink, stroke: ink, 'stroke-width': 14});
  p.path(shield, {
    ...line,
    fill: p.linear([lighter(rim, 0.6), rim, darker(rim, 0.3)]),
    stroke: rim,
    'stroke-width': 4
  });
  p.group('translate(150 158) scale(0.82) translate(-150 -158)', () => {
    p.path(shield, {fill: p.linear([lighter(face, 0.35), face, darker(face, 0.35)])});
  });
  solid(p, starPath(48, 0.417, 150, 158), isWon ? '#ffd23e' : '#b4bac6', 5);
  if (!isWon)
    p.path(
        'M164 66L140 112L170 146L136 190L158 226L150 254',
        {...line, fill: 'none', stroke: ink, 'stroke-width': 9});
  return p;
}

// What a fighter feels.
const chevron = (color, tip) => {
  const p = new Picture(60, 60);
  const [y, foot] = tip < 0 ? [10, 34] : [50, 26];
  solid(p, `M30 ${y}L54 ${foot}V${foot + 16}L30 ${y + 16}L6 ${foot + 16}V${foot}Z`, color, 4);
  return p;
};
const feelings = {
  Faster: () => chevron('#ff5a3a', -1),
  Slower: () => chevron('#5ab8ff', 1),
  Cross: () => {
    const p = new Picture(60, 60);
    solid(p, 'M22 6H38V22H54V38H38V54H22V38H6V22H22Z', '#5ae04a', 4);
    return p;
  },
  Bubble: () => {
    const p = new Picture(200, 240);
    p.ellipse(100, 120, 94, 114, {
      fill: p.radial({0: ['#ffffff', 0], 0.7: ['#ffe890', 0.14], 1: ['#ffd84a', 0.55]}),
      stroke: '#fff6c8',
      'stroke-width': 5,
      'stroke-opacity': 0.9
    });
    p.path(
        'M44 66C54 40 74 28 96 26',
        {...line, fill: 'none', stroke: '#ffffff', 'stroke-width': 10, 'stroke-opacity': 0.8});
    return p;
  }
};

// The ground of an arena's result.
function ground(color, stone) {
  const p = new Picture(300, 300, {border: [90, 90, 90, 94]});
  shadow(p, 10, 10, 280, 280, 38, 8);
  const [x, y, w, h, r] = goldFrame(p, 8, 6, 284, 286, 38, 10);
  p.rect(x, y, w, h, r, {fill: p.linear([lighter(color, 0.3), color, darker(color, 0.45)])});
  sunken(p, x, y, w, h, r, '#0d0b26', 0.5, 12);
  p.group('translate(3 1)', () => corners(p, 294, 296, stone));
  gem(p, 150, 14, 9, stone);
  return p;
}

export function* battle() {
  for (const element of [1, 2, 3, 4, 5]) {
    yield [`_QVEX/Battle/Images/trail_${element}`, trail(elements[element - 1])];
    yield [`_QVEX/Battle/Images/hit_${element}`, mark(element)];
  }
  for (const element of [0, 1, 2, 3, 4, 5]) {
    yield [`_QVEX/Battle/Images/reach_${element}`, reach(element)];
    yield [`_QVEX/Battle/Images/charge_${element}`, charge(element)];
    yield [`_QVEX/Battle/Images/piece_${element}`, piece(element)];
  }
  yield ['_QVEX/Battle/Images/bullet', bullet()];
  for (const [name, sign] of Object.entries(feelings)) yield [`Rigs/${name}`, sign()];
  yield ['Rigs/Emblem', emblem(true)];
  yield ['Rigs/EmblemLost', emblem(false)];
  yield ['_QVEX/Arena/Images/popup_win', ground('#2f6ad0', '#ffc93a')];
  yield ['_QVEX/Arena/Images/popup_lose', ground('#4a4668', '#8a96a8')];
}
