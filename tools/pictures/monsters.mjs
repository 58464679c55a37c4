// The monsters, by their number in the table of enemies.
import {beast} from './beast.mjs';
import {imp} from './imp.mjs';
import {skeletonKing} from './skeleton.mjs';
import {slime} from './slime.mjs';

export const monsters = {
  1: slime,
  2: imp,
  13: skeletonKing,
  20: beast
};
