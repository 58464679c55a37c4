// The god of water: a serpent of the deep that rears over its own coils.
import {line} from './nature.mjs';
import {both, form, glow, sided, stroke, tube} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const scale = '#2f7fd8', deep = '#1f4fa0', belly = '#b8ecf0', fin = '#28c0c8', eye = '#ffe04a',
      ivory = '#fff6dc';

const spots = (p, places) => {
  for (const [x, y, r] of places)
    stroke(p, `M${x - r} ${y}Q${x} ${y + r * 1.3} ${x + r} ${y}`, darker(scale, 0.45), 4);
};
const row = (y, from, to, r) => Array.from(
    {length: Math.floor((to - from) / (r * 2.7)) + 1},
    (_, i) => [from + i * r * 2.7, y + i % 2 * 12 - Math.abs(from + i * r * 2.7) * 0.07, r]);

const ring = (y, half, thick, color) => (p) => {
  form(
      p,
      `M${- half} ${y}C${- half} ${y - thick} ${- half * 0.6} ${y - thick} 0 ${y - thick * 0.8}C${
          half * 0.6} ${y - thick} ${half} ${y - thick} ${half} ${y}C${half} ${y + thick * 0.9} ${
          - half} ${y + thick * 0.9} ${- half} ${y}Z`,
      color, {shade: thick * 0.36, light: 6});
  for (const [below, r] of [[-0.38, 10], [0.06, 10]])
    spots(p, row(y + thick * below, 30 - half, half - 24, r));
};

function tail(p) {
  form(
      p, tube([[100, -40, 34], [160, -62, 28], [194, -110, 20], [188, -160, 12], [192, -184, 6]]),
      scale, {shade: 9});
  form(
      p,
      'M190 -164C160 -186 158 -226 178 -262C182 -236 190 -230 206 -242C228 -218 220 -180 190 -164Z',
      fin, {edge: 7});
  stroke(p, 'M190 -172L184 -226M193 -172L206 -216', darker(fin, 0.5), 4);
}

// The neck rears in a bend, belly to the front, under a hood of fins.
const spine = [
  [10, -50, 66], [34, -100, 62], [54, -146, 56], [46, -196, 50], [4, -236, 46], [-30, -276, 44],
  [-22, -322, 46], [0, -356, 42], [4, -372, 36]
];
function hood(p) {
  for (
      const d of both(
          'M16 -388C60 -410 112 -396 146 -346C126 -350 118 -338 128 -312C106 -318 96 -304 104 -276C78 -286 62 -272 58 -244C30 -262 10 -290 0 -320Z'))
    form(p, d, fin, {shade: 12});
  for (const d of both('M20 -352L138 -344M22 -336L122 -312M18 -322L98 -280M10 -310L58 -252'))
    stroke(p, d, darker(fin, 0.5), 5);
}
function neck(p) {
  for (const [x, y, turn] of [[108, -150, 80], [96, -206, 60], [-76, -270, -80], [-68, -316, -60]])
    p.group(
        `translate(${x} ${y}) rotate(${turn})`,
        () => form(p, 'M-18 10L0 -24L18 10Z', fin, {edge: 7, shade: 5}));
  const d = tube(spine);
  form(p, d, scale, {shade: 16, light: 6});
  for (let i = 2; i < 15; ++i) {
    const at = i * 0.5, k = Math.floor(at), t = at - k;
    const [x, y, half] = spine[k].map((v, c) => v + (spine[k + 1][c] - v) * t);
    const turn =
        Math.atan2(spine[k + 1][0] - spine[k][0], spine[k][1] - spine[k + 1][1]) * 90 / Math.PI;
    p.group(`translate(${x} ${y}) rotate(${turn})`, () => {
      const w = half * 0.62;
      form(
          p, `M${- w} -9Q0 5 ${w} -9L${w - 3} 12Q0 30 ${3 - w} 12Z`, belly,
          {edge: 5, shade: 5, light: 3});
    });
  }
}

