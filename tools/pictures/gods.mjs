// The gods: beings of many pieces, each with the rig that moves them.
import {dragon} from './dragon.mjs';
import {jackal} from './jackal.mjs';
import {serpent} from './serpent.mjs';
import {Picture, round} from './svg.mjs';
import {thunder} from './thunder.mjs';

// Each is drawn in one place, from between its feet, y down. A piece: its name, the one it hangs
// on, the joint about which it turns, its box (left, top, right, bottom), its drawing, and its
// depth.
export const gods = {
  21: thunder,
  22: serpent,
  23: dragon,
  24: jackal
};

const nest = (pieces, above, path, joint) =>
    pieces.filter((one) => one[1] === above)
        .map(([name, , at, box, , depth]) => {
          const [x, y] = [at[0] - joint[0], joint[1] - at[1]];
          const middle = [(box[0] + box[2]) / 2 - at[0], at[1] - (box[1] + box[3]) / 2];
          return `<${name} at="${round(x)} ${round(y)}" picture="${path}_${name}" offset="${
              middle.map(round).join(' ')}"${depth ? ` depth="${depth}"` : ''}>${
              nest(pieces, name, path, at)}</${name}>\n`;
        })
        .join('');

export const godRig = (god, path) => `<rig height="${god.height}" scale="${god.scale ?? 1.5}">
<shadow at="0 3" picture="Rigs/Shadow" size="300 70" depth="-9"/>
<all>
${nest(god.pieces, 'all', path, [
  0, 0
])}</all>
${god.moves}
<animation name="hit Damage" seconds="0.36">
  <all x="0:0 0.07:-10 0.16:5 0.36:0" turn="0:0 0.07:3 0.36:0" green="0:1 0.04:0.45 0.36:1" blue="0:1 0.04:0.45 0.36:1"/>
  <head turn="0:0 0.1:9 0.36:0"/>
</animation>
<animation name="Die" seconds="0.7">
  <all turn="0:0 0.15:-5 0.7:12" scaleY="0:1 0.15:1.03 0.7:0.5" alpha="0:1 0.4:1 0.7:0"/>
  <head turn="0:0 0.4:-24"/>
  <shadow alpha="0:1 0.4:1 0.7:0"/>
</animation>
</rig>
`;

export function* godPieces(god, path) {
  for (const [name, , , [left, top, right, bottom], draw] of god.pieces) {
    const p =
        new Picture(right - left, bottom - top, {viewBox: [left, top, right - left, bottom - top]});
    draw(p);
    yield [`${path}_${name}`, p];
  }
}
