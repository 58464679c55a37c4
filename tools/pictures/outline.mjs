// Takes the flat icons of the icon package apart, so that they can be painted like solid things.
import {createRequire} from 'node:module';

import {round} from './svg.mjs';

const {icons} = createRequire(import.meta.url)('@iconify-json/game-icons/icons.json');

// What the package lacks.
const own = {
  'conical-hat': 'M256 60C300 82 440 210 492 288C430 337 82 337 20 288C72 210 212 82 256 60Z' +
      'M100 223C200 257 312 257 412 223L402 211C312 244 200 244 110 211Z' +
      'M164 155C220 174 292 174 348 155L338 143C292 160 220 160 174 143Z' +
      'M92 318C108 430 180 492 256 496C332 492 404 430 420 318L386 322C370 408 316 458 256 462' +
      'C196 458 142 408 126 322Z',
  'plain-crown': 'M40 140L152 238L256 84L360 238L472 140L428 356H84ZM84 384H428V436H84Z',
};

const counts = {
  m: 2,
  l: 2,
  h: 1,
  v: 1,
  c: 6,
  s: 4,
  q: 4,
  t: 2,
  a: 7,
  z: 0
};

// The commands of a path with their numbers; the flags of an arc may touch each other.
function* commands(d) {
  const number = /[\s,]*([-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?)/y;
  const flag = /[\s,]*([01])/y;
  for (const [, letter, rest] of d.matchAll(/([a-zA-Z])([^a-zA-Z]*)/g)) {
    const count = counts[letter.toLowerCase()];
    const numbers = [];
    for (let at = 0;;) {
      const place = numbers.length % 7;
      const next = count === 7 && (place === 3 || place === 4) ? flag : number;
      next.lastIndex = at;
      const match = next.exec(rest);
      if (!match) break;
      numbers.push(Number(match[1]));
      at = next.lastIndex;
    }
    if (!count) yield [letter, []];
    // Further pairs of a move are lines.
    const more = {m: 'l', M: 'L'}[letter] ?? letter;
    for (let i = 0; i < numbers.length; i += count || 1) {
      yield [i ? more : letter, numbers.slice(i, i + count)];
    }
  }
}

const steps = [0.25, 0.5, 0.75, 1];

// Points along an arc from one point to another; its ellipse is taken as upright.
function arc([x1, y1], [x2, y2], [rx, ry, , large, sweep]) {
  const squash = rx / ry || 1;
  const [dx, dy] = [(x2 - x1) / 2, ((y2 - y1) * squash) / 2];
  const half = Math.hypot(dx, dy);
  const radius = Math.max(rx, half);
  const off = (Math.sqrt(radius ** 2 - half ** 2) / (half || 1)) * (large === sweep ? -1 : 1);
  const [cx, cy] = [x1 + dx - off * dy, y1 * squash + dy + off * dx];
  const from = Math.atan2(y1 * squash - cy, x1 - cx);
  let turn = Math.atan2(y2 * squash - cy, x2 - cx) - from;
  if (sweep && turn < 0) turn += 2 * Math.PI;
  if (!sweep && turn > 0) turn -= 2 * Math.PI;
  return steps.map((t) => {
    const angle = from + turn * t;
    return [cx + Math.cos(angle) * radius, (cy + Math.sin(angle) * radius) / squash];
  });
}

function curve(places) {
  const between = (list, t) => list.length === 1 ?
      list[0] :
      between(
          list.slice(1).map(
              ([x, y],
               i) => [list[i][0] + (x - list[i][0]) * t, list[i][1] + (y - list[i][1]) * t]),
          t);
  return steps.map((t) => between(places, t));
}

// The lines of a path: each with its own text and points along it.
export function contours(d) {
  const list = [];
  let [x, y, startX, startY] = [0, 0, 0, 0];
  let mirror;  // the last control point of the curve before
  let line;
  const begin = () => list.push(line = {d: `M${round(x)} ${round(y)}`, points: [[x, y]]});
  for (const [letter, numbers] of commands(d)) {
    const kind = letter.toLowerCase();
    if (kind === 'z') {
      line.d += 'z';
      [x, y, line] = [startX, startY, undefined];
      continue;
    }
    const [baseX, baseY] = letter === kind ? [x, y] : [0, 0];
    if (kind === 'm') {
      [x, y] = [startX, startY] = [baseX + numbers[0], baseY + numbers[1]];
      begin();
      continue;
    }
    if (!line) begin();
    const places = [[x, y]];
    if (kind === 'h')
      places.push([baseX + numbers[0], y]);
    else if (kind === 'v')
      places.push([x, baseY + numbers[0]]);
    else {
      if (kind === 's' || kind === 't')
        places.push(mirror ? [2 * x - mirror[0], 2 * y - mirror[1]] : [x, y]);
      for (let i = kind === 'a' ? 5 : 0; i < numbers.length; i += 2)
        places.push([baseX + numbers[i], baseY + numbers[i + 1]]);
    }
    line.d += letter + numbers.join(' ');
    line.points.push(...(kind === 'a' ? arc(places[0], places[1], numbers) : curve(places)));
    [x, y] = places.at(-1);
    mirror = 'csqt'.includes(kind) ? places.at(-2) : undefined;
  }
  return list;
}

function holds(points, [x, y]) {
  let inside = false;
  points.forEach(([ax, ay], i) => {
    const [bx, by] = points[(i || points.length) - 1];
    if (ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax) inside = !inside;
  });
  return inside;
}

const area = (points) => Math.abs(points.reduce((sum, [x, y], i) => {
  const [px, py] = points[(i || points.length) - 1];
  return sum + px * y - x * py;
}, 0));

const known = new Map();

// An icon of the package in its 512 x 512 units: `d` as drawn, `edge` its outer lines alone, which
// fill its holes, and `piece(x, y)`: the body, or the hole, around a point.
export function outline(name) {
  if (!icons[name] && !own[name]) throw new Error(`The icon package has no "${name}"`);
  if (!known.has(name)) {
    const d = own[name] ?? icons[name].body.match(/ d="([^"]+)"/)[1];
    const lines = contours(d)
                      .filter((one) => one.points.length > 2)
                      .sort((a, b) => area(b.points) - area(a.points));
    for (const line of lines) {
      line.around = lines.filter(
          (other) => other !== line && area(other.points) > area(line.points) &&
              holds(other.points, line.points[0]));
    }
    known.set(name, {
      d,
      edge: lines.filter((line) => !line.around.length).map((line) => line.d).join(''),
      piece(x, y) {
        const line = lines.findLast((one) => holds(one.points, [x, y]));
        if (!line) throw new Error(`"${name}" has nothing at ${x}, ${y}`);
        const holes = lines.filter(
            (one) => one.around.includes(line) && one.around.length === line.around.length + 1);
        return {
          hole: line.around.length % 2 === 1,
          edge: line.d,
          d: line.d + holes.map((one) => one.d).join('')
        };
      },
    });
  }
  return known.get(name);
}
