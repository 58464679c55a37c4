// Trees, furniture and people of the town. The lower edge of each picture stands on the ground.
import {box, lantern, planks, solid} from './houses.mjs';
import {blob, circlePath, flower, foliage, groundShadow, line, pine, random, stone, trunk, tufts} from './nature.mjs';
import {paint} from './painted.mjs';
import {ink} from './palette.mjs';
import {darker, lighter, mix, Picture, round} from './svg.mjs';

export function picture(width, height, shadow = 0.42) {
  const p = new Picture(width, height);
  groundShadow(p, width / 2 + 6, height - 18, width * shadow, 18);
  return p;
}

export function tree(color, seed, fruit) {
  const rnd = random(seed);
  const p = picture(260, 320, 0.4);
  trunk(p, 130, 190, 304, 34);
  foliage(p, rnd, 130, 122, 116, 108, color, {heaps: 10, leaves: 46});
  for (let i = 0; fruit && i < 13; ++i) {
    const [a, r] = [rnd() * 2 * Math.PI, Math.sqrt(rnd())];
    const [x, y] = [130 + Math.cos(a) * 84 * r, 122 + Math.sin(a) * 76 * r];
    p.circle(x, y, 8.5, {
      fill: p.radial([lighter(fruit, 0.5), fruit], [0.35, 0.3, 0.7]),
      stroke: darker(fruit, 0.6),
      'stroke-width': 2.5
    });
  }
  return p;
}

function pineTree() {
  const p = picture(200, 320, 0.4);
  pine(p, 100, 304, 180, 270, '#3f9a5a');
  return p;
}

export function palm(color) {
  const p = picture(260, 320, 0.34);
  trunk(p, 130, 100, 304, 24, '#b08050');
  for (let y = 124; y < 290; y += 22)
    p.path(`M119 ${y}q11 7 22 0`, {...line, fill: 'none', stroke: '#6a4226', 'stroke-width': 3.5});
  for (const [x, y] of [[-92, 34], [92, 34], [-112, -18], [112, -18], [-66, -68], [66, -68]]) {
    const [ex, ey] = [130 + x, 100 + y], [mx, my] = [130 + x * 0.55, 56 + y * 0.5];
    solid(
        p, `M130 104Q${round(mx)} ${round(my)} ${ex} ${ey}Q${round(mx)} ${round(my + 40)} 130 104Z`,
        p.linear([lighter(color, 0.3), color, darker(color, 0.25)]), 7);
    p.path(
        `M130 104Q${round(mx)} ${round(my + 18)} ${ex} ${ey}`,
        {...line, fill: 'none', stroke: lighter(color, 0.5), 'stroke-width': 2.5});
  }
  return p;
}

function bush(color, petals) {
  const rnd = random(17);
  const p = picture(150, 110, 0.46);
  foliage(p, rnd, 75, 60, 62, 40, color, {heaps: 8, leaves: 20});
  if (petals)
    for (let i = 0; i < 8; ++i) flower(p, 30 + rnd() * 90, 34 + rnd() * 48, 5.5, petals);
  return p;
}

function flowerBed() {
  const rnd = random(23);
  const p = picture(240, 110, 0.48);
  solid(p, box(14, 40, 212, 54, 22), p.linear(['#9a6a40', '#6a4226']));
  const colors = ['#ff7a9a', '#ffd84a', '#ffffff', '#b88af8', '#ff8a4a'];
  p.path(
      tufts(rnd, Array.from({length: 34}, () => [28 + rnd() * 184, 58 + rnd() * 26]), 20),
      {fill: '#4fa02e'});
  for (let i = 0; i < 17; ++i)
    flower(p, 30 + i * 11.2, 42 + (i % 3) * 14 + rnd() * 5, 8, colors[i % 5]);
  for (let i = 0; i < 9; ++i) stone(p, rnd, 26 + i * 23.5, 94, 14, 9, '#c8c0b8');
  return p;
}

export function rocks(color = '#a8a49c', grass = '#5aa032') {
  const rnd = random(29);
  const p = picture(170, 110, 0.46);
  stone(p, rnd, 104, 58, 48, 40, color);
  stone(p, rnd, 46, 74, 32, 24, lighter(color, 0.15));
  p.path(tufts(rnd, [[20, 100], [82, 102], [140, 98], [154, 102]], 18), {fill: grass});
  return p;
}

function lamp() {
  const p = picture(110, 240, 0.3);
  solid(p, box(49, 66, 12, 158, 4), p.linear(['#8a92a4', '#4a5064'], [0, 0, 1, 0]));
  solid(p, box(36, 212, 38, 14, 5), '#5a6074', 6);
  p.path('M55 74C55 46 84 40 84 62', {...line, fill: 'none', stroke: ink, 'stroke-width': 11});
  p.path(
      'M55 74C55 46 84 40 84 62', {...line, fill: 'none', stroke: '#6a7084', 'stroke-width': 5.5});
  lantern(p, 84, 78);
  return p;
}

