// The lands of the campaign: three grounds and what stands on them.
import {box, flag, solid} from './houses.mjs';
import {circlePath, line, trunk} from './nature.mjs';
import {paint} from './painted.mjs';
import {ink} from './palette.mjs';
import {picture, pool, rocks, tree} from './props.mjs';
import {darker, lighter} from './svg.mjs';
import {Terrain} from './terrain.mjs';

function tent(color) {
  const p = picture(380, 300, 0.48);
  const low = 280;
  solid(
      p, `M190 40L352 ${low - 6}Q190 ${low + 14} 28 ${low - 6}Z`,
      p.linear([lighter(color, 0.3), color, darker(color, 0.35)]), 11);
  p.path(
      `M190 44L96 ${low + 2}M190 44L284 ${low + 2}`,
      {...line, fill: 'none', stroke: lighter(color, 0.7), 'stroke-width': 13});
  solid(
      p, `M190 110C180 180 160 ${low - 40} 146 ${low + 4}H234C220 ${low - 40} 200 180 190 110Z`,
      p.linear(['#2a1424', '#5a3040']), 7);
  p.path(
      `M44 ${low - 22}L6 ${low + 4}M336 ${low - 22}L374 ${low + 4}`,
      {stroke: '#e8d0a0', 'stroke-width': 4});
  flag(p, 190, 50, 44, '#ffc93a');
  return p;
}

function campfire() {
  const p = picture(170, 170, 0.46);
  p.circle(85, 100, 82, {fill: p.radial([['#ffd060', 0.55], ['#ff9a2a', 0]])});
  paint(p, 'campfire #ff9a2a #ffe880 200,400#a0683a 330,400#8a5428', {x: 85, y: 86, size: 146});
  p.alive({rig: 'Smoke', x: 85, y: 30});
  return p;
}

function palisade() {
  const p = picture(300, 170, 0.5);
  for (let x = 18; x < 300; x += 33) {
    const top = 24 + (x % 2) * 10;
    solid(
        p, `M${x - 13} 152V${top + 24}L${x} ${top}L${x + 13} ${top + 24}V152Z`,
        p.linear(['#d8a068', '#b07840', '#7a4e28'], [0, 0, 1, 0]), 6);
  }
  for (const y of [76, 122]) solid(p, box(4, y, 292, 13, 5), '#8a5a30', 5);
  return p;
}

function supplies() {
  const p = picture(220, 170, 0.46);
  paint(p, 'wooden-crate #d09858 #8a5a2c', {x: 70, y: 96, size: 108});
  paint(p, 'barrel #b87840 #8a5428', {x: 154, y: 104, size: 98});
  paint(p, 'battle-gear #c8d4e4 #d0503a', {x: 108, y: 52, size: 84});
  return p;
}

function bareTree(color) {
  const p = picture(220, 300, 0.36);
  const branches =
      'M110 200L64 120L30 104M64 120L66 60L44 26M110 180L156 104L192 92M156 104L150 50L172 20M110 170V70L98 24M110 110L130 60';
  p.path(branches, {...line, fill: 'none', stroke: ink, 'stroke-width': 22});
  p.path(branches, {...line, fill: 'none', stroke: color, 'stroke-width': 13});
  trunk(p, 110, 150, 284, 34, color);
  return p;
}

function mushrooms() {
  const p = picture(190, 180, 0.44);
  for (const [x, y, s, color] of [
           [60, 104, 58, '#5ab0f0'], [122, 84, 78, '#f0604a'], [150, 140, 40, '#ffc93a']]) {
    solid(
        p,
        `M${x - s * 0.2} ${y}L${x - s * 0.26} ${y + s * 0.74}Q${x} ${y + s * 0.9} ${x + s * 0.26} ${
            y + s * 0.74}L${x + s * 0.2} ${y}Z`,
        p.linear(['#fff6e0', '#d8bc90'], [0, 0, 1, 0]), 6);
    solid(
        p,
        `M${x - s * 0.66} ${y + s * 0.08}C${x - s * 0.6} ${y - s * 0.8} ${x + s * 0.6} ${
            y - s * 0.8} ${x + s * 0.66} ${y + s * 0.08}Q${x} ${y + s * 0.3} ${x - s * 0.66} ${
            y + s * 0.08}Z`,
        p.radial([lighter(color, 0.5), color, darker(color, 0.3)], [0.4, 0.3, 0.8]), 7);
    p.path(
        [[-0.3, -0.2, 0.1], [0.1, -0.36, 0.12], [0.36, -0.1, 0.08]]
            .map(([dx, dy, r]) => circlePath(x + dx * s, y + dy * s, r * s))
            .join(''),
        {fill: '#fff8e8'});
  }
  return p;
}

