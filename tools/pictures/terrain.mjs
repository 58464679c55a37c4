// Paints the ground of a map to walk on: meadow, roads, a paved square and the wood around.
import {blob, circlePath, foliage, line, posy, random, stone, tufts, turf} from './nature.mjs';
import {darker, Picture, round} from './svg.mjs';

const middle = ([ax, ay], [bx, by]) => [(ax + bx) / 2, (ay + by) / 2];
const curve = (points) => points.reduce((d, point, i) => {
  if (!i) return `M${point.join(' ')}`;
  const end = i < points.length - 1 ? middle(point, points[i + 1]) : point;
  return `${d}Q${point.join(' ')} ${end.join(' ')}`;
}, '');

function distance([x, y], [ax, ay], [bx, by]) {
  const [dx, dy] = [bx - ax, by - ay];
  const t = Math.min(1, Math.max(0, ((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy)));
  return Math.hypot(x - ax - t * dx, y - ay - t * dy);
}

// So much larger than its part is each picture of a ground on every side, so that no gap shows.
export const over = 2;

// The pictures of a map's ground from left to right and top to bottom, "ground_1" first. `paint`
// draws one; it is told what can be seen there of a thing with its place and its reach.
export function* pieces({width, height, columns, rows}, paint) {
  const [w, h] = [(width * 100) / columns + 2 * over, (height * 100) / rows + 2 * over];
  for (let i = 0; i < rows * columns; ++i) {
    const [x, y] =
        [(i % columns) * (w - 2 * over) - over, Math.floor(i / columns) * (h - 2 * over) - over];
    const p = new Picture(w, h, {viewBox: [x, y, w, h]});
    paint(
        p,
        (one) => one.x + one.reach > x && one.x - one.reach < x + w && one.y + one.reach > y &&
            one.y - one.reach < y + h);
    yield [`ground_${i + 1}`, p];
  }
}

const earth = ['#a87440', '#d8ac6c', '#ecc98c', '#f6dca6'];
const gravel = ['#d2a868', '#fff0cc', '#c89a5c'];

// A map: `left`, `top`, `width` and `height` in world units, 100 picture units each; the number of
// `columns` and `rows` of pictures it is cut into; `roads` as lists of places; the `square` with
// its place and radius; the `colors` of its meadow, grass (dark, light), wood and flowers. Colours
// of the road (from its edge to its middle), its gravel and the snow on the wood may be given, and
// what else is `strewn` on the meadow: one for so many free places, how far it reaches, its
// drawing.
export class Terrain {
  #roads;
  #square;

  constructor(map) {
    Object.assign(this, map);
    const inPicture = ([x, y]) => [round((x - map.left) * 100), round((map.top - y) * 100)];
    this.#roads = map.roads.map((road) => road.map(inPicture));
    this.#square = {at: inPicture(map.square.at), radius: map.square.radius * 100};
  }

  // From the middle of the nearest road; small on the square.
  #toRoad(place) {
    const lines =
        this.#roads.flatMap((road) => road.slice(1).map((end, i) => distance(place, road[i], end)));
    const {at: [x, y], radius} = this.#square;
    return Math.min(...lines, Math.hypot(place[0] - x, (place[1] - y) / 0.86) - radius + 60);
  }

  // What lies on the ground; `reach`: how far each is seen from its place.
  #scattered(rnd) {
    const things = [];
    const add = (x, y, reach, draw) => things.push({x, y, reach, draw});
    const area = this.width * this.height;
    const anywhere = () => [rnd() * this.width * 100, rnd() * this.height * 100];
    const {meadow, grass, flowers} = this.colors;
    for (let i = 0; i < area * 0.13; ++i) {
      const [x, y] = anywhere();
      const [rx, ry, tone] =
          [rnd.between(120, 300), rnd.between(70, 150), rnd.pick(meadow.slice(1))];
      const [patch, core] =
          [1, 0.72].map((scale) => blob(rnd, x, y, rx * scale, ry * scale, 0.12, 11));
      add(x, y, rx * 1.15,
          (p) => p.path(patch, {fill: tone, 'fill-opacity': 0.3})
                     .path(core, {fill: tone, 'fill-opacity': 0.35}));
    }
    const free = Array.from({length: area * 2.7}, anywhere)
                     .filter((place) => this.#toRoad(place) > 78)
                     .sort((a, b) => a[1] - b[1]);
    const some = (first, step, reach, draw) => {
      for (let i = first; i < free.length; i += step) {
        add(...free[i], reach, (p) => draw(p, ...free[i], random(i)));
      }
    };
    some(0, 9, 120, (p, x, y, own) => turf(p, own, x, y, grass));
    some(4, 16, 30, (p, x, y, own) => {
      const near = [[x, y], [x + own.between(14, 26), y + own.between(-8, 8)]];
      p.path(tufts(own, near, 14), {fill: own.pick(grass), 'fill-opacity': 0.8});
    });
    if (flowers) some(5, 14, 40, (p, x, y, own) => posy(p, x, y, 4.6, own.pick(flowers)));
    some(7, 70, 40, (p, x, y, own) => stone(p, own, x, y, 17, 11));
    for (const [step, reach, draw] of this.strewn ?? []) some(2, step, reach, draw);
    return things;
  }

  #drawRoads(p, rnd, seen) {
    const [edge, rim, bed, middle] = this.colors.road ?? earth;
    const layers = [
      [this.colors.grass[0], 176, 0.55], [edge, 160, 1], [rim, 148, 1], [bed, 126, 1],
      [middle, 76, 0.7]
    ];
    const all = this.#roads.map(curve).join('');
    for (const [color, width, opacity] of layers) {
      p.path(
          all,
          {...line, fill: 'none', stroke: color, 'stroke-width': width, 'stroke-opacity': opacity});
    }
    const stones = ['', '', ''];
    for (const [[ax, ay], [bx, by]] of this.#roads.flatMap(
             (road) => road.slice(1).map((end, i) => [road[i], end]))) {
      const length = Math.hypot(bx - ax, by - ay);
      for (let at = 0; at < length; at += 30) {
        const off = rnd.between(-56, 56);
        const [x, y] = [
          ax + ((bx - ax) * at - (by - ay) * off) / length,
          ay + ((by - ay) * at + (bx - ax) * off) / length
        ];
        const [tone, rx, ry] = [Math.floor(rnd() * 3), rnd.between(9, 19), rnd.between(6, 11)];
        if (seen({x, y, reach: rx})) stones[tone] += circlePath(x, y, rx, ry);
      }
    }
    (this.colors.gravel ?? gravel)
        .forEach((fill, i) => p.path(stones[i], {fill, 'fill-opacity': 0.8}));
  }

  // Rings of stones around a star.
  #drawSquare(p, rnd) {
    const {at: [x, y], radius} = this.#square;
    const disc = (r, values) => p.path(circlePath(x, y, r, r * 0.86), values);
    const at = (a, r) => `${round(x + Math.cos(a) * r)} ${round(y + Math.sin(a) * r * 0.86)}`;
    disc(radius + 16, {fill: this.colors.grass[0], 'fill-opacity': 0.55});
    disc(radius, {fill: '#7a5a40'});
    disc(radius - 8, {fill: '#e8d4b0'});
    const tones = ['', '', ''];
    for (let ring = 0, r = radius - 14; r > 90; ++ring, r -= 46) {
      const count = Math.max(12, Math.round((2 * Math.PI * r) / 78));
      for (let k = 0; k < count; ++k) {
        const from = ((k + (ring % 2) / 2) / count) * 2 * Math.PI;
        const to = from + (2 * Math.PI) / count - 5 / r;
        const half = (from + to) / 2;
        tones[ring % 4 === 1 ? 2 : Math.floor(rnd() * 2)] += `M${at(from, r)}L${at(half, r)}L${
            at(to, r)}L${at(to, r - 41)}L${at(half, r - 41)}L${at(from, r - 41)}Z`;
      }
    }
    ['#f6e6c6', '#ead6b0', '#c87a5a'].forEach(
        (fill, i) => p.path(tones[i], {...line, fill, stroke: '#b8966a', 'stroke-width': 2.4}));
    disc(90, {fill: '#c87a5a', stroke: '#7a5a40', 'stroke-width': 5});
    const star =
        Array.from({length: 16}, (_, i) => at((i * Math.PI) / 8 - Math.PI / 2, i % 2 ? 36 : 80));
    p.path(`M${star.join('L')}Z`, {...line, fill: '#ffe6a8', stroke: '#9a6a40', 'stroke-width': 4});
  }

  // The wood around, from the far side to the near one.
  #wood(rnd) {
    const trees = [];
    const [width, height] = [this.width * 100, this.height * 100];
    const add = (x, y) => {
      const [r, color, seed] =
          [rnd.between(88, 118), rnd.pick(this.colors.wood), Math.floor(rnd() * 1e6)];
      const draw = (p) => {
        foliage(p, random(seed), x, y, r, r * 0.8, color, {heaps: 7, leaves: 6});
        if (this.colors.snow) this.#snow(p, x, Math.max(y, r * 0.7), r);
      };
      trees.push({x, y, r, reach: r * 1.9, draw});
    };
    for (let x = -40; x < width + 80; x += 118) {
      add(x + rnd.between(-20, 20), 0);
      add(x + 60 + rnd.between(-20, 20), height - 66);
      add(x + rnd.between(-20, 20), height + 20);
    }
    for (let y = 70; y < height - 80; y += 96) {
      for (const x of [-6, width + 6]) add(x + rnd.between(-14, 14), y);
      for (const x of [60, width - 60])
        if (rnd() < 0.6) add(x + rnd.between(-14, 14), y + 48);
    }
    return trees.sort((a, b) => a.y - b.y);
  }

  #snow(p, x, y, r) {
    const heap = (down, less) => [[-0.4, -0.36, 0.3], [0.02, -0.5, 0.38], [0.42, -0.34, 0.28]]
                                     .map(
                                         ([dx, dy, part]) => circlePath(
                                             x + dx * r, y + dy * r + down, part * r - less,
                                             part * r * 0.8 - less))
                                     .join('');
    p.path(heap(r * 0.07, 0), {fill: darker(this.colors.snow, 0.2)});
    p.path(heap(0, 1), {fill: this.colors.snow});
  }

  // It falls to the lower right.
  #shade(p, trees) {
    const dark = darker(this.colors.grass[0], 0.38);
    for (const part of [1.65, 1.4]) {
      const under =
          trees.map(({x, y, r}) => circlePath(x + r * 0.2, y + r * 0.4, r * part, r * part * 0.82));
      p.path(under.join(''), {fill: dark, 'fill-opacity': 0.36});
    }
  }

  * pictures() {
    const [lying, trees] = [this.#scattered(random(8)), this.#wood(random(9))];
    yield* pieces(this, (p, seen) => {
      p.rect(
          -10, -10, this.width * 100 + 20, this.height * 100 + 20, 0,
          {fill: this.colors.meadow[0]});
      for (const one of lying.filter(seen)) one.draw(p);
      this.#drawRoads(p, random(10), seen);
      const {at: [x, y], radius} = this.#square;
      if (seen({x, y, reach: radius + 16})) this.#drawSquare(p, random(11));
      const near = trees.filter(seen);
      this.#shade(p, near);
      for (const one of near) one.draw(p);
    });
  }
}
