// The hall of the tower: a floor within dark walls, of which only the far one is seen whole.
import {all, chip, flat, Ground, high, middleX, middleY, raised, shape, shapes, strewn, things, wide} from './ground.mjs';
import {box} from './houses.mjs';
import {blob, circlePath, line, random} from './nature.mjs';
import {gold, ink} from './palette.mjs';
import {lighter, round} from './svg.mjs';

const [left, right, far, near] = [860, 3140, 1290, 2720];
const floor = (more) => box(left - more, far, right - left + 2 * more, near - far + more);

// Stones side by side, every other row half a stone further.
function bricks(seed, [x1, y1, x2, y2], w, h) {
  const rnd = random(seed);
  const list = [];
  for (let y = y1, row = 0; y < y2; y += h, ++row)
    for (let x = x1 - (row % 2) * w / 2; x < x2; x += w) {
      const [from, to] = [Math.max(x, x1), Math.min(x + w, x2)];
      list.push({
        x: (from + to) / 2,
        y: y + h / 2,
        reach: w,
        tone: rnd(),
        d: box(from + 3, y + 3, to - from - 6, h - 6, 7)
      });
    }
  return list;
}

function archway(x) {
  const arch = (more) => `M${x - 62 - more} ${far - 150}V${far - 400}a${62 + more} ${
      62 + more} 0 0 1 ${124 + 2 * more} 0V${far - 150}z`;
  return {
    x,
    y: far - 300,
    reach: 320,
    draw: (p) =>
        p.path(arch(22), {fill: '#4b4568'})
            .path(arch(14), {fill: '#a8a2c4'})
            .path(arch(0), {fill: '#2f5a9c'})
            .path(`M${x - 62} ${far - 262}q62 -60 124 -20V${far - 150}h-124z`, {fill: '#4f8ac8'})
            .path(
                `M${x} ${far - 462}V${far - 150}M${x - 62} ${far - 330}h124`,
                {stroke: '#4b4568', 'stroke-width': 9})
            .path(
                box(x - 92, far - 156, 184, 22, 6),
                {fill: '#b8b2d0', stroke: '#4b4568', 'stroke-width': 6}),
  };
}
function standard(x, color) {
  const cloth = (more) => `M${x - 48 - more} ${far - 500 - more}h${96 + 2 * more}v${296 + more}l${
      - 48 - more} ${46 + more}l${- 48 - more} ${- 46 - more}z`;
  return {
    x,
    y: far - 300,
    reach: 320,
    draw: (p) => p.path(cloth(6), {...line, fill: ink})
                     .path(cloth(0), {fill: color})
                     .path(`M${x - 48} ${far - 500}h30v314l-30 -29z`, {fill: lighter(color, 0.2)})
                     .path(`M${x} ${far - 420}l26 40l-26 40l-26 -40z`, {fill: gold[1]})
                     .path(
                         box(x - 62, far - 516, 124, 20, 8),
                         {fill: gold[1], stroke: ink, 'stroke-width': 6}),
  };
}

export function hall() {
  const [w, h] = [228, 143];
  const rnd = random(61);
  const tiles = [];
  for (let row = 0; row < 10; ++row)
    for (let column = 0; column < 10; ++column) {
      const [x, y] = [left + column * w, far + row * h];
      tiles.push({
        x: x + w / 2,
        y: y + h / 2,
        reach: 150,
        d: box(x + 4, y + 4, w - 8, h - 8, 9),
        worn: blob(
            rnd, x + w * rnd.between(0.3, 0.7), y + h * rnd.between(0.36, 0.6),
            w * rnd.between(0.08, 0.26), h * rnd.between(0.08, 0.3), 0.3, 8),
        tone: ((row + column) % 2 + rnd() * 0.99) / 2,
      });
    }
  const carpet = (more) => box(middleX - 190 - more, far, 380 + 2 * more, near - far);
  const disc = (r, values) => shape(circlePath(middleX, middleY, r, r * flat), values);
  const star = Array.from({length: 16}, (_, i) => {
    const [a, r] = [i * Math.PI / 8, i % 2 ? 96 : i % 4 ? 170 : 268];
    return `${round(middleX + Math.sin(a) * r)} ${round(middleY + Math.cos(a) * r * flat)}`;
  });
  const columns = [1060, 1530, 2000, 2470, 2940];
  return new Ground(
      all('#26213f'), shapes(bricks(62, [0, 0, wide, high], 150, 78), {fill: '#2e294a'}),
      shape(floor(60), {fill: '#8f89b0', stroke: '#1c1832', 'stroke-width': 14}),
      shape(floor(0), {fill: '#474262'}),
      raised(tiles, ['#89839f', '#827c9a', '#757092', '#706a8c'], 6),
      strewn(63, 300, [0, 0.95], chip, '#5f597c'), shape(carpet(26), {fill: '#3f2a50'}),
      shape(carpet(18), {fill: '#c9a45c'}), shape(carpet(0), {fill: '#6d4478'}),
      shape(carpet(-34), {fill: 'none', stroke: '#865a90', 'stroke-width': 12}),
      disc(330, {fill: '#3f2a50'}), disc(318, {fill: '#c9a45c'}), disc(296, {fill: '#5d5880'}),
      shape(
          `M${star.join('L')}z`, {...line, fill: '#8a84ac', stroke: '#443f62', 'stroke-width': 7}),
      disc(50, {fill: '#c9a45c', stroke: '#443f62', 'stroke-width': 7}),
      shape(
          box(left - 60, far - 640, right - left + 120, 640),
          {fill: '#5a5478', stroke: '#1c1832', 'stroke-width': 14}),
      ...[0, 1, 2].map(
          (tone) => shapes(
              bricks(64, [left - 54, far - 560, right + 54, far - 40], 128, 65)
                  .filter((one) => Math.floor(one.tone * 3) === tone),
              {fill: ['#7a7498', '#837da1', '#726c90'][tone]})),
      shape(
          box(left - 60, far - 640, right - left + 120, 74),
          {fill: '#a39dc0', stroke: '#3a3556', 'stroke-width': 8}),
      shape(
          box(left - 54, far - 46, right - left + 108, 46),
          {fill: '#a39dc0', stroke: '#3a3556', 'stroke-width': 8}),
      shape(box(left, far + 4, right - left, 54), {fill: '#1c1832', 'fill-opacity': 0.3}), things([
        ...columns.map(archway),
        ...[1295, 1765, 2235, 2705].map((x, i) => standard(x, i % 2 ? '#3f6fc0' : '#b8405a'))
      ]));
}
