// How the yard of a clan is laid out, in world units; see town.mjs. Players arrive near (1, -7.5).
import {town} from './town.mjs';
import {Terrain} from './terrain.mjs';

export const plan = [
  ['clan_hall', -6.4, -1.6, 6.2, 1],
  ['altar', 6.4, -1.6, 4, 1.4],
  ['npc_clan', 0, -2.8, 0.7, 0.3],
  ['teleport_2', 0, -12, 0, 0],
  ['lamp', -2.2, -1.8, 0.3, 0.2],
  ['lamp', 2.2, -1.8, 0.3, 0.2],
  ['lamp', -3.4, -11, 0.3, 0.2],
  ['lamp', 3.4, -11, 0.3, 0.2],
  ['bench', -7.6, -6, 1.8, 0.3],
  ['bench', 7.6, -6, 1.8, 0.3],
  ['flower_bed', -7.4, -9.6, 2.2, 0.5],
  ['flower_bed', 7.4, -9.6, 2.2, 0.5],
  ['tree_cherry', -10.6, -4.6, 0.5, 0.4],
  ['tree_cherry', 10.6, -4.6, 0.5, 0.4],
  ['tree_oak', -11, -1.2, 0.5, 0.4],
  ['tree_pine', 11, -1, 0.5, 0.4],
  ['tree_cherry', -15.4, -8.4, 0.5, 0.4],
  ['tree_oak', 15.4, -8.4, 0.5, 0.4],
  ['tree_pine', -14.8, -2.4, 0.5, 0.4],
  ['tree_apple', 14.8, -2.4, 0.5, 0.4],
  ['rocks', -13.2, -5.6, 1.4, 0.4],
  ['rocks', 13.2, -11.4, 1.4, 0.4],
  ['tree_autumn', -10.8, -12, 0.5, 0.4],
  ['tree_apple', 10.8, -12, 0.5, 0.4],
  ['bush_flowers', -5.6, -12.6, 1.2, 0.4],
  ['bush', 5.6, -12.6, 1.2, 0.4],
];

export const yard = new Terrain({
  left: -20,
  top: 3,
  width: 40,
  height: 18,
  columns: 8,
  rows: 4,
  roads: [
    [[-9.6, -2.6], [-3, -2.9], [0, -3.2], [3, -2.9], [9.6, -2.6]],
    [[0, -3.2], [0, -7.5], [0, -13]],
  ],
  square: {at: [0, -7.2], radius: 3.4},
  colors: town.colors,
});
