// Run by CTest with the folder of the drawn pictures in ASSETS.
import assert from 'node:assert/strict';
import {existsSync, readFileSync} from 'node:fs';
import test from 'node:test';

import {edges} from '../../tools/pictures/beings.mjs';
import {Picture} from '../../tools/pictures/svg.mjs';

const source = new URL('../../assets/', import.meta.url);
const read = (path) => readFileSync(new URL(path, source), 'utf8');
const isDrawn = (path) => existsSync(`${process.env.ASSETS}/${path}.svg`);
const pack = '_QVEX/_Pack';

test('every row of the data has its picture', () => {
  const pictures = {
    db_hero: (row) => `${pack}/Avatar/AvtHero/${row.heroId}`,
    db_item: (row) => `${pack}/ItemConsumable/${row.id}`,
    db_item_equipment: (row) => `${pack}/ItemEquipment/${row.id}`,
    db_weapon: (row) => `${pack}/Weapon/${row.id}`,
    db_piece: (row) => `${pack}/ItemShard/${row.type}_${row.id}`,
    db_pet: (row) => `${pack}/PetHead/${row.id}`,
    db_enemy: (row) => `${pack}/MonsterHead/${row.id}`,
    db_seed: (row) => `${pack}/ItemSeed/${row.id}`,
    db_item_farm: (row) => `${pack}/ItemAgricultual/${row.id}`,
    db_item_farm_tool: (row) => `${pack}/ItemTools/${row.id}`,
    db_item_food: (row) => `${pack}/ItemFoods/${row.id}`,
    db_avatar: (row) =>
        `${pack}/Avatar/${['AvtHero', 'Special', 'Frame'][row.type ?? 0]}/${row.id}`,
    db_dame_skin: (row) => `${pack}/IconDameSkin/${row.id}`,
    db_chat_frame: (row) => `${pack}/ItemChat/chat_icon_${row.id}`,
    db_effect_trial: (row) => `${pack}/ItemTrail/trail_icon_${row.id}`,
    db_point_info: (row) => `${pack}/SpriteAtlasPack/atlas_IconStats/${row.icon ?? 0}`,
  };
  const missing = Object.entries(pictures).flatMap(([table, path]) => {
    const paths = JSON.parse(read(`data/${table}.json`)).map(path);
    assert.ok(paths.length > 0, table);
    return paths.filter((one) => !isDrawn(one));
  });
  assert.deepEqual(missing, []);
});

test('every style has its picture', () => {
  const sprites = [...read('styles.xml').matchAll(/sprite="([^"]+)"/g)].map(([, path]) => path);
  assert.ok(sprites.length > 0);
  assert.deepEqual(sprites.filter((one) => !isDrawn(one)), []);
});

test('a picture knows its edges', () => {
  const p = new Picture(0, 0);
  p.group('translate(10 20) rotate(90) scale(2)', () => p.circle(5, 0, 3, {'stroke-width': 2}));
  assert.deepEqual(edges(p).map(Math.round), [2, 22, 18, 38]);
  // What is cut off at a shape doesn't count, nor do the points that pull a curve.
  p.within('M0 0H9V9Z', () => p.rect(-99, -99, 500, 500));
  p.path('M0 30Q20 50 40 30Z');
  assert.deepEqual(edges(p).map(Math.round), [0, 22, 40, 40]);
});
