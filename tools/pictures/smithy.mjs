// The forge behind the tables of the smith.
import {circlePath, random} from './nature.mjs';
import {paint} from './painted.mjs';
import {glow} from './sculpt.mjs';
import {Picture} from './svg.mjs';

function forge() {
  const p = new Picture(500, 160);
  const rnd = random(17);
  glow(p, 250, 150, 250, 150, '#ff8a2a');
  for (const [x, size] of [[88, 112], [412, 112], [184, 150], [316, 150]])
    paint(p, 'small-fire #ff8a2a #ffe070', {x, y: 160 - size * 0.47, size});
  const sparks = Array.from(
      {length: 18},
      () => circlePath(rnd.between(30, 470), rnd.between(4, 90), rnd.between(1.4, 3)));
  p.path(sparks.join(''), {fill: '#ffd88a'});
  paint(p, 'anvil #7a86a8', {x: 250, y: 84, size: 190});
  return p;
}

export function* smithy() {
  yield ['_QVEX/Smithy/Images/forge', forge()];
}
