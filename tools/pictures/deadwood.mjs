// A tree in which a ghost lives.
import {line} from './nature.mjs';
import {both, form, glow, lump, sided, stroke} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const bark = '#94694a', leaf = '#8a62b8', light = '#d8ff5a', hollow = '#2a1824';

function trunk(p) {
  form(
      p,
      'M-34 -140C-30 -110 -40 -70 -44 -44C-48 -24 -64 -14 -78 -2C-60 6 -50 0 -40 -6C-36 2 -28 6 -20 4C-14 4 -10 -2 -4 -4C2 4 14 6 22 2C28 2 30 -4 34 -8C46 2 62 6 80 0C66 -12 50 -24 46 -44C40 -74 32 -110 36 -140Z',
      bark, {edge: 7, shade: 11, light: 3});
  stroke(
      p,
      'M-30 -30Q-24 -46 -28 -56M34 -26Q26 -40 30 -52M-4 -22V-34M24 -116Q20 -124 24 -134M-26 -114Q-22 -122 -25 -132',
      darker(bark, 0.45), 4);
  for (const d of both('M6 -84L30 -100C34 -88 30 -76 20 -74C12 -74 8 -78 6 -84Z'))
    p.path(d, {...line, fill: hollow, stroke: darker(bark, 0.7), 'stroke-width': 4});
  for (const x of [-18, 20]) {
    glow(p, x, -83, 14, 12, light);
    p.circle(x, -83, 5, {fill: '#fbffe0'});
  }
  p.path(
      'M-26 -58L-16 -52L-8 -60L0 -52L9 -60L17 -52L27 -60C26 -40 14 -32 0 -32C-14 -32 -25 -40 -26 -58Z',
      {...line, fill: hollow, stroke: darker(bark, 0.7), 'stroke-width': 4});
  glow(p, 0, -42, 16, 8, light);
  for (const [x, y, s] of [[-52, -18, 1], [-40, -24, 0.7]])
    p.group(`translate(${x} ${y}) scale(${s})`, () => {
      lump(p, 'M-3 8V-4H4V8Z', '#fff0cc', 4);
      lump(p, 'M-11 -3C-10 -14 10 -14 12 -3Z', '#e8503a', 5);
    });
}
const branch = (side) => (p) => {
  lump(
      p,
      sided(
          side,
          'M30 -112C48 -110 58 -100 64 -88C68 -94 70 -104 76 -112C78 -102 76 -94 74 -86C82 -90 90 -92 98 -90C92 -84 84 -80 78 -74C84 -72 90 -66 94 -58C84 -60 74 -64 66 -68C52 -76 44 -84 30 -90Z'),
      bark);
  stroke(p, sided(side, 'M40 -100Q52 -94 60 -82'), darker(bark, 0.45), 3.4);
};
function crown(p) {
  for (const d of both('M20 -134C34 -150 48 -158 70 -160C62 -150 54 -140 36 -126Z'))
    lump(p, d, bark);
  form(
      p,
      'M-44 -132C-70 -132 -82 -154 -66 -170C-74 -192 -46 -206 -30 -196C-22 -216 18 -220 28 -200C50 -212 76 -194 68 -172C86 -158 74 -134 48 -134C38 -122 18 -124 8 -132C-6 -120 -32 -120 -44 -132Z',
      leaf, {edge: 7, shade: 12, light: 4});
  for (const [x, y] of [[-44, -168], [-14, -186], [20, -176], [46, -160], [-20, -152], [14, -148]])
    stroke(p, `M${x - 9} ${y}Q${x} ${y - 10} ${x + 9} ${y}`, lighter(leaf, 0.3), 3.6);
  for (const [x, y] of [[-56, -150], [34, -190], [2, -164]]) {
    glow(p, x, y, 11, 11, light);
    p.circle(x, y, 3.4, {fill: '#fbffe0'});
  }
}

export const deadwood = {
  height: 226,
  shadow: [170, 36],
  pieces: [
    ['body', 'all', [0, -2], trunk],
    ['armLeft', 'body', [-34, -100], branch(-1), 1],
    ['armRight', 'body', [34, -100], branch(1), 1],
    ['crown', 'body', [0, -130], crown, 2],
  ],
  face: ['body', 'crown'],
  moves: `
<animation name="idle Idle animation" seconds="3">
  <body turn="0:-1.5 1.5:1.5 3:-1.5"/> <crown turn="0:-3 1.5:3 3:-3" scaleY="0:1 0.75:1.03 1.5:1 2.25:1.03 3:1"/>
  <armLeft turn="0:0 1.3:-12 3:0"/> <armRight turn="0:0 1.7:12 3:0"/>
</animation>
<animation name="run Run" seconds="0.8">
  <body turn="0:-7 0.4:7 0.8:-7" y="0:0 0.2:7 0.4:0 0.6:7 0.8:0"/> <crown turn="0:6 0.4:-6 0.8:6"/>
  <armLeft turn="0:-26 0.4:16 0.8:-26"/> <armRight turn="0:-16 0.4:26 0.8:-16"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <body turn="0:0 0.26:12 0.38:-20 0.52:-16 0.7:0"/> <crown turn="0:0 0.26:6 0.4:-14 0.7:0"/>
  <armRight turn="0:0 0.26:80 0.38:-30 0.7:0"/> <armLeft turn="0:0 0.26:-80 0.38:30 0.7:0"/>
</animation>`,
  hit:
      '<crown turn="0:0 0.1:10 0.36:0" scale="0:1 0.1:1.08 0.36:1"/> <armLeft turn="0:0 0.1:-30 0.36:0"/> <armRight turn="0:0 0.1:30 0.36:0"/>',
  fall:
      '<all turn="0:0 0.5:86" y="0:0 0.5:20" alpha="0:1 0.55:1 0.8:0"/> <crown turn="0:0 0.5:10"/>',
};
