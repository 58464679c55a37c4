// The cloths of the clans' flags; the sign that lies on each is an icon.
import {gem} from './ornament.mjs';
import {gold, ink} from './palette.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// Lower edges, from the right end to the left one.
const cuts = ['L72 172L16 146', 'L128 170L72 142L16 170', 'C128 180 16 180 16 150', 'L128 162H16'];
const colors =
    ['#e0403a', '#3a7fe0', '#4aa83a', '#8a4ad8', '#f08a2a', '#2aa8a8', '#3a3a5a', '#e0609a'];

function cloth(color, cut) {
  const p = new Picture(144, 180);
  const shape = `M16 14H128V${cut.startsWith('L72') ? 146 : 150}${cut}Z`;
  const line = {'stroke-linejoin': 'round'};
  p.path(shape, {...line, fill: '#2a1008', 'fill-opacity': 0.3, transform: 'translate(0 5)'});
  p.path(shape, {...line, fill: ink, stroke: ink, 'stroke-width': 6});
  p.path(shape, {...line, fill: p.linear(gold), stroke: gold[1], 'stroke-width': 1});
  const folds = {
    0: darker(color, 0.25),
    0.2: lighter(color, 0.25),
    0.45: color,
    0.7: lighter(color, 0.15),
    1: darker(color, 0.35)
  };
  p.group('translate(72 82) scale(0.9 0.92) translate(-72 -82)', () => {
    p.path(shape, {...line, fill: p.linear(folds, [0, 0, 1, 0])});
  });
  p.rect(4, 4, 136, 15, 7, {fill: ink});
  p.rect(6.5, 6.5, 131, 10, 5, {fill: p.linear(gold)});
  for (const x of [10, 134]) gem(p, x, 11.5, 5, color);
  return p;
}

export function* flags() {
  for (const [i, color] of colors.entries())
    yield [`_QVEX/Clan/Images/ClanFlag/${i + 1}`, cloth(color, cuts[i % cuts.length])];
}
