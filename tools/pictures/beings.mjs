// Beings of several pieces, which lie on one sheet for the rig that moves them.
//
// A being is drawn in one place, from between its feet, y down. A piece: its name, the one it hangs
// on, the joint about which it turns, its drawing, and its depth. `height` is what fills a place,
// `shadow` the size of the one below, `face` names the pieces of its icon. `moves`, `hit` and
// `fall` move the pieces, or "all".
import {contours} from './outline.mjs';
import {Picture, round} from './svg.mjs';

const number = (tag, name) => Number(tag.match(new RegExp(` ${name}="([^"]+)"`))?.[1] ?? 0);

const corners =
    (left, top, right, bottom) => [[left, top], [right, top], [right, bottom], [left, bottom]];
const around = (x, y, rx, ry) => corners(x - rx, y - ry, x + rx, y + ry);
const shapes = {
  path: (tag) => contours(tag.match(/ d="([^"]+)"/)[1]).flatMap((line) => line.points),
  circle: (tag) => around(number(tag, 'cx'), number(tag, 'cy'), number(tag, 'r'), number(tag, 'r')),
  ellipse: (tag) =>
      around(number(tag, 'cx'), number(tag, 'cy'), number(tag, 'rx'), number(tag, 'ry')),
  rect(tag) {
    const [x, y] = [number(tag, 'x'), number(tag, 'y')];
    return corners(x, y, x + number(tag, 'width'), y + number(tag, 'height'));
  },
};

// What a list of transforms does to a place.
function mover(transform) {
  const steps = [...transform.matchAll(/(\w+)\(([^)]*)\)/g)].reverse().map(([, kind, text]) => {
    const [a, b = kind === 'scale' ? a : 0, c = 0] = text.split(/[ ,]+/).map(Number);
    const [sine, cosine] = [Math.sin(a * Math.PI / 180), Math.cos(a * Math.PI / 180)];
    return {
      translate: ([x, y]) => [x + a, y + b],
      scale: ([x, y]) => [x * a, y * b],
      rotate: (
          [x, y]) => [b + (x - b) * cosine - (y - c) * sine, c + (x - b) * sine + (y - c) * cosine],
    }[kind];
  });
  return (place) => steps.reduce((at, step) => step(at), place);
}

// Left, top, right and bottom of what a picture shows.
export function edges(picture) {
  const groups = [];
  const box = [Infinity, Infinity, -Infinity, -Infinity];
  for (const [tag, kind] of picture.toString()
           .replace(/<defs>.*<\/defs>/s, '')
           .matchAll(/<(\/?\w+)[^>]*>/g)) {
    const moved = mover(tag.match(/ transform="([^"]+)"/)?.[1] ?? '');
    if (kind === 'g') groups.push(tag.includes('clip-path') ? null : moved);
    if (kind === '/g') groups.pop();
    if (!(kind in shapes) || groups.includes(null)) continue;
    const edge = number(tag, 'stroke-width') / 2;
    for (const [x, y] of shapes[kind](tag))
      for (const corner of around(x, y, edge, edge)) {
        const place = groups.reduceRight((at, move) => move(at), moved(corner));
        place.forEach((v, i) => {
          box[i] = Math.min(box[i], v);
          box[i + 2] = Math.max(box[i + 2], v);
        });
      }
  }
  return box;
}

const gap = 4;

// Places pieces in rows. Answers the size that they take.
function place(pieces, width) {
  let [x, y, row] = [0, 0, 0];
  for (const one of [...pieces].sort((a, b) => b.height - a.height)) {
    if (x + one.width > width) [x, y, row] = [0, y + row + gap, 0];
    Object.assign(one, {x, y});
    x += one.width + gap;
    row = Math.max(row, one.height);
  }
  return {width, height: y + row};
}

// Each piece with its picture, the picture's edges, and its corner on the sheet.
function layOut({pieces}) {
  const laid = pieces.map(([name, above, joint, draw, depth]) => {
    const p = new Picture(0, 0);
    draw(p);
    const box = edges(p).map((v, i) => i < 2 ? Math.floor(v) : Math.ceil(v));
    return {name, above, joint, depth, p, box, width: box[2] - box[0], height: box[3] - box[1]};
  });
  const widest = Math.max(...laid.map((one) => one.width));
  const area = ({width, height}) => width * height;
  const widths = Array.from({length: 24}, (_, i) => widest + i * 8);
  const [best] = widths.map((width) => place(laid, width)).sort((a, b) => area(a) - area(b));
  return {laid, ...place(laid, best.width)};
}

export function sheet(being) {
  const {laid, width, height} = layOut(being);
  const sheet = new Picture(width, height);
  for (const {p, box, x, y} of laid) sheet.add(p, `translate(${x - box[0]} ${y - box[1]})`);
  return sheet;
}

const ground = [0, 0];
const nest = (pieces, above, from) =>
    pieces.filter((one) => one.above === above)
        .map(({name, joint, depth, box, width, height, x, y}) => {
          const at = [joint[0] - from[0], from[1] - joint[1]];
          const middle = [(box[0] + box[2]) / 2 - joint[0], joint[1] - (box[1] + box[3]) / 2];
          return `<${name} at="${at.map(round).join(' ')}" picture="sheet" from="${x} ${y} ${
              width} ${height}" offset="${middle.map(round).join(' ')}"${
              depth ? ` depth="${depth}"` : ''}>${nest(pieces, name, joint)}</${name}>\n`;
        })
        .join('');

export const rig = (being, path) =>
    `<rig height="${being.height}" scale="${being.scale ?? 1}" sheet="${path}">
<shadow at="0 3" picture="Rigs/Shadow" size="${being.shadow.join(' ')}" depth="-9"/>
<all>
${nest(layOut(being).laid, 'all', ground)}</all>
${being.moves}
<animation name="hit Damage" seconds="0.36">
  <all x="0:0 0.07:-9 0.16:4 0.36:0" turn="0:0 0.07:7 0.36:0" green="0:1 0.04:0.45 0.36:1" blue="0:1 0.04:0.45 0.36:1"/>
  ${being.hit ?? ''}
</animation>
<animation name="Die" seconds="0.8">
  ${being.fall}
  <shadow alpha="0:1 0.4:1 0.8:0"/>
</animation>
</rig>
`;

// Its face as it stands.
export function portrait({pieces, face}) {
  const seen = pieces.filter(([name]) => face.includes(name));
  seen.sort(([, , , , a = 0], [, , , , b = 0]) => a - b);
  return (p) => seen.forEach(([, , , draw]) => draw(p));
}