function fountain() {
  const p = picture(380, 340, 0.48);
  const basin = (y, rx, ry, height) => {
    solid(
        p, `M${190 - rx} ${y}v${height}a${rx} ${ry} 0 0 0 ${2 * rx} 0v${- height}z`,
        p.linear(['#e8e2d8', '#b0a898', '#8a8276'], [0, 0, 1, 0]), 9);
    p.path(
        circlePath(190, y, rx, ry),
        {fill: p.linear(['#fffaf0', '#cfc6b8']), stroke: ink, 'stroke-width': 4});
    p.path(
        circlePath(190, y, rx - 18, ry - 9),
        {fill: p.linear(['#3f95e0', '#8ae0ff']), stroke: ink, 'stroke-width': 3.5});
    p.path(
        circlePath(190, y + ry * 0.2, rx * 0.6, ry * 0.4),
        {fill: 'none', stroke: '#ffffff', 'stroke-width': 3, 'stroke-opacity': 0.7});
  };
  basin(226, 172, 50, 42);
  solid(
      p, 'M166 222L174 120H206L214 222Q190 234 166 222Z',
      p.linear(['#f0eae0', '#a8a094'], [0, 0, 1, 0]));
  basin(122, 84, 24, 18);
  // Where each begins and how it falls, as in a path, and which part the flower hides.
  const streams = [-1, 1].flatMap((side) => [
    {from: [190 + side * 70, 128], fall: [side * 26, 20, side * 28, 92], hidden: 0},
    {from: [190 + side * 44, 132], fall: [side * 26, 20, side * 28, 92], hidden: 0},
    {from: [190, 40], fall: [side * 34, -6, side * 42, 74], hidden: 0.55},
  ]);
  for (const {from, fall} of streams)
    p.path(
        `M${from.join(' ')}q${fall.join(' ')}`,
        {...line, fill: 'none', stroke: '#c8f2ff', 'stroke-width': 8, 'stroke-opacity': 0.85});
  p.alive({x: 190, y: 226, streams});
  solid(p, 'M180 116L184 56H196L200 116Z', p.linear(['#f0eae0', '#a8a094']), 7);
  paint(p, 'lotus #ffb0d0 #ffe8f0', {x: 190, y: 42, size: 78});
  return p;
}

function well() {
  const rnd = random(37);
  const p = picture(180, 220, 0.46);
  solid(p, 'M26 130v52a64 20 0 0 0 128 0v-52z', p.linear(['#d0c8c0', '#8a827a'], [0, 0, 1, 0]));
  for (let i = 0; i < 12; ++i)
    p.path(
        box(32 + (i % 6) * 20, 146 + Math.floor(i / 6) * 20, 17, 14, 4),
        {fill: '#e0d8d0', 'fill-opacity': 0.55 + rnd() * 0.3});
  p.path(circlePath(90, 130, 64, 20), {fill: '#e0d8d0', stroke: ink, 'stroke-width': 4});
  p.path(
      circlePath(90, 130, 50, 14),
      {fill: p.linear(['#1a3a5a', '#3f8ac8']), stroke: ink, 'stroke-width': 3});
  for (const x of [34, 146]) solid(p, box(x - 6, 56, 12, 78, 3), '#a86a38', 6);
  solid(p, 'M12 66L90 16L168 66L158 78H22Z', p.linear(['#f0704a', '#b03a28']));
  p.path('M90 76v40', {stroke: '#e8d0a0', 'stroke-width': 4});
  paint(p, 'full-wood-bucket-handle #c08850 #5ab0e8', {x: 90, y: 116, size: 44});
  return p;
}

function barrels() {
  const p = picture(170, 150, 0.46);
  paint(p, 'barrel #b87840 #8a5428', {x: 56, y: 78, size: 104});
  paint(p, 'wooden-crate #d09858 #8a5a2c', {x: 118, y: 94, size: 86});
  return p;
}

function bench() {
  const p = picture(200, 110, 0.46);
  for (const x of [34, 166]) solid(p, box(x - 6, 30, 12, 66, 3), '#5a6074', 6);
  planks(p, 16, 24, 168, 26, '#c88a50', 1);
  planks(p, 10, 58, 180, 18, '#d89a60', 1);
  return p;
}

function signPost() {
  const p = picture(170, 200, 0.36);
  solid(p, box(78, 34, 14, 152, 4), p.linear(['#c08a50', '#8a5628'], [0, 0, 1, 0]));
  solid(p, 'M34 44H132L154 61L132 78H34Z', p.linear(['#f0c080', '#b87c44']));
  solid(p, 'M138 90H46L24 107L46 124H138Z', p.linear(['#f0c080', '#b87c44']));
  p.path('M48 61h66M62 107h60', {...line, stroke: '#7a4a20', 'stroke-width': 5});
  return p;
}

