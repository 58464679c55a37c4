// Banners and cards of the welfare events.
import {goldFrame, shadow} from './ornament.mjs';
import {paint} from './painted.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// Rays of light behind a thing, in a frame.
function poster(width, height, color, recipe, [x, y, size]) {
  const p = new Picture(width, height);
  shadow(p, 5, 4, width - 10, height - 12, 22, 5);
  const [left, top, w, h, r] = goldFrame(p, 4, 2, width - 8, height - 10, 22, 5);
  p.rect(left, top, w, h, r, {fill: p.linear([lighter(color, 0.35), color, darker(color, 0.45)])});
  const reach = Math.min(w, h) * 0.46;
  for (let turn = 0; turn < 360; turn += 30)
    p.path(`M0 0L${-reach * 0.13} ${-reach}L${reach * 0.13} ${-reach}Z`, {
      fill: '#fffbe0',
      'fill-opacity': 0.22,
      transform: `translate(${x} ${y}) rotate(${turn})`,
    });
  if (recipe) paint(p, recipe, {x, y, size});
  return p;
}

// With room below for a text or a button, or without.
const banner = (color, recipe, y = 150) => poster(270, 444, color, recipe, [135, y, 180]);
const card = (color) => poster(510, 318, color, undefined, [88, 96]);

export function* welfare() {
  const folder = '_QVEX/_Event2/Welfare/Images/_Pack';
  yield [`${folder}/banner_daily`, banner('#e8604a', 'present #ffcf3a #e0404a')];
  yield [`${folder}/banner_recharge`, banner('#8a5ad8', 'open-treasure-chest #c98a4a #ffd23e')];
  yield [`${folder}/banner_limited`, banner('#3f8fe0', 'gems #6fd4ff #e0f8ff', 215)];
  yield [`${folder}/banner_farm`, banner('#5aa83a', 'farmer #f0c890 #a8703a', 215)];
  yield [`${folder}/banner_fund`, banner('#e0963a', 'tree-growth #7fc84a #a8703a')];
  yield [`${folder}/event_card_1`, card('#e0963a')];
  yield [`${folder}/event_card_2`, card('#4a8ad8')];
}
