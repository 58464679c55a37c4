// Plants, stones and water of the world. 100 units are one world unit; light comes from above left.
import {darker, lighter, round} from './svg.mjs';

export const line = {
  'stroke-linejoin': 'round',
  'stroke-linecap': 'round'
};

// A shape with an outline.
export function inked(p, d, fill, ink, width) {
  p.path(d, {...line, fill: ink, stroke: ink, 'stroke-width': width});
  p.path(d, {fill});
}

// Numbers 0..1, the same ones for the same seed.
export function random(seed) {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
  next.between = (from, to) => from + next() * (to - from);
  next.pick = (list) => list[Math.floor(next() * list.length)];
  return next;
}

export const circlePath = (x, y, rx, ry = rx) => `M${round(x - rx)} ${round(y)}a${round(rx)} ${
    round(ry)} 0 1 0 ${round(2 * rx)} 0a${round(rx)} ${round(ry)} 0 1 0 ${round(-2 * rx)} 0z`;

// A star of five points about a place; `inner`: how far its inner corners reach.
export function starPath(r, inner = 0.52, x = 0, y = 0) {
  const corners = Array.from({length: 10}, (_, i) => {
    const [a, d] = [(i * Math.PI) / 5 - Math.PI / 2, i % 2 ? r * inner : r];
    return `${(x + Math.cos(a) * d).toFixed(2)} ${(y + Math.sin(a) * d).toFixed(2)}`;
  });
  return `M${corners.join('L')}Z`;
}

// A closed, slightly uneven round line.
export function blob(rnd, x, y, rx, ry, uneven = 0.16, corners = 9) {
  const points = Array.from({length: corners}, (_, i) => {
    const [a, r] = [(i / corners) * 2 * Math.PI, 1 + rnd.between(-uneven, uneven)];
    return [x + Math.cos(a) * rx * r, y + Math.sin(a) * ry * r];
  });
  const middle = ([ax, ay], [bx, by]) => `${round((ax + bx) / 2)} ${round((ay + by) / 2)}`;
  return points.reduce(
             (d, point, i) =>
                 d + `Q${point.map(round).join(' ')} ${middle(point, points[(i + 1) % corners])}`,
             `M${middle(points.at(-1), points[0])}`) +
      'z';
}

// The soft shadow on the ground below a thing.
export function groundShadow(p, x, y, rx, ry) {
  p.ellipse(
      x, y, rx, ry,
      {fill: p.radial({0: ['#16300a', 0.55], 0.6: ['#16300a', 0.38], 1: ['#16300a', 0]})});
}

// A mass of leaves: dark edge, body, lit heaps, and single leaves on them.
export function foliage(p, rnd, x, y, rx, ry, color, {heaps = 9, leaves = 34} = {}) {
  const spots = Array.from({length: heaps}, (_, i) => {
    const a = (i / heaps) * 2 * Math.PI + rnd.between(-0.2, 0.2);
    return [
      x + Math.cos(a) * rx * 0.62, y + Math.sin(a) * ry * 0.6,
      Math.min(rx, ry) * rnd.between(0.4, 0.52)
    ];
  });
  const all = (more) => circlePath(x, y, rx * 0.42, ry * 0.4) +
      spots.map(([sx, sy, r]) => circlePath(sx, sy, r + more)).join('');
  p.path(all(4.5), {fill: darker(color, 0.66)});
  p.path(all(0), {fill: darker(color, 0.3)});
  const heap = (dx, dy, scale) =>
      spots
          .map(([sx, sy,
                 r]) => circlePath(x + (sx - x) * 0.88 + dx, y + (sy - y) * 0.86 + dy, r * scale))
          .join('');
  p.path(
      circlePath(x - rx * 0.04, y - ry * 0.1, rx * 0.44, ry * 0.4) +
          heap(-rx * 0.03, -ry * 0.1, 0.86),
      {fill: color});
  p.path(
      spots.filter(([, sy]) => sy < y + ry * 0.2)
          .map(
              ([sx, sy, r]) => circlePath(
                  x + (sx - x) * 0.72 - rx * 0.1, y + (sy - y) * 0.72 - ry * 0.2, r * 0.62))
          .join(''),
      {fill: lighter(color, 0.26)});
  p.path(
      circlePath(x - rx * 0.3, y - ry * 0.46, rx * 0.24, ry * 0.16),
      {fill: lighter(color, 0.5), 'fill-opacity': 0.8});
  const leaf = (count, spread) =>
      Array
          .from(
              {length: count},
              () => {
                const [a, r, s] =
                    [rnd() * 2 * Math.PI, Math.sqrt(rnd()) * spread, rnd.between(4, 8)];
                return `M${round(x + Math.cos(a) * rx * r)} ${round(y + Math.sin(a) * ry * r)}q${
                    round(s)} ${round(-s)} ${round(2 * s)} 0q${round(-s)} ${round(s)} ${
                    round(-2 * s)} 0z`;
              })
          .join('');
  p.path(leaf(leaves, 0.85), {fill: darker(color, 0.42), 'fill-opacity': 0.5});
  p.path(leaf(leaves, 0.75), {fill: lighter(color, 0.55), 'fill-opacity': 0.65});
}

