// The monsters, by their number in the table of enemies.
import {beast} from './beast.mjs';
import {brutes} from './brutes.mjs';
import {deadwood} from './deadwood.mjs';
import {imp} from './imp.mjs';
import {skeletonKing} from './skeleton.mjs';
import {slime} from './slime.mjs';
import {spider} from './spider.mjs';
import {flame, wisp} from './spirits.mjs';
import {toad} from './toad.mjs';

export const monsters = {
  1: slime,
  2: imp,
  3: wisp,
  4: brutes.goblin,
  5: brutes.tusked,
  6: brutes.ogre,
  7: flame,
  8: brutes.golem,
  9: spider,
  10: brutes.mummy,
  11: deadwood,
  12: brutes.cyclops,
  13: skeletonKing,
  14: toad,
  15: brutes.buffalo,
  20: beast
};
