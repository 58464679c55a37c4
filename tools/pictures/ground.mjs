// Grounds to fight on, put together from layers of plain shapes, so that they are drawn at once.
// Fights take place from (-9, -10) to (9, 1.5).
import {blob, circlePath, line, random, tufts} from './nature.mjs';
import {darker, lighter, mix, round} from './svg.mjs';
import {pieces} from './terrain.mjs';

const area = {
  left: -20,
  top: 15,
  width: 40,
  height: 30,
  columns: 8,
  rows: 8
};
export const [wide, high] = [4000, 3000];  // in the picture
// The middle of the fights there, and how far the open ground around it reaches.
export const [middleX, middleY, reachX, reachY] = [2000, 1925, 1090, 785];
export const flat = 0.7;  // as one sees the ground from the side
const corner = 0.62;

// 0 in the middle, 1 where the open ground ends. Fights reach 0.97.
export const farOut = (x, y) => (Math.abs((x - middleX) / reachX) ** (2 / corner) +
                                 Math.abs((y - middleY) / reachY) ** (2 / corner)) **
    (corner / 2);

// Its layers are painted one above the other.
export class Ground {
  constructor(...layers) {
    Object.assign(this, area, {layers: layers.flat()});
  }
  * pictures() {
    yield* pieces(this, (p, seen) => this.layers.forEach((layer) => layer(p, seen)));
  }
}
export const all = (fill) => (p) => p.rect(-10, -10, wide + 20, high + 20, 0, {fill});
export const shape = (d, values) => (p) => p.path(d, values);
// Of one look: they are one path in each picture.
export const shapes = (list, values) => (p, seen) => {
  const d = list.filter(seen).map((one) => one.d).join('');
  if (d) p.path(d, values);
};
export const things = (list) => (p, seen) => list.filter(seen).forEach((one) => one.draw(p));

// So many for the whole map, of which those between two distances are kept.
export const strewn = (seed, count, [from, to], make, fill) => {
  const rnd = random(seed);
  const places = Array.from({length: count}, () => [rnd() * wide, rnd() * high]);
  return shapes(
      places.filter(([x, y]) => farOut(x, y) >= from && farOut(x, y) <= to)
          .map(([x, y]) => ({x, y, reach: 380, d: make(rnd, x, y)})),
      {fill});
};
// Places of a wide grid, each a little off.
export function spread(rnd, step, off) {
  const places = [];
  for (let y = 0; y < high + step; y += step * flat)
    for (let x = 0; x < wide + step; x += step)
      places.push([x + rnd.between(-off, off) * step, y + rnd.between(-off, off) * step * flat]);
  return places;
}

// The line where the open ground ends, or one that is so much farther out.
export function shore(seed, more) {
  const rnd = random(seed);
  const points = Array.from({length: 44}, (_, i) => {
    const [c, s] = [Math.cos(i * Math.PI / 22), Math.sin(i * Math.PI / 22)];
    const bend = (v) => Math.sign(v) * Math.abs(v) ** corner;
    const far = more + rnd.between(-34, 34);
    return [middleX + bend(c) * (reachX + far), middleY + bend(s) * (reachY + far * 0.8)];
  });
  const next = ([ax, ay], [bx, by]) => `${round((ax + bx) / 2)} ${round((ay + by) / 2)}`;
  return points.reduce(
             (d, point, i) =>
                 `${d}Q${point.map(round).join(' ')} ${next(point, points[(i + 1) % 44])}`,
             `M${next(points.at(-1), points[0])}`) +
      'z';
}

// Slabs of rock that fit together with a gap between them, one around each place that is kept.
export function slabs(rnd, places, keep, gap, cut = 0.2) {
  const upright = places.map(([x, y]) => [x, y / flat]);
  return upright.filter(([x, y]) => keep(x, y * flat)).map(([x, y]) => {
    let edge = [[-450, -450], [450, -450], [450, 450], [-450, 450]];
    for (const [ox, oy] of upright) {
      const [dx, dy] = [ox - x, oy - y], far = Math.sqrt(dx * dx + dy * dy);
      if (far === 0 || far > 800) continue;
      const beyond = ([px, py]) => (px * dx + py * dy) / far - far / 2 + gap;
      edge = edge.flatMap((point, i) => {
        const next = edge[(i + 1) % edge.length], [a, b] = [beyond(point), beyond(next)];
        const kept = a <= 0 ? [point] : [];
        if (a <= 0 === b <= 0) return kept;
        return [...kept, [0, 1].map((n) => point[n] + (next[n] - point[n]) * a / (a - b))];
      });
    }
    const path = (scale, up) => {
      const at = ([px, py]) =>
          `${round(x + px * scale - up)} ${round((y + py * scale) * flat - up)}`;
      const on = (from, to) => at([0, 1].map((n) => from[n] + (to[n] - from[n]) * cut));
      return edge.map(
                     (point, i) => `${i ? 'L' : 'M'}${on(point, edge.at(i - 1))}Q${at(point)} ${
                         on(point, edge[(i + 1) % edge.length])}`)
                 .join('') +
          'z';
    };
    return {
      x,
      y: y * flat,
      reach: 320,
      d: path(1, 0),
      worn: path(rnd.between(0.55, 0.75), 14),
      tone: rnd()
    };
  });
}
// Each slab with its side below, its lit edge above, and worn in its middle.
export const raised = (list, colors, deep = 9) => colors.flatMap((color, i) => {
  const own = list.filter(({tone}) => Math.floor(tone * colors.length) === i);
  return [
    shapes(own, {fill: darker(color, 0.42), transform: `translate(0 ${deep})`}),
    shapes(own, {fill: lighter(color, 0.3), transform: 'translate(-1 -3)'}),
    shapes(own, {fill: color}),
    shapes(own.map((one) => ({...one, d: one.worn})), {fill: lighter(color, 0.09)}),
  ];
});