function teleport(color) {
  const p = new Picture(240, 200);
  groundShadow(p, 124, 150, 116, 44);
  solid(p, 'M12 128v14a108 44 0 0 0 216 0v-14z', darker('#a09cb4', 0.35));
  p.path(
      circlePath(120, 128, 108, 44),
      {fill: p.linear(['#e4e0f0', '#a8a4bc']), stroke: ink, 'stroke-width': 4});
  p.path(circlePath(120, 128, 84, 33), {
    fill: p.radial([lighter(color, 0.85), color, darker(color, 0.35)]),
    stroke: ink,
    'stroke-width': 3.5
  });
  for (const [r, opacity] of [[64, 0.8], [40, 0.95]])
    p.path(
        circlePath(120, 128, r, r * 0.39),
        {fill: 'none', stroke: '#ffffff', 'stroke-width': 4.5, 'stroke-opacity': opacity});
  p.path(
      'M44 124L62 6H178L196 124A76 29 0 0 1 44 124Z',
      {fill: p.linear([[lighter(color, 0.6), 0], [color, 0.55]])});
  for (const [x, y, r] of [[80, 70, 5], [152, 46, 6], [120, 84, 4], [168, 92, 4], [98, 32, 4]])
    p.circle(x, y, r, {fill: '#ffffff', 'fill-opacity': 0.9});
  return p;
}

// Lies before a door.
function doorLight() {
  const p = new Picture(340, 140);
  p.path(
      circlePath(170, 70, 164, 64),
      {fill: p.radial({0: ['#fff3b0', 0], 0.7: ['#fff3b0', 0.12], 1: ['#ffd24a', 0.5]})});
  for (const [width, color] of [[11, '#ff9a2a'], [6, '#fff6c8']])
    p.path(circlePath(170, 70, 156, 58), {fill: 'none', stroke: color, 'stroke-width': width});
  return p;
}

// A pool with its shore: `water` from the far side to the near one, `bank` and `edge` around it.
export function pool(water, bank, edge) {
  const rnd = random(43);
  const p = new Picture(720, 420);
  const shore = blob(rnd, 360, 210, 320, 172, 0.1, 11);
  p.path(shore, {...line, fill: bank, stroke: edge, 'stroke-width': 34});
  p.path(shore, {...line, fill: 'none', stroke: lighter(bank, 0.45), 'stroke-width': 22});
  p.path(shore, {fill: p.linear(water), stroke: darker(water[0], 0.25), 'stroke-width': 5});
  let waves = '';
  for (let i = 0; i < 26; ++i)
    waves += `M${(120 + rnd() * 460).toFixed(0)} ${(90 + rnd() * 240).toFixed(0)}q14 -8 28 0t28 0`;
  p.path(
      waves, {...line, fill: 'none', stroke: '#ffffff', 'stroke-width': 4, 'stroke-opacity': 0.6});
  for (let i = 0; i < 16; ++i) {
    const a = rnd() * 2 * Math.PI;
    const [x, y] = [360 + Math.cos(a) * 322, 210 + Math.sin(a) * 174];
    stone(p, rnd, x, y, 16 + rnd() * 14, 11 + rnd() * 8, mix(bank, '#b8b4ac', 0.7));
  }
  return p;
}

function pond() {
  const p = pool(['#3a9ae0', '#5ac0f0', '#8ae4f8'], '#c8a468', '#6a8a3a');
  for (const [x, y] of [[190, 240], [236, 284], [470, 130], [528, 168], [420, 310]]) {
    p.path(
        `M${x} ${y}l30 -8a32 16 0 1 1 -8 -10z`,
        {...line, fill: p.linear(['#8ad04a', '#4a9a32']), stroke: '#2a6a24', 'stroke-width': 3.5});
  }
  paint(p, 'lotus #ff9ac8 #ffe0f0', {x: 222, y: 250, size: 54});
  paint(p, 'lotus #ffd0e4 #ffffff', {x: 502, y: 142, size: 50});
  return p;
}

export const props = {
  tree_oak: () => tree('#6ab83a', 3),
  tree_apple: () => tree('#5aa83a', 4, '#f0483a'),
  tree_cherry: () => tree('#f79ac0', 5).alive({rig: 'Petals', x: 130, y: 304}),
  tree_autumn: () => tree('#f2a03a', 6),
  tree_pine: pineTree,
  bush: () => bush('#5fae3a'),
  bush_flowers: () => bush('#5aa83e', '#ff8ab4'),
  flower_bed: flowerBed,
  rocks: () => rocks(),
  lamp,
  fountain,
  well,
  barrels,
  bench,
  sign_post: signPost,
  pond,
  teleport_1: () => teleport('#3f95f0'),
  teleport_2: () => teleport('#f0503a'),
  teleport_3: () => teleport('#4ac04a'),
  door_light: doorLight,
};
