// What stands for a building: on the small maps, on the signs of doors, on buttons that lead there.
import {box, solid} from './houses.mjs';
import {paint} from './painted.mjs';
import {Picture} from './svg.mjs';

export const emblems = {
  tower: 'white-tower #b8a8e0 #8a4ad0',
  altar: 'floating-crystal #7fd8ff #3a8ae0',
  clan_hall: 'castle #d8d0c4 #e0584a',
  arena: 'coliseum #f0d8a8 #a86a3a',
  campaign_gate: 'magic-gate #d85a4a #ffe08a',
  smithy: 'anvil #9ab0c8',
  armory: 'chest-armor #a8b8cc #5a6a80',
  market: 'shop #f0a03a #fff0d8',
  lottery: 'ticket #f0503a #fff4dc',
  farm_gate: 'barn #e0504a #fff0d0',
  pet_hut: 'paw #f0b080 #a8643a',
  lucky_wheel: 'cartwheel #f0a03a #fff0d0',
  shrine_water: 'god-22',
  shrine_earth: 'god-24',
  shrine_fire: 'god-23',
  shrine_metal: 'god-21',
  notice_board: 'scroll-unfurled #f0d8a0 #c09a60',
  tent_red: 'camping-tent #d8503a #ffe0c0',
  tent_blue: 'camping-tent #3f7fc8 #d8f0ff',
  campfire: 'campfire #ff9a2a #ffe880',
};

// By the number of the feature that is to be found there.
const places = {
  1: emblems.campaign_gate,
  2: emblems.altar,
  4: emblems.market,
  6: emblems.clan_hall,
  12: emblems.lucky_wheel,
  13: emblems.lottery,
  14: emblems.tower,
  15: emblems.arena,
  110: emblems.altar,
  111: emblems.clan_hall,
  112: emblems.shrine_water,
  113: emblems.shrine_earth,
  114: emblems.shrine_fire,
  115: emblems.shrine_metal,
  200: emblems.farm_gate,
  500: emblems.notice_board,
  600: emblems.pet_hut,
  1000: emblems.armory,
  1001: emblems.clan_hall,
  1002: emblems.altar,
  1003: 'wizard-face #f0c8a0 #4a5ab0',
};

function sign(emblem) {
  const p = new Picture(110, 116);
  p.path('M30 22V4M80 22V4', {stroke: '#4a2a18', 'stroke-width': 6});
  solid(p, box(6, 18, 98, 92, 18), p.linear(['#e8b878', '#c08848', '#8a5a2c']), 7);
  p.rect(17, 29, 76, 70, 12, {fill: '#fff0cc', stroke: '#7a4a24', 'stroke-width': 3});
  paint(p, emblem, {x: 55, y: 62, size: 60});
  return p;
}

export const signs = () =>
    Object.entries(places).map(([number, emblem]) => [`sign_${number}`, sign(emblem)]);
