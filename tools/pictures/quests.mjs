// Marks on the tracks of rewards, and the balls of the lotteries.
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

function ball(edge, face) {
  const p = new Picture(64, 64);
  p.circle(32, 34, 29, {fill: '#3a1a10', 'fill-opacity': 0.25});
  p.circle(32, 31, 29, {fill: edge});
  p.circle(32, 31, 25.5, {fill: p.linear(face)});
  p.ellipse(24, 18, 9, 5, {fill: '#fff', 'fill-opacity': 0.55});
  return p;
}

export function* lottery() {
  const images = '_QVEX/LotteryTicket/Images';
  yield [`${images}/o-dang-chon`, ball('#a8641e', ['#fff0a0', '#ffb52a'])];
  yield [`${images}/o-so-loai-close`, ball('#6a4a34', ['#e8d8c0', '#b89a78'])];
  yield [`${images}/o-so-chon`, ball('#8a6a4a', ['#fffdf5', '#f0dcb8'])];
  yield [`${images}/o-trung-thuong`, ball('#ffc93a', ['#1f4a24', '#123018'])];
}
