// What frames and plates are put together from.
import {gold, ink} from './palette.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// A soft shadow below a rounded rectangle: a few faint layers, as filters are not to be had.
export function shadow(p, x, y, width, height, radius, depth = 6) {
  for (let i = depth; i >= 1; --i) {
    p.rect(x - i / 2, y + i * 0.9, width + i, height + i / 2, radius + i / 2, {
      fill: '#2a1008',
      'fill-opacity': 0.42 / depth,
    });
  }
}

// The shading inside a sunken face: lines that fade towards its middle.
export function sunken(p, x, y, width, height, radius, color, strength = 0.3, depth = 6) {
  for (let i = 0; i < depth; ++i) {
    p.rect(
        x + i + 0.5, y + i + 0.5, width - 2 * i - 1, height - 2 * i - 1, Math.max(1, radius - i), {
          fill: 'none',
          stroke: color,
          'stroke-width': 1.4,
          'stroke-opacity': strength * (1 - i / depth) ** 2,
        });
  }
}

export function goldFrame(p, x, y, width, height, radius, thickness) {
  p.rect(x, y, width, height, radius, {fill: ink});
  p.rect(x + 2.5, y + 2.5, width - 5, height - 5, radius - 2.5, {
    fill: p.linear({0: gold[0], 0.1: gold[1], 0.75: gold[2], 1: '#a8611c'}),
  });
  p.rect(x + 4.5, y + 4.5, width - 9, height - 9, radius - 4.5, {
    fill: 'none',
    stroke: gold[0],
    'stroke-width': 1.5,
    'stroke-opacity': 0.75,
  });
  const inner = thickness + 2.5;
  p.rect(x + inner, y + inner, width - 2 * inner, height - 2 * inner, radius - inner, {fill: ink});
  return [
    x + inner + 2, y + inner + 2, width - 2 * inner - 4, height - 2 * inner - 4, radius - inner - 2
  ];
}

export function gem(p, x, y, size, color) {
  p.circle(x, y, size + 3.5, {fill: ink});
  p.circle(x, y, size + 1.8, {fill: p.linear([gold[0], gold[2]])});
  p.circle(x, y, size, {fill: darker(color, 0.55)});
  p.circle(
      x, y, size - 1,
      {fill: p.radial([lighter(color, 0.55), color, darker(color, 0.35)], [0.4, 0.7, 0.75])});
  p.ellipse(
      x - size * 0.25, y - size * 0.42, size * 0.5, size * 0.3,
      {fill: '#ffffff', 'fill-opacity': 0.85});
}

// A gilded leaf in the upper left corner, turned into the other three.
export function corners(p, width, height, color) {
  const leaf =
      'M4 50C0 20 20 0 50 4C58 5 62 10 58 15C54 19 48 15 43 18C38 21 40 27 34 30C32 31 31 32 30 34C27 40 21 38 18 43C15 48 19 54 15 58C10 62 5 58 4 50Z';
  const turns = [
    'translate(0 0)', `translate(${width} 0) scale(-1 1)`, `translate(0 ${height}) scale(1 -1)`,
    `translate(${width} ${height}) scale(-1 -1)`
  ];
  turns.forEach(
      (turn, i) => p.group(
          turn,
          () => {
            p.path(leaf, {fill: ink, stroke: ink, 'stroke-width': 5, 'stroke-linejoin': 'round'});
            const down = i > 1;
            p.path(leaf, {
              fill: p.linear(down ? ['#b26a20', gold[2], gold[1]] : [gold[0], gold[1], gold[2]])
            });
            p.path('M10 44C10 24 24 10 44 10', {
              fill: 'none',
              stroke: down ? '#8a4d16' : '#fffbe0',
              'stroke-width': 2.5,
              'stroke-linecap': 'round',
              'stroke-opacity': 0.8,
            });
            gem(p, 22, 22, 7, color);
          }),
  );
}

// The heads-up display's round plate; icons lie on it.
export function medallion(size, face) {
  const p = new Picture(size, size + 4, {viewBox: [0, 0, 88, 92]});
  shadow(p, 5, 5, 78, 78, 39, 6);
  p.circle(44, 43, 42, {fill: ink});
  p.circle(44, 43, 39.5, {fill: p.linear({0: gold[0], 0.35: gold[1], 1: '#b56d21'})});
  p.circle(44, 43, 33.5, {fill: ink});
  p.circle(44, 43, 31.5, {fill: p.radial(face, [0.5, 0.25, 0.8])});
  p.ellipse(44, 24, 21, 9, {fill: p.linear([['#ffffff', 0.5], ['#ffffff', 0]])});
  return p;
}