export const wildProps = {
  tent_red: () => tent('#d8503a'),
  tent_blue: () => tent('#3f7fc8'),
  campfire,
  palisade,
  supplies,
  mushrooms,
  bare_tree: () => bareTree('#8a7a6a'),
  burnt_tree: () => bareTree('#5a4248'),
  glow_tree: () => tree('#3f9a8a', 33, '#d8ff8a'),
  marsh_tree: () => tree('#7a9a4a', 34),
  marsh_pool: () => pool(['#3a7a6a', '#5aa07a', '#8ac88a'], '#7a7a4a', '#4a6a3a'),
  lava_pool: () => pool(['#d83a1a', '#ff8a2a', '#ffe06a'], '#5a3a3a', '#3a2a30'),
  lava_rocks: () => rocks('#6a5058', '#a05a3a'),
};

const camp = [
  ['tent_red', -7, 3.2, 3.2, 0.8],
  ['tent_blue', 7, 3.2, 3.2, 0.8],
  ['supplies', -3.2, 4.4, 1.8, 0.5],
  ['supplies', 10.6, 1.2, 1.8, 0.5],
  ['campfire', 0, 2.6, 1, 0.4],
  ['palisade', -13.6, 6, 2.8, 0.3],
  ['palisade', -10.7, 6, 2.8, 0.3],
  ['palisade', 10.7, 6, 2.8, 0.3],
  ['palisade', 13.6, 6, 2.8, 0.3],
];

// Around the camp, the same places in every land. Fights take place from (-9, -10) to (9, 1.5):
// there, nothing stands in the way or in front.
const around = (big, small, flat, stones) =>
    [...camp,
     ...[[-16, 9.6], [-9, 10.4], [4, 10.2], [15.6, 9.2], [-14.2, -3.8], [17, 3.4], [-11.4, -12.6],
         [12.4, -12.4]]
         .map(([x, y]) => [big, x, y, 0.6, 0.4]),
     ...[[-5, 9], [10, 8.6], [-11.2, -3.4], [11, -9.8], [-5.2, -12.6], [-14.4, 7.6], [3.4, 7],
         [13.4, 3.2], [-16.6, -10.8], [7, -13]]
         .map(([x, y]) => [small, x, y, 0.8, 0.4]),
     ...[[-13.6, 0.8], [16.6, -9.6], [2.4, -12.6]].map(([x, y]) => [stones, x, y, 1.4, 0.4]),
     [flat, -13.4, -8.8, 6.4, 3.4],
     [flat, 13.6, -6.8, 6.4, 3.4],
];

const land = (colors) => new Terrain({
  left: -20,
  top: 15,
  width: 40,
  height: 30,
  columns: 8,
  rows: 8,
  roads: [
    [[-18, 0.4], [-8, -0.6], [0, 0], [8, 0.6], [18, -0.4]],
    [[0.4, 13], [-0.6, 6], [0, 0], [1, -6], [0, -13]],
  ],
  square: {at: [0, 0], radius: 3},
  colors,
});

// By the number of the world map.
export const lands = {
  1: {
    terrain: land({
      meadow: ['#5fae52', '#7ac86a', '#4a9a4a', '#6ab85a', '#3f8a4a'],
      grass: ['#357a3a', '#a0e88a'],
      wood: ['#2f7a4a', '#3f8a4a', '#2a6a4a', '#4a9a54'],
      flowers: ['#d8ffb0', '#8af0ff', '#ffffff', '#ffe86a'],
    }),
    plan: around('glow_tree', 'mushrooms', 'pond', 'rocks'),
  },
  2: {
    terrain: land({
      meadow: ['#8a9a5a', '#a0ac6a', '#74884e', '#98a868', '#6a7e50'],
      grass: ['#56683a', '#c8d48a'],
      wood: ['#5a7448', '#68804e', '#4e6a4a', '#748a52'],
      flowers: ['#e0d0ff', '#ffffff', '#c8e0a0'],
    }),
    plan: around('marsh_tree', 'bare_tree', 'marsh_pool', 'rocks'),
  },
  3: {
    terrain: land({
      meadow: ['#8a6258', '#a0746a', '#74504c', '#946a5a', '#6a4848'],
      grass: ['#5a3a3a', '#c88a6a'],
      wood: ['#7a4a44', '#8a5240', '#684048', '#9a5e44'],
      flowers: ['#ffb04a', '#ff7a3a'],
    }),
    plan: around('burnt_tree', 'burnt_tree', 'lava_pool', 'lava_rocks'),
  },
};
