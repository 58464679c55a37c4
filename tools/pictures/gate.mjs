// The gate to what isn't open yet.
import {box, masonry, planks, solid} from './houses.mjs';
import {groundShadow, line, random} from './nature.mjs';
import {paint} from './painted.mjs';
import {gold, ink} from './palette.mjs';
import {glow} from './sculpt.mjs';
import {darker, Picture} from './svg.mjs';

const doorway = 'M100 290V146a80 80 0 0 1 160 0V290Z';
const arch = 'M46 138C50 50 110 16 180 16C250 16 310 50 314 138L268 150A88 88 0 0 0 92 150Z';

function chain(p, d) {
  const link = (stroke, width, dashes) =>
      p.path(d, {...line, fill: 'none', stroke, 'stroke-width': width, 'stroke-dasharray': dashes});
  link(ink, 15);
  link('#c4ccd8', 9, '9 11');
  link('#8a94a8', 4);
}

function sealedGate() {
  const p = new Picture(360, 320);
  const rnd = random(23);
  groundShadow(p, 180, 294, 172, 22);
  for (const x of [46, 256]) masonry(p, rnd, x, 130, 58, 160, '#a8a0b0');
  p.within(doorway, () => planks(p, 96, 60, 168, 232, '#8a5a3a', 8));
  p.path(doorway, {...line, fill: 'none', stroke: ink, 'stroke-width': 9});
  p.path('M180 66V290', {stroke: ink, 'stroke-width': 6});
  for (const y of [126, 240]) solid(p, box(102, y, 156, 16), p.linear(['#8a94a8', '#5a6478']), 5);
  solid(p, arch, p.linear(['#dcd4e4', '#9a90a8']), 9);
  for (let i = 1; i < 9; ++i) {
    const a = (Math.PI * i) / 9;
    const at = (rx, ry) => `${180 + Math.cos(a) * rx} ${144 - Math.sin(a) * ry}`;
    p.path(`M${at(92, 86)}L${at(131, 124)}`, {stroke: darker('#9a90a8', 0.4), 'stroke-width': 4});
  }
  solid(p, box(28, 282, 304, 18, 6), p.linear(['#dcd4e4', '#9a90a8']), 7);
  chain(p, 'M78 118L282 266');
  chain(p, 'M282 118L78 266');
  for (const [x, y] of [[78, 118], [282, 118], [78, 266], [282, 266]])
    p.circle(x, y, 11, {fill: '#5a6478', stroke: ink, 'stroke-width': 5});
  glow(p, 180, 192, 84, 84, '#b07af0');
  p.circle(180, 192, 45, {fill: ink});
  p.circle(180, 192, 41, {fill: p.linear(gold)});
  p.circle(180, 192, 32, {fill: p.radial(['#a86af0', '#4a2090']), stroke: ink, 'stroke-width': 3});
  paint(p, 'plain-padlock #ffd65a none', {x: 180, y: 189, size: 50});
  return p;
}

export function* gate() {
  yield ['_QVEX/Popup/Images/sealed_gate', sealedGate()];
}
