// What skeletons show beside figures: shadows, frames, flames and the chest. White ones take the
// colour that an animation gives them.
import {line} from './nature.mjs';
import {gold} from './palette.mjs';
import {solid} from './portraits.mjs';
import {darker, lighter, Picture} from './svg.mjs';

const white = '#ffffff';

function shadow() {
  const p = new Picture(128, 40);
  p.ellipse(
      64, 20, 62, 18,
      {fill: p.radial({0: ['#1a1030', 0.5], 0.6: ['#1a1030', 0.32], 1: ['#1a1030', 0]})});
  return p;
}
// Round an item's cell.
function frame() {
  const p = new Picture(120, 120);
  for (const [width, opacity] of [[16, 0.16], [11, 0.28], [6, 0.6], [2.5, 1]])
    p.rect(
        10, 10, 100, 100, 16,
        {fill: 'none', stroke: white, 'stroke-opacity': opacity, 'stroke-width': width});
  return p;
}
function ring() {
  const p = new Picture(160, 60);
  for (const [width, opacity] of [[12, 0.2], [6, 0.5], [2.5, 1]])
    p.ellipse(
        80, 30, 70, 22,
        {fill: 'none', stroke: white, 'stroke-opacity': opacity, 'stroke-width': width});
  return p;
}
function flame() {
  const p = new Picture(64, 128);
  p.path(
      'M32 4C38 34 60 52 60 86C60 110 48 124 32 124C16 124 4 110 4 86C4 52 26 34 32 4Z',
      {fill: p.linear({0: [white, 0], 0.6: [white, 0.45], 1: [white, 0.1]})});
  return p;
}
function question() {
  const p = new Picture(110, 150);
  const hook = 'M26 46C26 12 84 12 84 46C84 70 56 68 56 96';
  for (const [color, width] of [[darker('#f08a2a', 0.6), 40], ['#ffd23e', 28]])
    p.path(hook, {...line, fill: 'none', stroke: color, 'stroke-width': width});
  p.path('M30 42C32 22 62 18 74 32', {...line, fill: 'none', stroke: '#fff6c8', 'stroke-width': 7});
  solid(p, 'M56 116A13 13 0 1 0 56 142A13 13 0 1 0 56 116Z', '#ffd23e', 6);
  return p;
}

function bolt() {
  const p = new Picture(60, 60);
  solid(p, 'M34 4L12 34H26L18 56L48 24H32L42 4Z', '#c88aff', 5);
  return p;
}
function foam() {
  const p = new Picture(60, 60);
  p.circle(30, 30, 25, {
    fill: p.radial({0: ['#ffffff', 0.15], 0.7: ['#a8e4ff', 0.35], 1: ['#5ab8f8', 0.85]}),
    stroke: '#2a78c0',
    'stroke-width': 3
  });
  p.ellipse(22, 20, 7, 5, {fill: white});
  return p;
}

const wood = '#b8743a';
const metal = (p) => p.linear([gold[0], gold[1], gold[2]]);
const edge = {
  ...line,
  stroke: darker(wood, 0.62),
  'stroke-width': 5
};

// From above: the box (176 x 108), the closed lid (184 x 76), the open lid from inside (184 x 72),
// and what lies in the box (150 x 60).
function chestBox(p) {
  p.path(
      'M10 8H166L160 96Q160 102 152 102H24Q16 102 16 96Z',
      {...edge, fill: p.linear([wood, darker(wood, 0.3)])});
  for (const y of [36, 66])
    p.path(`M13 ${y}H163`, {...line, stroke: darker(wood, 0.4), 'stroke-width': 3});
  for (const x of [20, 132])
    p.path(`M${x} 8H${x + 24}V102H${x}Z`, {...edge, 'stroke-width': 3.5, fill: metal(p)});
  p.rect(70, 2, 36, 42, 8, {...edge, 'stroke-width': 3.5, fill: metal(p)});
  p.circle(88, 18, 5.5, {fill: '#4a2412'});
  p.path('M88 18V31', {...line, stroke: '#4a2412', 'stroke-width': 5});
}
function closedLid(p) {
  p.path(
      'M8 178V160C8 128 30 114 60 114H124C154 114 176 128 176 160V178Z',
      {...edge, fill: p.linear([lighter(wood, 0.3), wood])});
  p.path('M12 152H172', {...line, stroke: darker(wood, 0.4), 'stroke-width': 3});
  for (const x of [24, 136])
    p.path(
        `M${x} 178V${x < 90 ? 128 : 120}L${x + 24} ${x < 90 ? 120 : 128}V178Z`,
        {...edge, 'stroke-width': 3.5, fill: metal(p)});
  p.path('M8 170H176V180H8Z', {...edge, 'stroke-width': 3.5, fill: metal(p)});
}
function openLid(p) {
  p.path(
      'M8 252L14 214C18 196 34 190 60 190H124C150 190 166 196 170 214L176 252Z',
      {...edge, fill: p.linear(['#7a2a3a', '#c84a5a'])});
  p.path(
      'M8 252L14 214C18 196 34 190 60 190H124C150 190 166 196 170 214L176 252',
      {...line, fill: 'none', stroke: gold[1], 'stroke-width': 4});
}
function riches(p) {
  for (const [y, from, to] of [[284, 46, 108], [294, 28, 126], [304, 16, 138]]) {
    for (let x = from; x <= to; x += 15.4) {
      p.ellipse(x, y, 12, 8, {fill: metal(p), stroke: '#8a5410', 'stroke-width': 2.4});
      p.ellipse(x, y - 0.5, 6.5, 3.8, {fill: 'none', stroke: gold[0], 'stroke-width': 1.8});
    }
  }
  solid(p, 'M62 270L72 260L84 270L72 286Z', '#e0405a', 2.4);
  solid(p, 'M106 280L114 272L123 280L114 292Z', '#3f95f0', 2.2);
}

function chestSheet() {
  const p = new Picture(192, 320);
  for (const part of [chestBox, closedLid, openLid, riches]) part(p);
  return p;
}
// Open and full, in 184 x 186.
export function openChest(p) {
  p.group('translate(0 -182)', openLid);
  p.group('translate(17 -217)', riches);
  p.group('translate(4 74)', chestBox);
}

export const effects = () => Object.entries({
  Shadow: shadow(),
  Frame: frame(),
  Ring: ring(),
  Flame: flame(),
  Question: question(),
  Bolt: bolt(),
  Foam: foam(),
  Chest: chestSheet(),
});
