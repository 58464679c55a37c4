// Writes a map's ground, and what its plan places on it, as a template for scenes.
import {round} from './svg.mjs';
import {over} from './terrain.mjs';

export const element = (tag, values, inside = '') => {
  const text = Object.entries(values).map(([name, value]) => ` ${name}="${value}"`).join('');
  return inside ? `  <${tag}${text}>${inside}</${tag}>\n` : `  <${tag}${text}/>\n`;
};
export const pair = (x, y) => `${round(x)} ${round(y)}`;

// Things are drawn so far below their place, where the ground that they cover begins.
const foot = 0.1;
const box = (width, depth) =>
    `<also.BoxCollider size="${pair(width, depth)}" offset="${pair(0, depth / 2 + foot)}"/>`;

// Nobody walks into the wood around, which is so deep.
export const wood = 1.5;
function* edges({left, top, width, height}) {
  const [middleX, middleY] = [left + width / 2, top - height / 2];
  for (const [x, y, w, h] of [
           [middleX, top - wood / 2, width, wood], [middleX, top - height + wood / 2, width, wood],
           [left + wood / 2, middleY, wood, height],
           [left + width - wood / 2, middleY, wood, height]]) {
    yield element(
        'BoxCollider', {label: 'edge', layer: 'Obstacle', pos: pair(x, y), size: pair(w, h)});
  }
}

// Who walks behind a house, not only behind its edge, is to be seen all the same.
function house(thing, pos, picture, wide, deep, height) {
  const edge = 0.3, hidden = height - deep - 2 * edge;
  const area = {size: pair(wide, hidden), offset: pair(0, deep + edge + hidden / 2), trigger: true};
  return element(
      'HouseController', {label: thing, pos}, `\n${element('also.BoxCollider', area)}${picture}`);
}

// `heights`: of the houses; `life`: what moves on things, by their names. `folder` has the ground's
// pictures, `things` those of the plan. People and teleports are left to the scene, which knows what
// they do.
export function template(name, terrain, plan, {heights, life}, folder, things = folder) {
  const {left, top, width, height, columns, rows} = terrain;
  let text = '';
  for (let i = 0; i < columns * rows; ++i) {
    const [x, y] =
        [left + ((i % columns) * width) / columns, top - (Math.floor(i / columns) * height) / rows];
    text += element('SpriteRenderer', {
      label: `ground_${i + 1}`,
      pivot: '0 1',
      pos: pair(x - over / 100, y + over / 100),
      sprite: `${folder}/ground_${i + 1}`,
      sortingOrder: -10,
    });
  }
  for (const [thing, x, y, wide, deep] of plan) {
    if (/^(npc|teleport)_/.test(thing)) continue;
    const flat = /pond|pool/.test(thing);
    const order = flat ? {sortingOrder: -5} : {sortByHeight: true};
    const pos = pair(x, y - foot);
    const height = heights[thing], alive = life[thing] ?? '';
    const picture = element(
        'SpriteRenderer', {
          ...(height ? {name: 'house'} : {label: thing, pos}),
          layer: 'Obstacle',
          pivot: '0.5 0',
          sprite: `${things}/${thing}${alive && '_still'}`,
          ...order
        },
        height ? box(wide, deep) : box(wide, deep) + alive);
    text += height ? house(thing, pos, picture + alive, wide, deep, height) : picture;
  }
  const scenery = plan.some(([thing]) => life[thing]) ? '  <also.Scenery/>\n' : '';
  return `<Object label="${name}">\n${scenery}${text}${[...edges(terrain)].join('')}</Object>\n`;
}
