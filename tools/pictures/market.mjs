// Stalls and shelves of the markets.
import {awning} from './houses.mjs';
import {goldFrame, shadow, sunken} from './ornament.mjs';
import {cream, parchment} from './palette.mjs';
import {Picture} from './svg.mjs';

function stall(colors, face) {
  const p = new Picture(1160, 660);
  shadow(p, 20, 40, 1120, 606, 30, 8);
  const [x, y, w, h, r] = goldFrame(p, 18, 30, 1124, 616, 30, 9);
  p.rect(x, y, w, h, r, {fill: p.linear(face)});
  sunken(p, x, y, w, h, r, '#a5662c', 0.42, 9);
  awning(p, 580, 6, 1148, 62, colors, 18);
  return p;
}

function shelf(edge, face) {
  const p = new Picture(120, 90, {border: [28, 28, 28, 32]});
  p.rect(1, 3, 118, 87, 20, {fill: '#6b3a17', 'fill-opacity': 0.28});
  p.rect(0, 0, 120, 86, 20, {fill: edge});
  p.rect(3, 3, 114, 80, 17, {fill: p.linear(face)});
  return p;
}

export function* market() {
  const home = '_QVEX/Market/Images/HomeMarket';
  const farm = '_QVEX/_Pack/SpriteAtlasPack/atlas_FarmUI';
  const ofTown = stall(['#e8503c', '#fff2d8'], [cream, parchment]);
  const ofFarm = stall(['#6ab83c', '#fff2d8'], ['#fbfbe0', '#e6efbc']);
  yield [`${home}/background_market_base`, ofTown];
  yield [`${home}/cell_market_base`, shelf('#c99b5e', ['#fffdf5', '#fdeecb'])];
  yield [`${farm}/background_market_base`, ofFarm];
  yield [`${farm}/background_popup_farm`, ofFarm];
  yield [`${farm}/cell_farm_shop_tab`, shelf('#9ab45a', ['#fffff2', '#eef6cc'])];
}
