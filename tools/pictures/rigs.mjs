// Skeletons of the people, pets and monsters that the table has: which rig, with which pictures.
import {animal, asleep} from './animals.mjs';
import {rig as beingRig, sheet} from './beings.mjs';
import {gods} from './gods.mjs';
import {monsters} from './monsters.mjs';

export const pets = {
  1: {
    color: '#f0b060',
    belly: '#fff0d8',
    eyes: '#7a4a24',
    ears: 'floppy',
    ear: '#c07a3a',
    tail: 'curl'
  },
  2: {
    color: '#f58a35',
    belly: '#fff4e4',
    eyes: '#4a9a3a',
    ears: 'pointed',
    inner: '#5a2a1a',
    tail: 'bushy',
    foot: '#5a2a1a'
  },
  3: {
    color: '#fbeef2',
    belly: '#ffffff',
    eyes: '#e0508a',
    ears: 'long',
    inner: '#f8a8b8',
    tail: 'puff'
  },
  4: {
    color: '#f8f6f4',
    belly: '#ffffff',
    eyes: '#5a4a3a',
    ears: 'round',
    ear: '#2a2430',
    inner: '#4a4250',
    mark: ['patches', '#2a2430'],
    foot: '#2a2430',
    tail: 'puff'
  },
  5: {
    color: '#b07a48',
    belly: '#ffe9b8',
    eyes: '#f0a02a',
    ears: 'pointed',
    inner: '#8a5a30',
    beak: '#f0a02a',
    foot: '#f0a02a'
  },
  6: {color: '#3a4a6a', belly: '#ffffff', eyes: '#3f8ad8', beak: '#f5a02a', foot: '#f5a02a'},
  7: {
    color: '#b0703a',
    belly: '#ffe0c0',
    eyes: '#6a3a1a',
    ears: 'round',
    inner: '#ffe0c0',
    mark: ['face', '#ffe0c0'],
    tail: 'curl'
  },
  8: {
    color: '#8fd05a',
    belly: '#f0f0a8',
    eyes: '#3a6a2a',
    tail: 'puff',
    back: ['shell', '#3a9a3a']
  },
  9: {
    color: '#ff9a2e',
    belly: '#fff0d8',
    eyes: '#4a9a3a',
    ears: 'round',
    inner: '#fff0d8',
    mark: ['stripes', '#5a2a1a'],
    tail: 'curl'
  },
  10: {
    color: '#8a90a0',
    belly: '#f4f4fa',
    eyes: '#3a4a6a',
    ears: 'round',
    inner: '#4a4e5e',
    mark: ['mask', '#3a3e4e'],
    tail: 'bushy'
  },
  11: {
    color: '#fff4fc',
    belly: '#ffffff',
    eyes: '#9a5ad8',
    ears: 'pointed',
    inner: '#ffc0dc',
    mark: ['horn', '#ffd23e'],
    tail: 'bushy',
    foot: '#b07af0'
  },
  12: {
    color: '#4fc08a',
    belly: '#fff0a0',
    eyes: '#e0704a',
    ears: 'pointed',
    inner: '#2a7a5a',
    ear: '#f08a4a',
    mark: ['crest', '#f08a4a'],
    tail: 'spiked',
    back: ['wings', '#2f9a70']
  },
};
const birds = new Set(['5', '6']);

// The gods, by their number as the world's bosses.
const bosses = {
  1: 21,
  2: 22,
  3: 23,
  4: 24
};

const rig = (use, pictures) => `<rig use="Rigs/${use}"` +
    Object.entries(pictures).map(([name, path]) => ` ${name}="${path}"`).join('') + '/>\n';
const idsOf = (table, folder) => Object.keys(table.find((one) => one.folder === folder).pictures);

const opponents = Object.entries({...monsters, ...gods});
const opponentPath = (id) => `_QVEX/_Pack/Monster/${id}/${id}`;

// The sheets of animals and of opponents.
export function* animals() {
  for (const [id, traits] of Object.entries(pets))
    yield [`_QVEX/_Pack/Pet/${id}/${id}_Pieces`, animal(traits)];
  for (const [id, being] of opponents) yield [`${opponentPath(id)}_Pieces`, sheet(being)];
  for (const [name, draw] of Object.entries(asleep)) yield [`Look/asleep_${name}`, draw(pets[4])];
}

export function* rigs(table) {
  for (const id of idsOf(table, '_QVEX/_Pack/Avatar/AvtHero')) {
    const path = `_QVEX/BaseHero/${id}/${id}`;
    yield [`${path}_SkeletonData`, rig('Hero', {
             sheet: `${path}_Pieces`,
             weapon: `${path}_Weapon`
           })];
  }
  yield ['Look/Person/guide_SkeletonData', rig('Hero', {
           sheet: 'Look/Person/guide_Pieces',
           weapon: '_QVEX/BaseHero/1/1_Weapon'
         })];
  for (const name of idsOf(table, 'Look/Townspeople')) {
    const path = `Look/Townspeople/${name}`;
    yield [`${path}_SkeletonData`, rig('Townsman', {whole: path, eyes: `${path}_Eyes`})];
  }
  for (const id in pets) {
    const path = `_QVEX/_Pack/Pet/${id}/${id}`;
    yield [`${path}_SkeletonData`, rig(birds.has(id) ? 'Bird' : 'Beast', {
             sheet: `${path}_Pieces`
           })];
  }
  for (const [id, being] of opponents)
    yield [`${opponentPath(id)}_SkeletonData`, beingRig(being, `${opponentPath(id)}_Pieces`)];
  for (const [number, id] of Object.entries(bosses))
    yield [`_QVEX/_Pack/Monster/Boss/${number}/${number}_SkeletonData`, `<rig use="${opponentPath(id)}_SkeletonData"/>\n`];
}
