// The small maps: a terrain as drawn on parchment, with signs for what stands there.
import {plan as clanPlan, yard} from './clan.mjs';
import {line, random} from './nature.mjs';
import {paint} from './painted.mjs';
import {ink} from './palette.mjs';
import {emblems} from './signs.mjs';
import {darker, lighter, mix, Picture} from './svg.mjs';
import {plan, town} from './town.mjs';
import {lands} from './wild.mjs';

const unit = 40;

function smallMap(terrain, things) {
  const rnd = random(61);
  const [width, height] = [terrain.width * unit, terrain.height * unit];
  const p = new Picture(width, height);
  const at = ([x, y]) => [(x - terrain.left) * unit, (terrain.top - y) * unit];
  const {meadow, wood} = terrain.colors;
  const paper = '#f4e2b8';
  p.rect(0, 0, width, height, 0, {fill: mix(wood[0], paper, 0.25)});
  const meadowColor = mix(meadow[0], paper, 0.42);
  p.rect(46, 46, width - 92, height - 92, 90, {fill: meadowColor});
  // Crowns in a ring, the nearer ones over the farther ones.
  const crowns = [];
  for (let x = 20; x < width; x += 46) crowns.push([x, 30], [x + 20, height - 24]);
  for (let y = 70; y < height - 40; y += 44) crowns.push([24, y], [width - 24, y]);
  for (const [x, y] of crowns.sort((a, b) => a[1] - b[1])) {
    const r = rnd.between(26, 38);
    p.circle(
        x, y, r,
        {fill: mix(wood[1], paper, 0.12), stroke: darker(wood[0], 0.4), 'stroke-width': 3.5});
    p.circle(
        x - r * 0.25, y - r * 0.3, r * 0.45, {fill: lighter(wood[1], 0.45), 'fill-opacity': 0.7});
  }
  const roads =
      terrain.roads.map((road) => `M${road.map((place) => at(place).join(' ')).join('L')}`)
          .join('');
  for (const [color, wide] of [['#a87a44', 44], ['#f2dcaa', 34]])
    p.path(roads, {...line, fill: 'none', stroke: color, 'stroke-width': wide});
  const [x, y] = at(terrain.square.at);
  p.circle(
      x, y, terrain.square.radius * unit, {fill: '#ecd2a0', stroke: '#a87a44', 'stroke-width': 6});
  p.circle(
      x, y, terrain.square.radius * unit * 0.6,
      {fill: 'none', stroke: '#c87a5a', 'stroke-width': 8});
  for (const [thing, px, py] of things) {
    const [sx, sy] = at([px, py]);
    if (/pond|pool/.test(thing)) {
      const water = {pond: '#5ab8f0', marsh_pool: '#5aa07a', lava_pool: '#ff8a2a'}[thing];
      p.ellipse(
          sx, sy - 76, 124, 66,
          {fill: p.linear([water, lighter(water, 0.35)]), stroke: ink, 'stroke-width': 4});
    } else if (/^tree|_tree$/.test(thing)) {
      p.circle(
          sx, sy - 26, 24,
          {fill: mix(wood[1], paper, 0.1), stroke: darker(wood[0], 0.4), 'stroke-width': 4});
    } else if (emblems[thing]) {
      paint(p, emblems[thing], {x: sx, y: sy - 48, size: 92});
    }
  }
  return p;
}

export function* maps() {
  const folder = '_QVEX/MiniMap/Images/minimap_';
  yield [`${folder}home`, smallMap(town, plan)];
  yield [`${folder}guild`, smallMap(yard, clanPlan)];
  for (const [number, land] of Object.entries(lands))
    yield [`${folder}cam_${number}`, smallMap(land.terrain, land.plan)];
}
