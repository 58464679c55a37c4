// The gods, by their number in the table of enemies.
import {dragon} from './dragon.mjs';
import {jackal} from './jackal.mjs';
import {serpent} from './serpent.mjs';
import {thunder} from './thunder.mjs';

const god = (being) => ({
  scale: 1.5,
  shadow: [300, 70],
  hit: '<head turn="0:0 0.1:9 0.36:0"/>',
  fall: `<all turn="0:0 0.15:-5 0.7:12" scaleY="0:1 0.15:1.03 0.7:0.5" alpha="0:1 0.4:1 0.7:0"/>
  <head turn="0:0 0.4:-24"/>`,
  ...being,
});

export const gods = {
  21: god(thunder),
  22: god(serpent),
  23: god(dragon),
  24: god(jackal)
};
