// The poisonous spider.
import {line} from './nature.mjs';
import {both, eye, form, glow, lump, sided, stroke} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const shell = '#7a4ab0', hair = '#3f2460', poison = '#a8f03a';

function abdomen(p) {
  form(
      p,
      'M0 -146C40 -146 62 -118 60 -88C58 -58 34 -42 0 -42C-34 -42 -58 -58 -60 -88C-62 -118 -40 -146 0 -146Z',
      shell, {edge: 7, shade: 12, light: 4});
  glow(p, 0, -112, 44, 34, poison);
  for (const [turn, size] of [[-52, 0.8], [0, 1], [52, 0.8]])
    p.group(
        `translate(0 -84) rotate(${turn}) scale(${size})`,
        () => p.path(
            'M0 -50C8 -36 12 -30 12 -22C12 -14 6 -10 0 -10C-6 -10 -12 -14 -12 -22C-12 -30 -8 -36 0 -50Z',
            {
              ...line,
              fill: p.linear([lighter(poison, 0.5), poison]),
              stroke: hair,
              'stroke-width': 4
            }));
}
// Two on each side move together.
const legs = (side, paths) => (p) => {
  for (const d of paths) {
    stroke(p, sided(side, d), darker(hair, 0.6), 15);
    stroke(p, sided(side, d), shell, 8.5);
  }
  for (const d of paths) {
    const [x, y] = d.split('L').at(-1).split(' ').map(Number);
    p.circle(side * x, y - 2, 4.6, {fill: poison});
  }
};
const outer = ['M24 -58L78 -104L108 -8', 'M22 -46L56 -60L76 2'],
      inner = ['M26 -66L86 -132L124 -44', 'M18 -42L36 -44L44 4'];

function head(p) {
  for (const d of both('M8 -24C8 -12 8 -4 12 4C20 -2 26 -14 24 -28Z')) lump(p, d, '#fff0cc', 5);
  for (const x of [-12, 12])
    p.path(
        `M${x} 1C${x - 5} 8 ${x - 4} 13 ${x} 13C${x + 4} 13 ${x + 5} 8 ${x} 1Z`,
        {fill: poison, stroke: darker(poison, 0.7), 'stroke-width': 2});
  form(
      p,
      'M0 -86C32 -86 46 -68 44 -48C42 -28 24 -16 0 -16C-24 -16 -42 -28 -44 -48C-46 -68 -32 -86 0 -86Z',
      lighter(shell, 0.08), {edge: 7, shade: 8, light: 3});
  for (const x of [-17, 18]) eye(p, x, -48, 14, {iris: '#e8344a', frown: hair});
  for (const [x, y, r] of [[-34, -62, 4.5], [35, -62, 4.5], [-9, -74, 4], [10, -74, 4]]) {
    p.circle(x, y, r, {fill: '#ff5a6a', stroke: hair, 'stroke-width': 2.6});
    p.circle(x - 1.2, y - 1.4, 1.3, {fill: '#ffffff'});
  }
  stroke(p, 'M-10 -27Q2 -22 13 -28', hair, 3.4);
}

export const spider = {
  height: 196,
  shadow: [180, 36],
  pieces: [
    ['innerLeft', 'all', [-20, -56], legs(-1, inner), -1],
    ['innerRight', 'all', [20, -56], legs(1, inner), -1],
    ['abdomen', 'all', [0, -60], abdomen],
    ['outerLeft', 'all', [-20, -52], legs(-1, outer), 1],
    ['outerRight', 'all', [20, -52], legs(1, outer), 1],
    ['head', 'all', [0, -50], head, 2],
  ],
  face: ['head'],
  moves: `
<animation name="idle Idle animation" seconds="2">
  <abdomen scale="0:1 1:1.05 2:1"/> <head y="0:0 1:-4 2:0" turn="0:-3 1:3 2:-3"/>
  <outerLeft turn="0:0 0.9:-3 2:0"/> <outerRight turn="0:0 0.9:3 2:0"/>
  <innerLeft turn="0:0 1.1:4 1.3:0"/> <innerRight turn="0:0 1.6:0 1.8:-6 2:0"/>
</animation>
<animation name="run Run" seconds="0.32">
  <all y="0:0 0.08:4 0.16:0 0.24:4 0.32:0"/>
  <outerLeft turn="0:-9 0.16:9 0.32:-9"/> <outerRight turn="0:-9 0.16:9 0.32:-9"/>
  <innerLeft turn="0:10 0.16:-10 0.32:10"/> <innerRight turn="0:10 0.16:-10 0.32:10"/>
  <head turn="0:3 0.16:-3 0.32:3"/> <abdomen turn="0:-4 0.16:4 0.32:-4"/>
</animation>
<animation name="attack Skill" seconds="0.6">
  <all x="0:0 0.2:-10 0.32:24 0.6:0" y="0:0 0.2:18 0.32:2 0.6:0" turn="0:0 0.2:14 0.32:-10 0.6:0"/>
  <innerRight turn="0:0 0.2:36 0.32:-20 0.6:0"/> <innerLeft turn="0:0 0.2:-30 0.32:14 0.6:0"/>
  <head scale="0:1 0.32:1.14 0.6:1"/>
</animation>`,
  hit: '<head turn="0:0 0.1:10 0.36:0"/>',
  // On its back, with curled legs.
  fall: `<all turn="0:0 0.4:180" y="0:0 0.2:40 0.4:104" alpha="0:1 0.6:1 0.8:0"/>
  <outerLeft turn="0:0 0.5:28"/> <outerRight turn="0:0 0.5:-28"/> <innerLeft turn="0:0 0.5:36"/> <innerRight turn="0:0 0.5:-36"/>`,
};
