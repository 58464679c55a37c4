// Who watches the arena, what hangs there, and where its champions stand.
import {glyph} from './digits.mjs';
import {box, solid} from './houses.mjs';
import {circlePath, starPath} from './nature.mjs';
import {gold, ink} from './palette.mjs';
import {darker, lighter, Picture, round} from './svg.mjs';

const skins = ['#f4cfa8', '#dca67c', '#a87450'];
const hairs = ['#3a2430', '#7a4a2c', '#d89a4a', '#8a3a34'];

// A row of people side by side, their heads at the places given. What is alike is one path.
export function crowd(p, rnd, places, cloth) {
  const paths = new Map();
  const add = (look, d) => paths.set(look, (paths.get(look) ?? '') + d);
  for (const [x, y] of places) {
    const [coat, skin, hair] = [cloth, skins, hairs].map((colors) => rnd.pick(colors));
    add(`1${coat}`,
        `M${x - 24} ${y + 70}L${x - 19} ${y + 22}L${x - 8} ${y + 16}h16l11 6L${x + 24} ${y + 70}z`);
    if (rnd() < 0.2)  // cheers
      for (const side of [-1, 1]) {
        const reach = side * rnd.between(25, 31);
        add(`0${coat}`,
            `M${x + side * 9} ${y + 28}L${x + side * 21} ${y + 24}L${round(x + reach + side * 4)} ${
                y - 14}h${- side * 9}z`);
      }
    add(`2${hair}`, circlePath(x, y - 2, 19));
    add(`3${skin}`, circlePath(x, y + 4, 15));
    add('4', `M${x - 8} ${y + 2}h4v6h-4zm12 0h4v6h-4zM${x - 6} ${y + 11}h12q-6 7 -12 0z`);
  }
  for (const [look, d] of [...paths].sort(([a], [b]) => (a < b ? -1 : 1)))
    p.path(d, {fill: look.slice(1) || '#2a1420'});
}

// Banners on a wall, in folds.
export function banners(p, rnd, places, cloth) {
  for (const [x, y] of places) {
    const color = rnd.pick(cloth);
    const hang = (from, to, low) =>
        `M${x + from} ${y}L${x + from} ${y + low(from)}L${x + to} ${y + low(to)}V${y}z`;
    const low = (at) => 69 - Math.abs(at) * 0.64;
    solid(p, `M${x - 34} ${y}h68v49l-34 22l-34 -22z`, color, 6);
    p.path(hang(-34, -27, low) + hang(-9, 5, low) + hang(22, 27, low), {fill: darker(color, 0.16)});
    p.path(hang(-22, -12, low) + hang(8, 15, low), {fill: lighter(color, 0.2)});
    solid(p, starPath(17, 0.41, x, y + 32), gold[0], 5);
    solid(p, box(x - 42, y - 8, 84, 12, 5), gold[1], 5);
  }
}

// Three steps, the second to the left of the first. Their fronts bear names.
export function podium() {
  const p = new Picture(1020, 230);
  const steps = [[180, 30, '#c8ccd8', '2'], [840, 42, '#d8925a', '3'], [510, 16, gold[1], '1']];
  p.ellipse(510, 212, 508, 16, {fill: '#3a1c10', 'fill-opacity': 0.3});
  for (const [x, y, metal, number] of steps) {
    const half = 166;
    solid(p, box(x - half, y, 2 * half, 212 - y, 4), p.linear(['#5a4580', '#382a56']), 9);
    p.path(box(x - half, y, 2 * half, 26, 4), {fill: p.linear(['#fffaf0', '#cfc4e4'])});
    p.path(box(x - half, y + 26, 2 * half, 8), {fill: metal, stroke: ink, 'stroke-width': 3});
    p.add(glyph(number, metal, 60), `translate(${x - 150} ${y + 40}) scale(0.92)`);
  }
  return p;
}