// The head from the front, its jaws open: the lower jaw is a piece of its own.
function jaw(p) {
  form(p, 'M-50 -16C-52 34 -24 62 0 62C24 62 52 34 50 -16Z', deep, {shade: 9});
  p.path(
      'M-38 -14C-38 26 -18 46 0 46C18 46 38 26 38 -14Z',
      {fill: '#7a1a3a', stroke: '#2a0a20', 'stroke-width': 4});
  form(p, 'M-6 12H6L5 52L18 78L0 62L-18 78L-5 52Z', '#f0507a', {edge: 6, shade: 3, light: 2});
  for (const d of both('M22 38L32 8L38 26Z'))
    p.path(d, {...line, fill: ivory, stroke: '#2a1a30', 'stroke-width': 3.5});
}
function skull(p) {
  for (
      const d of both(
          'M44 -56C84 -92 118 -90 142 -70C122 -68 118 -58 126 -42C106 -46 96 -36 100 -20C84 -28 62 -22 50 -14Z'))
    form(p, d, fin, {edge: 7, shade: 8});
  for (const d of both('M52 -42L118 -64M54 -30L100 -34')) stroke(p, d, darker(fin, 0.5), 4);
  for (const d of both('M26 -76C30 -104 50 -124 78 -128C64 -112 60 -90 54 -64Z'))
    form(p, d, ivory, {edge: 7, shade: 7});
  form(p, 'M0 -132C14 -112 18 -96 14 -70H-14C-18 -96 -14 -112 0 -132Z', fin, {edge: 7});
  form(
      p,
      'M0 -92C38 -92 66 -74 72 -44L62 -28L72 -8L46 8C34 18 14 16 0 16C-14 16 -34 18 -46 8L-72 -8L-62 -28L-72 -44C-66 -74 -38 -92 0 -92Z',
      scale, {shade: 12, light: 6});
  p.path(
      'M-44 4C-20 -12 20 -12 44 4C30 16 14 14 0 14C-14 14 -30 16 -44 4Z',
      {fill: lighter(scale, 0.35)});
  for (const x of [-34, 34]) glow(p, x, -32, 36, 28, eye);
  for (const d of both('M10 -20C16 -42 36 -52 58 -50C54 -26 34 -10 10 -20Z'))
    p.path(d, {
      ...line,
      fill: p.linear(['#fffbc0', eye, '#f09a2a']),
      stroke: '#12183a',
      'stroke-width': 5
    });
  for (const d of both('M35 -46L41 -32L34 -17L29 -32Z')) p.path(d, {fill: '#12183a'});
  for (const d of both('M4 -36L64 -70L68 -52L14 -24Z'))
    form(p, d, deep, {edge: 5, shade: 3, light: 3});
  for (const d of both('M8 -6Q14 -12 18 -4')) stroke(p, d, '#12183a', 5);
  for (const [x, y] of [[0, -76], [-22, -70], [22, -70], [0, -54]]) spots(p, [[x, y, 8]]);
  for (const d of both('M24 8L46 2L36 50Z')) form(p, d, ivory, {edge: 6, shade: 4, light: 2});
  for (const d of both('M6 13L18 12L12 26Z')) form(p, d, ivory, {edge: 5, shade: 2, light: 1});
}
const whisker = (side) => (p) => {
  const d = 'M44 2C84 14 92 54 74 96';
  for (const [stroke, width] of [['#12284a', 12], [fin, 6]])
    p.path(sided(side, d), {...line, fill: 'none', stroke, 'stroke-width': width});
};
const lift = (draw) => (p) => p.group('translate(0 -376)', () => draw(p));

const wave = (side) => (p) => {
  const d = sided(
      side,
      'M92 8C120 8 136 -12 142 -44C150 -84 196 -98 220 -70C196 -74 186 -58 196 -44C216 -30 222 -8 204 8Z');
  form(p, d, '#5ac4f4', {shade: 9, light: 6});
  p.path(
      sided(
          side,
          'M142 -44C150 -84 196 -98 220 -70C190 -86 164 -70 158 -40C154 -18 140 0 118 4C132 -4 138 -20 142 -44Z'),
      {fill: '#f0fdff'});
  for (const [x, y, r] of [[226, -92, 7], [208, -106, 5], [236, -66, 4]])
    p.circle(side * x, y, r, {fill: '#dff8ff', stroke: '#1a5a9a', 'stroke-width': 3});
};

export const serpent = {
  height: 510,
  face: ['head', 'jaw'],
  pieces: [
    ['tail', 'all', [120, -40], tail, -1],
    ['coilBack', 'all', [0, -60], ring(-76, 160, 46, deep), -1],
    [
      'body', 'all', [20, -80],
      (p) => {
        hood(p);
        neck(p);
      }
    ],
    ['coilMiddle', 'all', [0, -60], ring(-86, 128, 42, scale)],
    ['coil', 'all', [0, -30], ring(-38, 182, 50, scale), 1],
    ['waveLeft', 'all', [-140, 0], wave(-1), 2],
    ['waveRight', 'all', [140, 0], wave(1), 2],
    ['head', 'body', [0, -350], lift(skull), 4],
    ['jaw', 'head', [0, -384], lift(jaw), 3],
    ['whiskerLeft', 'head', [-44, -374], lift(whisker(-1)), 3],
    ['whiskerRight', 'head', [44, -374], lift(whisker(1)), 3],
  ],
  moves: `
<animation name="idle Idle animation" seconds="2.8">
  <body turn="0:-3 1.4:3 2.8:-3" scaleY="0:1 0.7:1.02 1.4:1 2.1:1.02 2.8:1"/>
  <head turn="0:5 1.4:-5 2.8:5"/>
  <jaw y="0:0 1.8:0 2.1:-10 2.5:0"/>
  <whiskerLeft turn="0:-8 0.9:8 1.9:-6 2.8:-8"/> <whiskerRight turn="0:8 0.9:-8 1.9:6 2.8:8"/>
  <tail turn="0:-4 0.7:6 1.4:-4 2.1:6 2.8:-4"/>
  <waveLeft scale="0:1 1.4:1.12 2.8:1"/> <waveRight scale="0:1.12 1.4:1 2.8:1.12"/>
</animation>
<animation name="run Run" seconds="0.9">
  <all x="0:-5 0.45:5 0.9:-5"/>
  <body turn="0:-8 0.45:2 0.9:-8"/> <head turn="0:6 0.45:-4 0.9:6"/>
  <coil scaleX="0:1 0.45:0.95 0.9:1"/> <coilMiddle x="0:-8 0.45:8 0.9:-8"/>
  <tail turn="0:-10 0.45:12 0.9:-10"/>
  <waveLeft scale="0:1.2 0.45:0.9 0.9:1.2"/> <waveRight scale="0:0.9 0.45:1.2 0.9:0.9"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <body turn="0:0 0.24:14 0.38:-28 0.5:-24 0.7:0" scaleY="0:1 0.24:0.94 0.38:1.06 0.7:1"/>
  <head turn="0:0 0.24:-6 0.38:16 0.5:14 0.7:0" scale="0:1 0.38:1.15 0.7:1"/>
  <jaw y="0:0 0.2:-16 0.36:-18 0.44:0"/>
  <waveLeft scale="0:1 0.38:1.5 0.7:1"/> <waveRight scale="0:1 0.38:1.5 0.7:1"/>
  <tail turn="0:0 0.24:-20 0.4:16 0.7:0"/>
</animation>`
};