export function trunk(p, x, top, bottom, width, color = '#9a6236') {
  const w = width / 2;
  const d = `M${x - w * 0.7} ${top}C${x - w * 0.7} ${bottom - 24} ${x - w} ${bottom - 12} ${
      x - w * 1.9} ${bottom}Q${x} ${bottom + 7} ${x + w * 1.9} ${bottom}C${x + w} ${bottom - 12} ${
      x + w * 0.7} ${bottom - 24} ${x + w * 0.7} ${top}Z`;
  const lit = p.linear([lighter(color, 0.25), color, darker(color, 0.4)], [0, 0, 1, 0]);
  inked(p, d, lit, '#4a2412', 8);
  p.path(`M${x - w * 0.2} ${top + 8}V${bottom - 14}M${x + w * 0.3} ${top + 18}V${bottom - 6}`, {
    ...line,
    fill: 'none',
    stroke: darker(color, 0.5),
    'stroke-width': 3,
    'stroke-opacity': 0.6
  });
}

export function pine(p, x, bottom, width, height, color) {
  trunk(p, x, bottom - 46, bottom - 4, width * 0.14);
  const edge = darker(color, 0.66);
  for (let i = 0; i < 4; ++i) {
    const [half, low, high] = [
      (width / 2) * (1 - i * 0.2), bottom - 24 - i * height * 0.2,
      bottom - 24 - i * height * 0.2 - height * 0.4
    ];
    const teeth = Array
                      .from(
                          {length: 7},
                          (_, k) => `L${round(x + half - ((k + 0.5) * 2 * half) / 7)} ${
                              round(low + (k % 2 ? -2 : 11))}`)
                      .join('');
    const d = `M${x} ${round(high)}Q${round(x + half * 0.35)} ${round(low - height * 0.12)} ${
        round(x + half)} ${round(low)}${teeth}L${round(x - half)} ${round(low)}Q${
        round(x - half * 0.35)} ${round(low - height * 0.12)} ${x} ${round(high)}Z`;
    const lit = p.linear([lighter(color, 0.3), color, darker(color, 0.35)], [0.2, 0, 0.8, 1]);
    inked(p, d, lit, edge, 8);
  }
}

export function stone(p, rnd, x, y, rx, ry, color = '#a8a49c') {
  const d = blob(rnd, x, y, rx, ry, 0.12, 7);
  const lit = p.linear([lighter(color, 0.55), color, darker(color, 0.35)], [0.2, 0, 0.7, 1]);
  inked(p, d, lit, '#5a4a44', 6);
  p.path(
      blob(rnd, x - rx * 0.2, y - ry * 0.35, rx * 0.45, ry * 0.25, 0.1, 6),
      {fill: '#ffffff', 'fill-opacity': 0.45});
}

function flowers(p, places, size, color) {
  const petals = (more) => {
    const at = ([x, y], turn, r) => {
      const a = turn * Math.PI / 5;
      return `${round(x + Math.sin(a) * (r + more))} ${round(y - Math.cos(a) * (r + more) * 0.8)}`;
    };
    const flower = (place) => [0, 2, 4, 6, 8]
                                  .map(
                                      (turn) => `C${at(place, turn - 1.05, size * 2.4)} ${
                                          at(place, turn + 1.05,
                                             size * 2.4)} ${at(place, turn + 1, size * 0.95)}`)
                                  .join('');
    return places.map((place) => `M${at(place, 9, size * 0.95)}${flower(place)}z`).join('');
  };
  p.path(petals(0.6), {fill: darker(color, 0.45)});
  p.path(petals(0), {fill: color});
  p.path(places.map(([x, y]) => circlePath(x, y, size * 0.55)).join(''), {fill: '#ffe25a'});
}
export const flower = (p, x, y, size, color) => flowers(p, [[x, y]], size, color);
// Three that grow together.
export const posy = (p, x, y, size, color) =>
    flowers(p, [[x, y], [x + size * 4, y + size * 2], [x - size * 3, y + size * 3]], size, color);

// Blades of grass at many places, as one shape.
export function tufts(rnd, places, size = 9) {
  return places
      .map(([x, y]) => {
        const s = size * rnd.between(0.7, 1.3);
        return `M${round(x)} ${round(y)}l${round(-s * 0.6)} ${round(-s)}l${round(s * 0.5)} ${
            round(s * 0.6)}l${round(s * 0.15)} ${round(-s * 1.2)}l${round(s * 0.35)} ${
            round(s * 1.15)}l${round(s * 0.6)} ${round(-s * 0.7)}l${round(-s * 0.4)} ${
            round(s * 1.1)}z`;
      })
      .join('');
}

// A thick group of tufts: dark ones, and light ones before them. It reaches about 110 to each side.
export function turf(p, rnd, x, y, [dark, light], size = 17) {
  const [wide, deep] = [rnd.between(50, 96), rnd.between(22, 44)];
  const some = (count, reach) =>
      Array
          .from(
              {length: count},
              () => {
                const [turn, far] = [rnd() * 2 * Math.PI, Math.sqrt(rnd()) * reach];
                return [x + Math.cos(turn) * far * wide, y + Math.sin(turn) * far * deep];
              })
          .sort((a, b) => a[1] - b[1]);
  p.ellipse(x, y, wide * 0.9, deep, {fill: dark, 'fill-opacity': 0.2});
  p.path(tufts(rnd, some(7, 1), size * 1.35), {fill: dark, 'fill-opacity': 0.8});
  p.path(tufts(rnd, some(4, 0.75), size * 1.2), {fill: light, 'fill-opacity': 0.8});
}
