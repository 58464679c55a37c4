// Who watches the arena, what hangs there, and where its champions stand.
import {glyph} from './digits.mjs';
import {box, solid} from './houses.mjs';
import {circlePath, line} from './nature.mjs';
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
    add(`0${coat}`, `M${x - 19} ${y + 60}V${y + 28}q0 -14 14 -14h10q14 0 14 14V${y + 60}z`);
    if (rnd() < 0.3)  // cheers
      for (const side of [-1, 1]) {
        const [from, to] = [x + side * 15, x + side * rnd.between(20, 26)];
        add(`1${coat}`, `M${from} ${y + 26}L${round(to)} ${y - 4}`);
        add(`2${skin}`, circlePath(to, y - 8, 5));
      }
    add(`3${hair}`, circlePath(x, y - 3, 16.5));
    add(`4${skin}`, circlePath(x, y + 2, 13.5));
    add(`5${hair}`, `M${x - 14} ${y}q2 -14 15 -14t13 13q-7 -8 -13 -7t-15 8z`);
    add('6',
        `M${x - 6.5} ${y + 0.5}h3.4v4.8h-3.4zm10 0h3.4v4.8h-3.4zM${x - 5} ${y + 8}h10q-5 6 -10 0z`);
  }
  for (const [look, d] of [...paths].sort(([a], [b]) => (a < b ? -1 : 1))) {
    const color = look.slice(1);
    if (look[0] === '1')
      p.path(d, {...line, fill: 'none', stroke: color, 'stroke-width': 9});
    else
      p.path(d, {fill: color || '#2a1420'});
  }
}

// Banners on a wall, in folds.
export function banners(p, rnd, places, cloth) {
  for (const [x, y] of places) {
    const color = rnd.pick(cloth);
    const hang = (from, to, low) =>
        `M${x + from} ${y}L${x + from} ${y + low(from)}L${x + to} ${y + low(to)}V${y}z`;
    const low = (at) => 84 - Math.abs(at) * 0.64;
    solid(p, `M${x - 34} ${y}h68v64l-34 22l-34 -22z`, color, 6);
    p.path(hang(-34, -27, low) + hang(-9, 5, low) + hang(22, 27, low), {fill: darker(color, 0.16)});
    p.path(hang(-22, -12, low) + hang(8, 15, low), {fill: lighter(color, 0.2)});
    const star = Array.from({length: 10}, (_, i) => {
      const [a, r] = [i * Math.PI / 5, i % 2 ? 8 : 19];
      return `${round(x + Math.sin(a) * r)} ${round(y + 38 - Math.cos(a) * r)}`;
    });
    solid(p, `M${star.join('L')}z`, gold[0], 5);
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
