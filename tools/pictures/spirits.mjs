// What floats: a ghost light with its lantern, and a spirit of fire.
import {line} from './nature.mjs';
import {eye, form, glow, lump, sided, stroke} from './sculpt.mjs';
import {darker} from './svg.mjs';

const floats = (more) => ({
  shadow: [90, 24],
  moves: `
<animation name="idle Idle animation" seconds="2.2">
  <all y="0:0 1.1:9 2.2:0"/> <shadow scale="0:1 1.1:0.86 2.2:1"/>
  <body scaleY="0:1 0.55:1.04 1.1:1 1.65:1.04 2.2:1" turn="0:-2 1.1:2 2.2:-2"/>
  <armLeft turn="0:0 1.1:-14 2.2:0"/> <armRight turn="0:0 1.1:12 2.2:0"/>
  ${more.idle}
</animation>
<animation name="run Run" seconds="0.6">
  <all y="0:8 0.3:16 0.6:8" turn="-9"/> <shadow scale="0.8"/>
  <body scaleX="0:1 0.3:0.95 0.6:1" scaleY="0:1 0.3:1.06 0.6:1"/>
  <armLeft turn="0:-30 0.3:-44 0.6:-30"/> <armRight turn="0:14 0.3:30 0.6:14"/>
  ${more.run}
</animation>
<animation name="attack Skill" seconds="0.66">
  <all x="0:0 0.22:-12 0.36:24 0.66:0" y="0:0 0.22:16 0.36:4 0.66:0" turn="0:0 0.22:12 0.36:-16 0.66:0"/>
  <body scale="0:1 0.22:0.94 0.36:1.14 0.66:1"/>
  <armLeft turn="0:0 0.22:-110 0.36:10 0.66:0"/> <armRight turn="0:0 0.22:110 0.36:-10 0.66:0"/>
  ${more.attack}
</animation>`,
  hit:
      '<body scaleY="0:1 0.08:0.86 0.2:1.06 0.36:1"/> <armLeft turn="0:0 0.1:-50 0.36:0"/> <armRight turn="0:0 0.1:50 0.36:0"/>',
  // Blown out.
  fall:
      '<all y="0:0 0.6:40" scaleX="0:1 0.2:1.1 0.7:0.3" scaleY="0:1 0.2:0.9 0.7:1.3" alpha="0:1 0.3:1 0.75:0"/>',
});

const ghost = '#dcd8ff', shade = '#8a7ad0';

function sheet(p) {
  glow(p, 0, -80, 86, 92, '#a88aff');
  form(
      p,
      'M2 -158C40 -156 50 -124 48 -92C48 -64 56 -44 70 -26C56 -26 48 -30 42 -22C36 -10 28 -8 20 -20C12 -30 6 -8 -4 -6C-14 -8 -14 -24 -24 -22C-34 -20 -40 -14 -48 -22C-40 -44 -46 -66 -46 -92C-48 -126 -34 -158 2 -158Z',
      ghost, {edge: 7, shade: 10, light: 3});
  for (const x of [-18, 20]) eye(p, x, -104, 14, {iris: '#ff8a2a'});
  for (const x of [-32, 35]) p.ellipse(x, -86, 6.5, 4, {fill: '#ff8ac0', 'fill-opacity': 0.6});
  p.ellipse(1, -80, 7, 9, {fill: '#3a2050', stroke: darker(shade, 0.6), 'stroke-width': 2.6});
}
// On its crown burns what lures wanderers.
function wick(p) {
  glow(p, 2, -182, 40, 40, '#ffb02a');
  lump(
      p,
      'M2 -150C-20 -152 -22 -174 -8 -190C-6 -182 -2 -182 0 -188C-2 -200 6 -210 14 -216C12 -200 28 -186 24 -168C22 -156 14 -150 2 -150Z',
      '#ff8a2a');
  p.path(
      'M3 -154C-8 -156 -8 -170 0 -178C4 -172 8 -174 9 -184C18 -172 16 -156 3 -154Z',
      {fill: '#fff3a0'});
}
const sleeve = (side) => (p) => lump(
    p, sided(side, 'M40 -94C52 -98 68 -88 74 -74C78 -62 66 -56 58 -62C50 -68 42 -72 38 -76Z'),
    ghost);
function lantern(p) {
  stroke(p, 'M68 -64V-52', '#3a2a3e', 5);
  glow(p, 68, -30, 34, 34, '#ffc04a');
  lump(p, 'M56 -46H80L84 -18H52Z', '#ffd84a', 5);
  p.path('M68 -22C60 -24 62 -34 68 -42C74 -34 76 -24 68 -22Z', {fill: '#ff7a2a'});
  for (const d of ['M54 -46L60 -56H76L82 -46Z', 'M50 -18H86V-11H50Z']) lump(p, d, '#5a4a66', 5);
  stroke(p, 'M60 -44L58 -20M76 -44L78 -20', '#5a4a66', 3);
}

