// Marks on the tracks of rewards.
import {Picture} from './svg.mjs';

function mark(edge, face) {
  const p = new Picture(26, 26);
  p.circle(13, 13, 12, {fill: edge});
  p.circle(13, 13, 8.5, {fill: p.linear(face)});
  return p;
}

export function* quests() {
  const common = '_QVEX/_Pack/SpriteAtlasPack/atlas_ImgCommon';
  yield [`${common}/rect_12`, mark('#5a3418', ['#b89a78', '#8a6a4a'])];
  const reached = mark('#2a5a14', ['#a8e85a', '#5ab02a']);
  reached.path('M8 13.5 L12 17.5 L18.5 9.5', {fill: 'none', stroke: '#fff', 'stroke-width': 3, 'stroke-linecap': 'round'});
  yield [`${common}/icon_state`, reached];
}
