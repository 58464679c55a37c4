// What stands around fights: remains of temples, a smith's works, bones.
import {box, fire, solid} from './houses.mjs';
import {circlePath, line} from './nature.mjs';
import {paint} from './painted.mjs';
import {gold, ink} from './palette.mjs';
import {palm, picture} from './props.mjs';
import {darker, lighter} from './svg.mjs';

function pillar() {
  const p = picture(190, 520, 0.44);
  const stone = p.linear(['#d8d2ea', '#a49ec0', '#6f698e'], [0, 0, 1, 0]);
  solid(p, box(30, 462, 130, 40, 8), stone);
  solid(p, box(54, 150, 82, 314), stone);
  p.path(
      'M76 164v286M95 164v286M114 164v286',
      {...line, stroke: '#6f698e', 'stroke-width': 5, 'stroke-opacity': 0.5});
  for (const y of [146, 438]) solid(p, box(44, y, 102, 24, 8), p.linear(gold), 6);
  p.circle(95, 66, 84, {fill: p.radial([['#ffd060', 0.6], ['#ff9a2a', 0]])});
  solid(
      p, 'M30 96H160Q150 146 124 148H66Q40 146 30 96Z',
      p.linear(['#8a8298', '#4a4460'], [0, 0, 1, 0]));
  fire(p, '#ff9a2a', '#ffe880', {x: 95, y: 50, size: 100});
  return p;
}
// What is left of a temple's column.
function ruin(color, high) {
  const p = picture(200, high + 60, 0.46);
  const low = high + 40,
        stone = p.linear([lighter(color, 0.4), color, darker(color, 0.35)], [0, 0, 1, 0]);
  solid(p, `M62 ${low - 26}V50L84 34L98 52L120 28L138 44V${low - 26}Z`, stone);
  p.path(
      `M84 64V${low - 30}M104 66V${low - 30}M122 60V${low - 30}`,
      {...line, stroke: darker(color, 0.4), 'stroke-width': 5, 'stroke-opacity': 0.55});
  p.path(
      `M62 ${low - high * 0.5}l20 10l18 -12l22 12l16 -8`,
      {...line, fill: 'none', stroke: darker(color, 0.5), 'stroke-width': 5});
  solid(p, box(42, low - 30, 116, 30, 7), stone);
  solid(p, `M8 ${low + 6}v-22l16 -14h26l12 16v20z`, color, 7);
  return p;
}
function obelisk() {
  const p = picture(190, 470, 0.42);
  solid(p, box(30, 414, 130, 38, 7), p.linear(['#f0c890', '#a86c3c'], [0, 0, 1, 0]));
  solid(
      p, 'M54 416L66 84L95 30L124 84L136 416Z',
      p.linear(['#f4d09a', '#d89a5e', '#a4683a'], [0, 0, 1, 0]));
  solid(p, 'M66 84L95 30L124 84Z', p.linear(gold), 6);
  paint(p, 'eye-of-horus #3f8ab8 none', {x: 95, y: 142, size: 60});
  p.path(
      'M78 190h34M78 216l17 14l17 -14M76 262h38M82 290v34M95 290v34M108 290v34M76 350l19 -14l19 14',
      {...line, fill: 'none', stroke: '#8a5228', 'stroke-width': 8});
  return p;
}
// A smith's work, too large for any man.
function blade() {
  const p = picture(230, 420, 0.4);
  solid(p, 'M88 150H142L136 390H94Z', p.linear(['#eef6ff', '#a8b8d4', '#6a7a9c'], [0, 0, 1, 0]));
  p.path('M115 160V380', {...line, stroke: '#6ad0ff', 'stroke-width': 9});
  solid(p, 'M40 128Q115 108 190 128L182 158Q115 144 48 158Z', p.linear(gold));
  solid(p, box(101, 56, 28, 66, 6), '#5a4a8a');
  solid(p, circlePath(115, 44, 20), p.radial(['#ffffff', '#8ae8ff', '#3a8ae0']), 7);
  solid(
      p, 'M30 404L52 360L92 348L112 372L146 344L186 366L204 404Z',
      p.linear(['#8088ac', '#4a5072']));
  return p;
}
function ribs() {
  const p = picture(420, 260, 0.46);
  for (const [x, s] of [[70, 0.8], [170, 1], [275, 0.86]]) {
    const rib = `M${x} 234C${x - 40 * s} ${234 - 120 * s} ${x + 10 * s} ${234 - 210 * s} ${
        x + 96 * s} ${234 - 206 * s}`;
    for (const [stroke, width] of [[ink, 34], ['#d8cbb4', 24]])
      p.path(rib, {...line, fill: 'none', stroke, 'stroke-width': width});
    p.path(rib, {
      ...line,
      fill: 'none',
      stroke: '#f8f0de',
      'stroke-width': 8,
      transform: 'translate(-4 -3)'
    });
  }
  return p;
}

export const ruins = {
  pillar,
  obelisk,
  blade,
  ribs,
  ruin_sand: () => ruin('#d89c62', 220),
  ruin_sea: () => ruin('#9ab4ac', 260),
  palm: () => palm('#5aae3a'),
};
