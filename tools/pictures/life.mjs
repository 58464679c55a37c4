// What moves in the world by itself: smoke, fire, flags, water. A drawing tells where (`alive`),
// the skeletons of assets/Rigs how.
import {element, pair} from './layout.mjs';
import {inked} from './nature.mjs';
import {ink} from './palette.mjs';
import {mix, Picture, round} from './svg.mjs';

// Cloth in the wind, white to be tinted, at one of `count` moments. The pole is at its left edge.
function cloth(moment, count) {
  const [left, middle, length, half] = [5, 30, 62, 17];
  const p = new Picture(76, 60);
  const phase = (x) => 2 * Math.PI * (x / length - moment / count);
  const at = (x, side) => `${left + x} ${
      round(middle + side * half + Math.sin(phase(x)) * 5.5 * Math.sqrt(x / length))}`;
  const steps = Array.from({length: 13}, (_, i) => (i * length) / 12);
  const shape = `M${steps.map((x) => at(x, -1)).join('L')}L${at(length - 11, 0)}L${
          [...steps].reverse().map((x) => at(x, 1)).join('L')}Z`;
  const folds = steps.map((x) => mix('#ffffff', '#b4a4ac', (1 - Math.cos(phase(x))) / 2));
  inked(p, shape, p.linear(folds, [0, 0, 1, 0]), ink, 5);
  return p;
}

function puff() {
  const p = new Picture(64, 64);
  for (const [color, more] of [['#b4a8b8', 2.5], ['#dcd4e0', 0], ['#ffffff', -5]])
    for (const [x, y, r] of [[22, 36, 17], [41, 38, 16], [33, 24, 18]])
      p.circle(x - (more < 0 ? 2 : 0), y - (more < 0 ? 3 : 0), r + more, {fill: color});
  return p;
}
function petal() {
  const p = new Picture(20, 14);
  p.path(
      'M2 8C4 0 14 0 18 6C14 14 6 14 2 8Z',
      {fill: '#ffb8d4', stroke: '#d8709c', 'stroke-width': 1.5});
  return p;
}
function drop() {
  const p = new Picture(12, 24);
  p.ellipse(6, 12, 4.5, 11, {fill: '#ffffff'});
  return p;
}

export function* moving() {
  const moments = 8;
  for (let i = 0; i < moments; ++i) yield [`Rigs/Cloth${i + 1}`, cloth(i, moments)];
  yield ['Rigs/Puff', puff()];
  yield ['Rigs/Petal', petal()];
  yield ['Rigs/Drop', drop()];
}

// Two drops on each stream, and a ring where it ends; seen from the point (x, y).
function water({x, y, streams}) {
  const seconds = 0.9;
  const steps = [0, 0.25, 0.5, 0.5001, 0.75, 1];  // every other drop begins anew in the middle
  const keys = (value) => steps.map((t) => `${round(t * seconds)}:${round(value(t))}`).join(' ');
  let parts = '', moves = '';
  streams.forEach(({from: [left, top], fall: [bendX, bendY, endX, endY], hidden}, i) => {
    const at =
        (t) => [2 * t * (1 - t) * bendX + t * t * endX, 2 * t * (1 - t) * bendY + t * t * endY];
    const slope = (t) =>
        Math.atan2((1 - t) * bendX + t * (endX - bendX), (1 - t) * bendY + t * (endY - bendY));
    for (const half of [0, 0.5]) {
      // Faster and faster.
      const fallen = (t) => hidden + (1 - hidden) * ((t + half) % 1.0001) ** 1.4;
      const name = `drop${i}_${half * 2}`;
      parts += `  <${name} at="${pair(left - x, y - top)}" picture="Rigs/Drop"/>\n`;
      moves += `    <${name} x="${keys((t) => at(fallen(t))[0])}" y="${
          keys((t) => -at(fallen(t))[1])}" turn="${
          keys((t) => slope(fallen(t)) * 180 / Math.PI)}" linear="true"/>\n`;
    }
    const ring = `ring${i}`;
    parts += `  <${ring} at="${
        pair(left + endX - x, y - top - endY)}" picture="Rigs/Ring" size="44 17"/>\n`;
    moves += `    <${ring} scale="0:0.3 ${seconds}:1.2" alpha="0:1 ${seconds}:0.01"/>\n`;
  });
  return `<rig height="100">\n${parts}  <animation name="idle" seconds="${seconds}">\n${
      moves}  </animation>\n</rig>\n`;
}

// The files that the moving parts of a picture need, among them the picture without those parts,
// and the elements that stand on it, seen from the middle of its lower edge. They lie a little
// before it.
export function life(path, picture) {
  const files = picture.motions.length ? [[`${path}_still.svg`, picture.atRest()]] : [];
  const elements = picture.motions.flatMap(({rig, x, y, tint, part, streams}, i) => {
    const own = `${path}_${i}`;
    if (part)
      files.push([`${own}.svg`, part], [`${own}.rig`, `<rig use="Rigs/${rig}" whole="${own}"/>\n`]);
    if (streams) files.push([`${own}.rig`, water({x, y, streams})]);
    if (!rig && !streams) return [];  // shown by another
    return element('SkeletonRenderer', {
      pos: '0 -0.01',
      offset: pair((x - picture.width / 2) / 100, (picture.height - y) / 100),
      skeleton: part || streams ? own : `Rigs/${rig}`,
      startingAnimation: 'idle',
      ...(tint && {color: tint}),
    });
  });
  return {files, elements: elements.join('')};
}
