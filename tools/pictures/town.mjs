// How the home town is laid out, in world units. Players arrive near (0, -20).
import {Terrain} from './terrain.mjs';

// What stands where: the picture, the middle of its lower edge, and its footprint (width, depth
// behind that edge), which nobody walks through. Doors face down. The pond and the teleports lie
// flat, below everybody's feet.
export const plan = [
  ['tower', -16.6, -14, 1.9, 0.8],
  ['altar', -11.2, -13.9, 4, 1.4],
  ['clan_hall', 0, -13.9, 6.2, 1],
  ['arena', 9, -14, 5.5, 1],
  ['campaign_gate', 15.6, -14, 4.4, 0.8],
  ['smithy', -15.6, -20.4, 4.3, 1],
  ['armory', -9.3, -20.4, 3.8, 1],
  ['market', 9.3, -20.4, 5, 1],
  ['lottery', 15.6, -20.4, 3.2, 1],
  ['farm_gate', -15.5, -27.8, 5, 0.8],
  ['pet_hut', -9, -27.8, 3, 1],
  ['lucky_wheel', 5, -27.6, 2.6, 0.7],
  ['shrine_water', 8.6, -27.8, 2.7, 0.8],
  ['shrine_earth', 11.5, -27.8, 2.7, 0.8],
  ['shrine_fire', 14.4, -27.8, 2.7, 0.8],
  ['shrine_metal', 17.3, -27.8, 2.7, 0.8],
  ['house_red', -6, -14.2, 2.7, 0.9],
  ['house_green', 4.9, -14.2, 2.7, 0.9],
  ['fountain', 0, -18.9, 3.5, 1.2],
  ['notice_board', -5.6, -18.8, 2.2, 0.4],
  ['pond', -3.1, -29.6, 6.6, 3.6],
  ['npc_smithy_weapon', -13.2, -20.9, 0.7, 0.3],
  ['npc_smithy_equipment', -6.7, -20.8, 0.7, 0.3],
  ['npc_clan', 3, -15, 0.7, 0.3],
  ['npc_farm', -12.3, -28.3, 0.7, 0.3],
  ['npc_merchant', 6.3, -20.9, 0.7, 0.3],
  ['teleport_3', -18, -24.2, 0, 0],
  ['teleport_1', 18, -24.2, 0, 0],
  ['tree_cherry', -5.6, -23.9, 0.5, 0.4],
  ['tree_cherry', 5.8, -23.9, 0.5, 0.4],
  ['tree_oak', -14.1, -14.2, 0.5, 0.4],
  ['tree_oak', 12.6, -14.4, 0.5, 0.4],
  ['tree_pine', -18.2, -15.4, 0.5, 0.4],
  ['tree_pine', 18.3, -15.2, 0.5, 0.4],
  ['tree_apple', -12.3, -20.1, 0.5, 0.4],
  ['tree_autumn', 13, -20.1, 0.5, 0.4],
  ['tree_apple', -6.3, -28.4, 0.5, 0.4],
  ['tree_pine', -18.4, -28, 0.5, 0.4],
  ['lamp', -4.4, -20.5, 0.3, 0.2],
  ['lamp', 4.2, -20.5, 0.3, 0.2],
  ['lamp', -2.9, -23.6, 0.3, 0.2],
  ['lamp', 2.7, -23.6, 0.3, 0.2],
  ['bench', -3.4, -17.4, 1.8, 0.3],
  ['bench', 3.6, -17.4, 1.8, 0.3],
  ['flower_bed', -8.6, -22.8, 2.2, 0.5],
  ['flower_bed', 8.8, -22.8, 2.2, 0.5],
  ['flower_bed', -3.9, -14.9, 2.2, 0.5],
  ['well', -10, -24.4, 1.4, 0.6],
  ['barrels', 12.3, -21, 1.4, 0.4],
  ['sign_post', 0.3, -25, 0.4, 0.2],
  ['bush_flowers', -8, -16.2, 1.2, 0.4],
  ['bush_flowers', 7.2, -16.2, 1.2, 0.4],
  ['bush', 12.6, -23.8, 1.2, 0.4],
  ['bush', -15.4, -23.7, 1.2, 0.4],
  ['rocks', 15.4, -23.6, 1.4, 0.4],
];

// The features behind the doors. Of the others only the signs do something.
export const doors = {
  tower: 'TOWER',
  altar: 'SUMMON',
  arena: 'ARENA',
  campaign_gate: 'CAMPAIGN',
  market: 'SHOP',
  lottery: 'LOTTERY',
  pet_hut: 'PET_HUNT',
  lucky_wheel: 'LUCKY_SPIN',
  shrine_water: 'BOSS_THUY',
  shrine_earth: 'BOSS_THO',
  shrine_fire: 'BOSS_HOA',
  shrine_metal: 'BOSS_KIM',
  notice_board: 'BULLETIN_INFO',
};
export const signs = {
  clan_hall: 'GUILD',
  farm_gate: 'FARM',
  armory: 'SMITHY'
};

// Who taps a house without a door is served by its keeper, or led to a pad.
export const servedAt = {
  smithy: 'npc_smithy_weapon',
  armory: 'npc_smithy_equipment',
  clan_hall: 'teleport_1',
  farm_gate: 'teleport_3',
};

// Where the hints of the tutorial lead, and the scene's names for the place and its arrow.
export const hints = [
  ['campaign_gate', 'Campaign', 'TargetCampaign'],
  ['altar', 'Summon'],
  ['npc_smithy_weapon', 'UpWeapon'],
  ['npc_smithy_equipment', 'UpEquip'],
  ['shrine_metal', 'BossGod'],
  ['pet_hut', 'PetHunt'],
  ['market', 'Shop'],
  ['teleport_1', 'Guild'],
  ['lucky_wheel', 'LuckySpin'],
  ['lottery', 'Lottery'],
  ['arena', 'Arena'],
  ['tower', 'Tower'],
  ['teleport_3', 'Farm'],
  ['shrine_fire', 'BossHoa'],
  ['shrine_water', 'BossThuy'],
  ['shrine_earth', 'BossTho'],
  ['notice_board', 'Bulletin'],
  ['npc_smithy_equipment', 'Smithy'],
];

const roads = [
  [[-18.6, -21.9], [-9, -21.6], [0, -21.4], [9, -21.7], [18.6, -21.9]],
  [[-17.4, -15], [-9, -14.9], [0, -15.3], [9, -15], [17.4, -15]],
  [[0, -15.2], [0.2, -21], [1.8, -24.6], [1.9, -28.7]],
  [[-12.6, -15], [-12.2, -18], [-12.5, -21.8], [-12.2, -25], [-12.4, -28.7]],
  [[12.5, -15], [12.3, -18], [12.6, -21.8]],
  [[-17.4, -28.8], [-12, -28.6], [-7.6, -28.8]],
  [[1.8, -28.7], [9, -28.9], [18, -28.7]],
];

export const town = new Terrain({
  left: -20,
  top: -8,
  width: 40,
  height: 24,
  columns: 8,
  rows: 6,
  roads,
  square: {at: [0, -20.6], radius: 4.2},
  colors: {
    meadow: ['#86ca4e', '#a4dc62', '#6fb43c', '#98d458', '#5fa636'],
    grass: ['#4f952e', '#b4e878'],
    wood: ['#4f9a34', '#5fae3a', '#3f8a3c', '#68b444'],
    flowers: ['#ffffff', '#ffe04a', '#ff9ac0', '#b8a0ff'],
  },
});