// A rock with its foot at a place: its dark side to the right, and its lit top.
function crag(rnd, x, y, w, h, color, light) {
  const at = (dx, dy) => `${round(x + dx * w)} ${round(y - dy * h)}`;
  const [a, b, c] = [rnd.between(-0.24, -0.08), rnd.between(0.06, 0.24), rnd.between(0.5, 0.72)];
  const [left, top, peak, right, foot] =
      [at(-0.44, c * 0.8), at(a, 1), at(b, 0.94), at(0.4, c), at(0.5, 0)];
  const [ridge, fold] = [at(0.02, 0.6), at(-0.26, 0.5)];
  return {
    x,
    y,
    reach: Math.max(w, h * 1.1),
    draw: (p) => p.path(
                      `M${at(-0.5, 0)}L${left}L${top}L${peak}L${right}L${foot}Q${at(0, -0.14)} ${
                          at(-0.5, 0)}Z`,
                      {...line, fill: color, stroke: darker(color, 0.66), 'stroke-width': 9})
                     .path(
                         `M${peak}L${right}L${foot}Q${at(0.3, -0.08)} ${at(0.1, -0.08)}L${ridge}Z`,
                         {fill: darker(color, 0.32)})
                     .path(`M${left}L${top}L${peak}L${ridge}L${fold}Z`, {fill: light}),
  };
}
// `size`: their usual width and height. Of all places, `part` has one. Those in front don't rise
// into the fights.
export function crags(seed, [from, to], [w, h], colors, {part = 1, light = '#fffbe8'} = {}) {
  const rnd = random(seed);
  const most = (x, y) => y > middleY && Math.abs(x - middleX) < 960 ? y - 2540 : h * 2;
  return things(spread(rnd, w, 0.34)
                    .filter(
                        ([x, y]) => farOut(x, y) > from && farOut(x, y) < to && most(x, y) > 90 &&
                            rnd() < part)
                    .sort((a, b) => a[1] - b[1])
                    .map(([x, y]) => {
                      const color = rnd.pick(colors);
                      return crag(
                          rnd, x, y, w * rnd.between(0.7, 1.5),
                          Math.min(most(x, y), h * rnd.between(0.6, 1.4)), color,
                          mix(color, light, 0.3));
                    }));
}

// ---- What lies about

export const patch = (rx, ry) => (rnd, x, y) =>
    blob(rnd, x, y, rx * rnd.between(0.6, 1.2), ry * rnd.between(0.6, 1.2), 0.17, 10);
export const grass = (rnd, x, y) => tufts(rnd, [[x, y], [x + 19, y + 5], [x - 15, y + 7]], 21);
export const pebble = (rnd, x, y) => circlePath(x, y, rnd.between(6, 15), rnd.between(4, 9));
export const chip = (rnd, x, y) => {
  const [a, b] = [rnd.between(-34, 34), rnd.between(-20, 20)];
  return `M${round(x)} ${round(y)}l${round(a)} ${round(b)}l${round(a * 0.5)} ${round(18 - b)}l${
      round(-a * 0.62)} ${round(b - 12)}z`;
};
// A thin wavy line that ends in points.
const streak = (x, y, w, h) => `M${round(x)} ${round(y)}q${round(w / 2)} ${round(-h)} ${
    round(w)} 0t${round(w)} 0q${round(-w / 2)} ${round(h * 0.55)} ${round(-w)} ${round(h * 0.35)}t${
    round(-w)} ${round(-h * 0.35)}z`;
export const wave = (rnd, x, y) => streak(x, y, rnd.between(26, 60), 15);
// Some, one below the other, as wind leaves them in the sand.
export const ripples = (rnd, x, y) => {
  const w = rnd.between(70, 150);
  return [
    0, 1, 2, 3
  ].map((i) => streak(x + (i % 2) * 30 - i * 8, y + i * 26, w * (1 - Math.abs(i - 1.3) * 0.2), 19))
      .join('');
};