export const wisp = {
  height: 224,
  pieces: [
    ['body', 'all', [0, -20], sheet],
    ['wick', 'body', [2, -152], wick, -1],
    ['armLeft', 'body', [-40, -86], sleeve(-1), 1],
    ['lantern', 'armRight', [68, -64], lantern, 1],
    ['armRight', 'body', [40, -86], sleeve(1), 2],
  ],
  face: ['body', 'wick'],
  ...floats({
    idle:
        '<wick scaleY="0:0.9 0.4:1.12 0.8:0.88 1.3:1.1 1.8:0.9 2.2:0.9"/> <lantern turn="0:-10 1.1:10 2.2:-10"/>',
    run: '<wick turn="24" scaleY="0:0.9 0.3:1.1 0.6:0.9"/> <lantern turn="0:10 0.3:26 0.6:10"/>',
    attack: '<wick scale="0:1 0.36:1.5 0.66:1"/> <lantern turn="0:0 0.22:-60 0.36:40 0.66:0"/>',
  }),
};

const hot = '#f4642a';

// Flames about a core that looks at you.
function fire(p) {
  glow(p, 0, -80, 92, 96, '#ff8a2a');
  form(
      p,
      'M0 -4C-40 -4 -60 -34 -56 -68C-54 -88 -44 -98 -46 -122C-36 -118 -30 -112 -28 -102C-24 -122 -30 -142 -14 -170C-10 -154 -2 -148 4 -140C8 -154 6 -170 16 -186C18 -164 36 -150 36 -126C42 -130 44 -138 44 -146C60 -122 60 -96 60 -68C60 -34 40 -4 0 -4Z',
      hot, {edge: 7, shade: 10, light: 3});
  p.path(
      'M0 -10C-28 -10 -42 -34 -38 -62C-36 -76 -26 -84 -24 -98C-16 -94 -12 -88 -10 -82C-4 -94 -4 -106 4 -118C8 -104 20 -96 22 -82C28 -86 30 -90 32 -96C42 -80 42 -70 42 -58C42 -32 28 -10 0 -10Z',
      {fill: p.linear(['#ff9a2a', '#ffd24a', '#fff6b0'])});
  for (const x of [-17, 19]) eye(p, x, -56, 14, {iris: '#d8342a', frown: '#8a1a1a'});
  p.path(
      'M-18 -34Q2 -26 22 -36C20 -20 10 -16 1 -16C-8 -16 -16 -22 -18 -34Z',
      {...line, fill: '#7a1a1a', stroke: '#4a1014', 'stroke-width': 3});
  p.path('M-13 -32L-5 -30L-9 -24ZM10 -31L17 -33L14 -25Z', {fill: '#fff6b0'});
}
const fist = (side) => (p) => {
  lump(
      p,
      sided(
          side,
          'M80 -44C66 -46 62 -60 68 -72C72 -80 70 -88 74 -96C80 -92 82 -88 84 -84C88 -90 92 -94 96 -96C96 -84 104 -74 100 -60C98 -50 90 -43 80 -44Z'),
      hot);
  p.path(
      sided(
          side,
          'M82 -49C74 -50 72 -58 76 -66C80 -70 84 -74 86 -78C92 -70 94 -62 92 -56C90 -51 86 -49 82 -49Z'),
      {fill: '#ffe27a'});
};
function embers(p) {
  for (const [x, y, r] of [
           [-62, -128, 5], [58, -160, 6], [-30, -186, 4], [74, -118, 4], [-74, -96, 3.5]])
    p.circle(x, y, r, {fill: '#ffd84a', stroke: '#d8501a', 'stroke-width': 2.4});
}

export const flame = {
  height: 204,
  pieces: [
    ['embers', 'all', [0, -100], embers, -1],
    ['body', 'all', [0, -10], fire],
    ['armLeft', 'body', [-56, -70], fist(-1), 1],
    ['armRight', 'body', [56, -70], fist(1), 1],
  ],
  face: ['body'],
  ...floats({
    idle: '<embers y="0:-30 2.2:26" alpha="0:0 0.5:1 1.6:1 2.2:0"/>',
    run: '<embers x="-26" alpha="0:1 0.3:0.5 0.6:1"/>',
    attack: '<embers scale="0:0.7 0.36:1.4 0.66:1.2" alpha="0:0 0.3:1 0.66:0"/>',
  }),
};
