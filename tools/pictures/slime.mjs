// The little slime: a drop of jelly that hops.
import {eye, form, stroke} from './sculpt.mjs';

const jelly = '#35bfe0', deep = '#1c6fc0';

function drop(p) {
  form(
      p,
      'M14 -112C18 -98 26 -90 38 -80C58 -64 68 -42 68 -22C68 0 56 4 42 2C34 8 22 8 14 3C2 9 -14 9 -22 3C-34 8 -48 8 -54 1C-66 0 -70 -12 -68 -24C-64 -48 -50 -68 -28 -78C-10 -86 6 -94 14 -112Z',
      jelly, {edge: 7, shade: 10, light: 3});
  p.ellipse(2, -16, 52, 20, {fill: p.radial([['#d8fff4', 0.85], ['#8af0f0', 0]])});
  for (const [x, y, r] of [[-44, -14, 5], [46, -32, 6], [36, -8, 3.5], [-34, -66, 3.5]])
    p.circle(x, y, r, {
      fill: '#e8ffff',
      'fill-opacity': 0.5,
      stroke: deep,
      'stroke-opacity': 0.4,
      'stroke-width': 1.6
    });
  p.path(
      'M-50 -40C-46 -58 -36 -66 -22 -72C-28 -62 -38 -54 -42 -38C-44 -34 -50 -34 -50 -40Z',
      {fill: '#ffffff', 'fill-opacity': 0.85});
  p.circle(-46, -27, 3.6, {fill: '#ffffff', 'fill-opacity': 0.85});
}

function face(p) {
  for (const x of [-20, 28]) eye(p, x, -42, 14, {iris: '#2a5ac8'});
  for (const x of [-36, 44]) p.ellipse(x, -25, 7, 4.4, {fill: '#ff7ab0', 'fill-opacity': 0.6});
  p.path(
      'M-7 -25Q4 -21 15 -25C15 -12 10 -6 4 -6C-2 -6 -7 -12 -7 -25Z',
      {fill: '#7a1f4a', stroke: '#12305a', 'stroke-width': 3, 'stroke-linejoin': 'round'});
  p.path('M-2 -12Q4 -16 10 -12Q8 -8 4 -8Q0 -8 -2 -12Z', {fill: '#ff8aa8'});
  p.path('M7 -23L13 -24L11 -17Z', {fill: '#ffffff'});
}

export const slime = {
  height: 150,
  shadow: [172, 50],
  pieces: [
    ['body', 'all', [0, 0], drop],
    ['face', 'body', [4, -34], face, 1],
  ],
  face: ['body', 'face'],
  moves: `
<animation name="idle Idle animation" seconds="1.8">
  <body scaleY="0:1 0.5:0.93 1.1:1.06 1.8:1" scaleX="0:1 0.5:1.05 1.1:0.96 1.8:1"/>
  <face y="0:0 0.6:-3 1.2:2 1.8:0"/>
</animation>
<animation name="run Run" seconds="0.56">
  <all y="0:0 0.1:0 0.3:30 0.5:0 0.56:0"/>
  <body scaleY="0:0.76 0.14:1.16 0.3:1.02 0.46:1.1 0.56:0.76" scaleX="0:1.18 0.14:0.9 0.3:1 0.46:0.94 0.56:1.18" turn="0:0 0.14:-7 0.46:5 0.56:0"/>
  <face y="0:-4 0.2:4 0.4:-2 0.56:-4" x="5"/>
  <shadow scale="0:1.1 0.3:0.7 0.56:1.1"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <all x="0:0 0.22:-10 0.38:26 0.7:0" y="0:0 0.2:0 0.3:26 0.4:4 0.5:0"/>
  <body scaleY="0:1 0.2:0.66 0.32:1.24 0.44:0.8 0.7:1" scaleX="0:1 0.2:1.24 0.32:0.86 0.44:1.2 0.7:1" turn="0:0 0.22:8 0.36:-18 0.7:0"/>
  <face scale="0:1 0.2:0.9 0.36:1.2 0.7:1"/>
</animation>`,
  hit: '<body scaleY="0:1 0.08:0.74 0.2:1.12 0.36:1" scaleX="0:1 0.08:1.16 0.2:0.94 0.36:1"/>',
  fall:
      `<body scaleY="0:1 0.14:1.12 0.5:0.14" scaleX="0:1 0.14:0.92 0.5:1.45" alpha="0:1 0.5:1 0.8:0"/>
  <face alpha="0:1 0.3:1 0.45:0"/>`,
};
