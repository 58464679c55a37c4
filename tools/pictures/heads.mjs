// Heads of pets, monsters and gods, which recipes name as they do icons: those of the figures that
// one meets.
import {backs, face, openEyes} from './animals.mjs';
import {edges, portrait} from './beings.mjs';
import {gods} from './gods.mjs';
import {monsters} from './monsters.mjs';
import {rim as rimColor} from './palette.mjs';
import {pets} from './rigs.mjs';
import {Picture} from './svg.mjs';

// Around each head, from left and top to right and bottom.
function box({ears = 'none', mark = [], back}) {
  if (back) return [-20, -12, 120, 104];
  if (ears === 'long' || ['horn', 'crest'].includes(mark[0])) return [4, -18, 96, 90];
  return ears === 'none' ? [4, 10, 96, 90] : [0, 0, 100, 90];
}

// With what it carries on its back.
function petHead(p, traits) {
  const [back, color] = traits.back ?? ['none'];
  p.group('translate(-22 4)', () => backs[back](p, color));
  face(p, traits);
  openEyes(p, traits);
}

function beingsHead(being) {
  const draw = portrait(being), p = new Picture(0, 0);
  draw(p);
  return [draw, edges(p.silhouette(rimColor, 0))];
}

const all = new Map([
  ...Object.entries(pets).map(
      ([id, traits]) => [`pet-${id}`, [(p) => petHead(p, traits), box(traits)]]),
  ...Object.entries(monsters).map(([id, being]) => [`monster-${id}`, beingsHead(being)]),
  ...Object.entries(gods).map(([id, god]) => [`god-${id}`, beingsHead(god)]),
]);

// Draws something that fills the box there; it is as large as a square of that size.
export function fit(p, draw, [left, top, right, bottom], {x, y, size, rim}) {
  const [width, height] = [right - left, bottom - top];
  const scale = size / Math.max(Math.sqrt(width * height), 0.93 * Math.max(width, height));
  const drawing = new Picture(width, height);
  draw(drawing);
  const place = `translate(${x} ${y}) scale(${scale}) translate(${- (left + right) / 2} ${
      - (top + bottom) / 2})`;
  if (rim) p.add(drawing.silhouette(rimColor, size / 36 / scale), place);
  p.add(drawing, place);
}

// Whether there is one of that name.
export function paintHead(p, name, place) {
  if (!all.has(name)) return false;
  fit(p, ...all.get(name), place);
  return true;
}
