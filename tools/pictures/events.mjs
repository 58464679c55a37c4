// The lucky wheel, and what the event screens show besides.
import {solid} from './houses.mjs';
import {circlePath} from './nature.mjs';
import {goldFrame} from './ornament.mjs';
import {gold, ink} from './palette.mjs';
import {lighter, Picture, round} from './svg.mjs';

const colors =
    ['#f0503a', '#ffd23e', '#5ac04a', '#3f95f0', '#b05ae0', '#ff8a2e', '#3fc8c0', '#f06a9a'];

// Eight slots in a golden rim. The first begins at `turn` slots behind the right.
export function wheel(p, x, y, radius, {turn = 0, light = 0.4} = {}) {
  const size = radius / 160;
  const at = (slot, r) => {
    const a = ((slot + turn) * Math.PI) / 4;
    return [x + Math.cos(a) * r * size, y + Math.sin(a) * r * size];
  };
  const point = (slot, r) => at(slot, r).map(round).join(' ');
  p.circle(x, y, radius, {fill: ink});
  p.circle(x, y, 154 * size, {fill: p.linear(gold)});
  const r = round(134 * size);
  colors.forEach((color, i) => {
    p.path(`M${round(x)} ${round(y)}L${point(i, 134)}A${r} ${r} 0 0 1 ${point(i + 1, 134)}Z`, {
      fill: p.radial([lighter(color, light), color]),
      stroke: ink,
      'stroke-width': 3.5,
    });
    const [lampX, lampY] = at(i, 144);
    p.circle(lampX, lampY, 6.5 * size, {fill: '#fffbe0', stroke: ink, 'stroke-width': 2});
  });
}

export function hub(p, x, y) {
  solid(p, circlePath(x, y, 26), p.linear(gold), 7);
}
export function pointer(p, x, y) {
  solid(p, `M${x - 24} ${y}h48l-24 46Z`, p.linear(['#ff7a5a', '#c8281e']), 7);
}

function picture(width, height, draw) {
  const p = new Picture(width, height);
  draw(p);
  return p;
}

function dayTitle(face) {
  const p = new Picture(60, 44, {border: [18, 18, 18, 18]});
  const [x, y, w, h, r] = goldFrame(p, 1, 1, 58, 42, 14, 3);
  p.rect(x, y, w, h, r, {fill: p.linear(face)});
  return p;
}

export function* events() {
  const spin = '_QVEX/_Event/LuckySpin/Images';
  yield [`${spin}/wheel`, picture(560, 560, (p) => wheel(p, 280, 280, 278, {turn: 0.5, light: 0.72}))];
  yield [`${spin}/hub`, picture(68, 68, (p) => hub(p, 34, 34))];
  yield [`${spin}/pointer`, picture(60, 60, (p) => pointer(p, 30, 6))];
  const days = '_QVEX/_Event/Event14Days/Images';
  yield [`${days}/14d_cell_day`, dayTitle(['#b07a48', '#7a4a28'])];
  yield [`${days}/14d_cell_cancollect`, dayTitle(['#8ae05a', '#3f9a2a'])];
}
