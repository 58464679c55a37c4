// Writes what the player comes to in the town, as templates for its scene.
import {buildings} from './buildings.mjs';
import {element, pair, wood} from './layout.mjs';
import {doors, hints, plan, servedAt, signs, town} from './town.mjs';

const at = (thing) => plan.find(([name]) => name === thing);
const placed = (tag, prefab, thing, above, values) => {
  const [, x, y] = at(thing);
  return element(tag, {...values, use: `Home/Prefabs/${prefab}`, pos: pair(x, y + above)});
};

// Ways end at the lower left corner of a cell of the grid (GridFill.cpp). Returned is the middle of
// the cell whose corner is the free one nearest to the thing: there the player touches it.
function endOfWay(thing) {
  const [, x, y] = at(thing);
  const {left, top, width, height} = town;
  const [wide, high, clearance] = [0.45, Math.sqrt(0.27), 0.31];
  const [columns, rows] = [Math.round(width / wide), Math.round(height / high)];
  const isFree = (cx, cy) => Math.min(cx - left, left + width - cx) > wood + clearance &&
      plan.every(([, px, py, w, deep]) => {
        const aside = Math.max(0, Math.abs(cx - px) - w / 2);
        return !w || Math.hypot(aside, Math.max(0, py - cy, cy - py - deep)) > clearance;
      });
  let nearest = {away: Infinity};
  for (let column = 0; column < columns; ++column)
    for (let row = 0; row < rows; ++row) {
      const cx = left + column * wide;
      const cy = top - height + (row + (column % 2) / 2) * high;
      const away = Math.hypot(cx - x, cy - y);
      if (away < nearest.away - 0.001 && isFree(cx, cy)) nearest = {away, column, row};
    }
  return pair(
      left + ((nearest.column + 0.5) * width) / columns,
      top - height + ((nearest.row + 0.5) * height) / rows);
}

// Where the hints of the tutorial lead, and their arrows: fields of the scene.
function* hintsOfTown() {
  for (const [thing, place, arrow = place] of hints) {
    const above = /^npc/.test(thing) ? 2 : /^teleport/.test(thing) ? 2.2 : 1.9;
    yield element('Object', {name: `m_Pos${place}`, pos: endOfWay(thing)});
    yield placed('SpriteRenderer', 'HintArrow', thing, above, {name: `m_GoArrow${arrow}`});
  }
}

// Doors, and the lights before them. Nobody comes to the other houses, and a board has no step.
function* doorsOfTown() {
  for (const [thing] of plan)
    if (buildings[thing] && !/^house|board$/.test(thing))
      yield placed(
          'BuildingBorderController', 'BuildingArea', thing, -0.75, {label: `${thing}_area`});
  for (const [prefab, places] of Object.entries({Door: doors, Sign: signs}))
    for (const [thing, m_GoTo] of Object.entries(places))
      yield placed('GoTo', prefab, thing, -0.25, {label: `${thing}_door`, m_GoTo});
  for (const [house, place] of Object.entries(servedAt))
    yield element('Object', {label: `${house}_front`, pos: endOfWay(place)});
}

const template = (tag, parts) => `<${tag}>\n${[...parts].join('')}</${tag}>\n`;
export const places = () => [
    ['Hints', template('HomeScene', hintsOfTown())],
    ['Doors', template('Object', doorsOfTown())],
];
