// The small maps: a terrain with its trees as one sees it from above. The houses of the town and of
// the clan's yard stand on them as they are.
import {buildings} from './buildings.mjs';
import {plan as clanPlan, yard} from './clan.mjs';
import {element, pair} from './layout.mjs';
import {blob, circlePath, line, random} from './nature.mjs';
import {paint} from './painted.mjs';
import {props} from './props.mjs';
import {emblems} from './signs.mjs';
import {darker, lighter, Picture} from './svg.mjs';
import {plan, town} from './town.mjs';
import {lands} from './wild.mjs';

const unit = 40;

// The nearer ones over the farther ones.
function crowns(p, rnd, places, colors) {
  for (const [x, y, r] of places.sort((a, b) => a[1] - b[1])) {
    const color = rnd.pick(colors);
    p.circle(x, y, r + 3, {fill: darker(color, 0.6)});
    p.circle(x, y, r, {fill: color});
    p.circle(x - r * 0.2, y - r * 0.24, r * 0.56, {fill: lighter(color, 0.2)});
  }
}

function drawGround(p, rnd, {width, height, colors: {meadow, grass}, roads, square}, at) {
  for (const tone of meadow.slice(1)) {
    const patches = Array.from(
        {length: 7},
        () => blob(rnd, rnd() * width * unit, rnd() * height * unit, 110, 52, 0.14, 9));
    p.path(patches.join(''), {fill: tone, 'fill-opacity': 0.5});
  }
  const ways =
      roads.map((road) => `M${road.map((place) => at(place).join(' ')).join('L')}`).join('');
  for (const [color, wide] of [[darker(grass[0], 0.1), 74], ['#a87440', 66], ['#ecc98c', 56]])
    p.path(ways, {...line, fill: 'none', stroke: color, 'stroke-width': wide});
  const [x, y] = at(square.at);
  const radius = square.radius * unit;
  for (const [part, fill] of [
           [1.04, '#7a5a40'], [0.98, '#f0dcb8'], [0.72, '#c87a5a'], [0.58, '#f0dcb8'],
           [0.32, '#c87a5a'], [0.14, '#ffe6a8']])
    p.path(circlePath(x, y, radius * part, radius * part * 0.86), {fill});
}

// The first trees around a map, and more of them above and below it.
function woodAround(rnd, width, height, beyond) {
  const trees = [];
  const add = (x, y) => trees.push([x + rnd.between(-12, 12), y, rnd.between(44, 58)]);
  for (let across = 0; across < width + 40; across += 76) {
    for (let more = 0; more <= beyond; more += 50) {
      add(across + more % 76, -6 - more);
      add(across + more % 76, height - 14 + more);
    }
  }
  for (let down = 60; down < height - 60; down += 62) {
    add(-16, down);
    add(width + 16, down);
  }
  return trees;
}

// `beyond`: how much of the wood shows above and below, where the map is lower than its window.
function smallMap(terrain, things, beyond = 0) {
  const rnd = random(61);
  const [width, height] = [terrain.width * unit, terrain.height * unit];
  const tall = height + 2 * beyond;
  const p = new Picture(width, tall, {viewBox: [0, -beyond, width, tall]});
  const at = ([x, y]) => [(x - terrain.left) * unit, (terrain.top - y) * unit];
  const {meadow, wood} = terrain.colors;
  p.rect(0, -beyond, width, tall, 0, {fill: meadow[0]});
  drawGround(p, rnd, terrain, at);
  const trees = [];
  for (const [thing, px, py] of things) {
    const [sx, sy] = at([px, py]);
    if (/pond|pool/.test(thing)) {
      const water = {pond: '#5ac0f0', marsh_pool: '#5aa07a', lava_pool: '#ff8a2a'}[thing];
      p.ellipse(sx, sy - 80, 126, 66, {fill: water, stroke: '#c8a468', 'stroke-width': 12});
    } else if (/^tree|_tree$/.test(thing)) {
      trees.push([sx, sy - 50, 36, thing]);
    }
  }
  p.path(trees.map(([tx, ty]) => `M${tx - 6} ${ty}h12v50h-12z`).join(''), {fill: '#6a4026'});
  for (const isCherry of [false, true])
    crowns(
        p, rnd, trees.filter(([, , , thing]) => (thing === 'tree_cherry') === isCherry),
        isCherry ? ['#f79ac0'] : wood);
  crowns(p, rnd, woodAround(rnd, width, height, beyond), wood);
  for (const [thing, px, py] of things) {
    const [sx, sy] = at([px, py]);
    if (/^tent|^campfire/.test(thing)) paint(p, emblems[thing], {x: sx, y: sy - 48, size: 92});
  }
  return p;
}

// The houses of a map as a template for its picture; their own pictures lie in `folder`.
function houses(name, {left, top, width, height}, things, folder) {
  const images = things.filter(([thing]) => buildings[thing] || thing === 'fountain')
                     .sort((one, other) => other[2] - one[2])
                     .map(([thing, x, y]) => {
                       const drawn = (buildings[thing] ?? props[thing])();
                       return element('Image', {
                         label: thing,
                         pivot: '0.5 0',
                         pos: pair((x - left - width / 2) * unit, (y - top + height / 2) * unit),
                         size: pair(drawn.width * unit / 100, drawn.height * unit / 100),
                         sprite: `${folder}/${thing}`,
                         raycastTarget: false,
                       });
                     });
  return `<Object label="${name}">\n${images.join('')}</Object>\n`;
}
export const mapTemplates = (folder) => [
    ['HousesHome', houses('HousesHome', town, plan, folder)],
    ['HousesGuild', houses('HousesGuild', yard, clanPlan, folder)],
];

export function* maps() {
  const folder = '_QVEX/MiniMap/Images/minimap_';
  yield [`${folder}home`, smallMap(town, plan, 110)];
  yield [`${folder}guild`, smallMap(yard, clanPlan, 80)];
  for (const [number, land] of Object.entries(lands))
    yield [`${folder}cam_${number}`, smallMap(land.terrain, land.plan)];
}
