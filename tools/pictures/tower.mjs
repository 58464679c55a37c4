// The floors of the tower as its ladder shows them: "sang" lies in light, "khoa" in the dark.
import {box, masonry, pane, solid} from './houses.mjs';
import {random} from './nature.mjs';
import {Picture} from './svg.mjs';

function floor(stone, ledge, isLit) {
  const p = new Picture(300, 120);
  masonry(p, random(41), 30, 22, 240, 92, stone);
  solid(p, box(12, 6, 276, 22, 8), p.linear(ledge), 6);
  for (const x of [78, 222]) pane(p, x, 68, 34, 44, isLit);
  if (!isLit) p.path(box(30, 28, 240, 86), {fill: '#1c1430', 'fill-opacity': 0.35});
  return p;
}

export function* tower() {
  yield ['_QVEX/Tower/Images/thap-sang', floor('#c8c4e0', ['#f4f0ff', '#a8a0cc'], true)];
  yield ['_QVEX/Tower/Images/thap-khoa', floor('#8a86a8', ['#b0aac8', '#6a6488'], false)];
}
