// Orders of the farm: their cards and the stars that tell how rare they are.
import {star} from './look.mjs';
import {goldFrame, shadow, sunken} from './ornament.mjs';
import {gold, ink, ranks} from './palette.mjs';
import {darker, lighter, Picture} from './svg.mjs';

function card(color) {
  const p = new Picture(536, 134, {border: [30, 30, 30, 30]});
  shadow(p, 4, 4, 528, 124, 20, 4);
  const [x, y, w, h, r] = goldFrame(p, 3, 2, 530, 126, 20, 4);
  p.rect(x, y, w, h, r, {fill: p.linear([lighter(color, 0.72), lighter(color, 0.42)])});
  sunken(p, x, y, w, h, r, darker(color, 0.5), 0.4, 6);
  return p;
}

function grade(number, color) {
  const width = 24 * number + 16;
  const p = new Picture(width, 36);
  p.rect(0, 0, width, 36, 18, {fill: ink});
  p.rect(2.5, 2.5, width - 5, 31, 15.5, {fill: p.linear(gold)});
  p.rect(5, 5, width - 10, 26, 13, {fill: p.linear([darker(color, 0.3), darker(color, 0.6)])});
  for (let i = 0; i < number; ++i) p.add(star('on'), `translate(${20 + 24 * i} 18) scale(0.56)`);
  return p;
}

export function* orders() {
  const folder = '_QVEX/Farm/_FarmQuest/Images';
  for (const [i, color] of ranks.entries()) {
    yield [`${folder}/khung-chua-item${i + 1}`, card(color)];
    yield [`${folder}/tarven_rank_${i + 1}`, grade(i + 1, color)];
  }
}
