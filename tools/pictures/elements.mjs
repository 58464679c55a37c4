// The wheel of the five elements: after a fifth of a turn it looks alike.
import {medallion} from './ornament.mjs';
import {paint} from './painted.mjs';
import {elements, gold, ink} from './palette.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// Icons of the elements, for `paint`.
export const signs = [
  'broadsword #fff6e0 #e0e6f0', 'linden-leaf #fff6e0 #e0ffc0', 'water-drop #fff6e0 #e0f4ff',
  'flame #fff6e0 #ffe080', 'mountains #fff6e0 #8a5424'
];

// Each beats the next one: metal, wood, earth, water, fire.
const order = [0, 1, 4, 2, 3];

export function elementWheel() {
  const p = new Picture(420, 420);
  for (const [radius, color] of [[150, ink], [146, gold[1]], [136, ink]])
    p.circle(210, 210, radius, {fill: 'none', stroke: color, 'stroke-width': 5});
  p.circle(210, 210, 132, {fill: p.radial([['#fff6d0', 0.9], ['#8a6ae0', 0.35], ['#2f2b5e', 0.5]])});
  const star = signs.map((_, i) => {
    const angle = i * 4 * Math.PI / 5 - Math.PI / 2;
    return `${210 + 130 * Math.cos(angle)} ${210 + 130 * Math.sin(angle)}`;
  });
  for (const [color, width] of [[ink, 10], [gold[1], 5]])
    p.path(
        `M${star.join('L')}Z`,
        {fill: 'none', stroke: color, 'stroke-width': width, 'stroke-linejoin': 'round'});
  order.forEach((_, i) => p.group(`rotate(${i * 72 + 36} 210 210)`, () => {
    p.path(
        'M199 48 L225 64 L199 80Z',
        {fill: gold[1], stroke: ink, 'stroke-width': 5, 'stroke-linejoin': 'round'});
  }));
  order.forEach((element, i) => p.group(`rotate(${i * 72} 210 210)`, () => {
    const color = elements[element];
    const plate = medallion(88, [lighter(color, 0.55), color, darker(color, 0.45)]);
    p.add(plate, 'translate(160 10) scale(1.14)');
    paint(p, signs[element], {x: 210, y: 59, size: 54});
  }));
  return p;
}
