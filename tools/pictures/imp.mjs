// The little devil: all horns, wings and grin.
import {line} from './nature.mjs';
import {both, eye, form, lump, mirrored, sided, stroke, tube} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const skin = '#e0484a', belly = '#ffb08a', night = '#6a2a6a', horn = '#ffe6b8';

const wing = (side) => (p) => {
  lump(
      p,
      sided(
          side,
          'M12 -70C38 -92 74 -112 112 -110C102 -98 102 -88 108 -76C94 -78 86 -70 86 -58C74 -66 64 -62 58 -50C46 -60 30 -58 14 -52Z'),
      night);
  stroke(
      p,
      sided(
          side,
          'M20 -66C50 -88 76 -100 104 -105M22 -64C50 -78 74 -82 100 -78M22 -62C44 -68 62 -68 82 -62'),
      lighter(night, 0.3), 3);
};

function tail(p) {
  lump(
      p, tube([[-8, -22, 6], [-36, -12, 5.5], [-60, -18, 5], [-68, -38, 4.5], [-62, -54, 4]]),
      skin);
  lump(
      p,
      mirrored(
          'M64 -48C48 -50 46 -68 56 -82C58 -74 62 -74 64 -78C62 -86 66 -94 72 -98C70 -88 82 -80 80 -66C79 -54 74 -48 64 -48Z'),
      '#ff9a2a');
  p.path(
      mirrored('M64 -53C56 -56 56 -64 61 -70C64 -66 67 -68 68 -74C75 -66 73 -54 64 -53Z'),
      {fill: '#fff3a0'});
}

const leg = (side) => (p) => {
  lump(p, sided(side, 'M4 -34C16 -38 28 -32 27 -20L24 -4H8C4 -14 0 -26 4 -34Z'), skin);
  lump(p, sided(side, 'M5 -9C14 -14 28 -14 32 -5C34 1 32 3 28 3H8C3 2 2 -5 5 -9Z'), night);
};

function body(p) {
  lump(p, 'M-20 -78C-32 -62 -38 -40 -30 -26C-22 -14 22 -14 30 -26C38 -40 32 -62 20 -78Z', skin);
  p.path(
      'M0 -62C14 -62 22 -48 20 -36C18 -24 -18 -24 -20 -36C-22 -48 -14 -62 0 -62Z',
      {fill: p.linear([lighter(belly, 0.4), belly])});
  stroke(p, 'M0 -34V-30', darker(belly, 0.4), 3);
}

function reach(p) {
  lump(p, 'M18 -74C34 -78 52 -72 64 -62C68 -54 62 -48 56 -50C44 -56 30 -54 18 -58Z', skin);
  lump(p, 'M58 -66C68 -70 78 -64 78 -54C77 -46 68 -42 62 -45C54 -48 51 -61 58 -66Z', skin);
}
function arm(p) {
  lump(
      p, mirrored('M18 -76C30 -80 42 -66 46 -50C48 -42 40 -36 34 -40C28 -52 18 -58 16 -66Z'), skin);
  lump(
      p, mirrored('M32 -50C40 -56 52 -52 53 -42C53 -32 44 -28 38 -30C30 -32 27 -44 32 -50Z'), skin);
}

function fork(p) {
  p.path('M67 2V-96', {...line, stroke: '#3a1a30', 'stroke-width': 11});
  p.path('M67 2V-96', {...line, stroke: '#b8783a', 'stroke-width': 5});
  lump(
      p,
      'M67 -80C47 -82 41 -96 43 -120L53 -108C53 -100 57 -95 62 -94V-114L67 -130L72 -114V-94C77 -95 81 -100 81 -108L91 -120C93 -96 87 -82 67 -80Z',
      '#ffc83a');
}

function head(p) {
  for (const d of both('M34 -114C46 -134 60 -144 76 -144C76 -126 64 -106 42 -98Z')) {
    lump(p, d, skin);
  }
  for (const d of both('M43 -113C52 -126 60 -134 70 -137C68 -124 60 -112 46 -105Z'))
    p.path(d, {fill: '#ff9a8a'});
  for (const d of both('M12 -138C14 -156 26 -170 46 -174C40 -164 42 -150 34 -132Z'))
    lump(p, d, horn);
  stroke(
      p, 'M18 -152L32 -146M24 -162L36 -156M-18 -152L-32 -146M-24 -162L-36 -156', darker(horn, 0.4),
      2.5);
  form(
      p,
      'M0 -146C32 -146 48 -128 48 -106C48 -92 38 -84 28 -78L10 -68Q0 -64 -10 -68L-28 -78C-38 -84 -48 -92 -48 -106C-48 -128 -32 -146 0 -146Z',
      skin, {edge: 7, shade: 8, light: 3});
  p.path('M0 -146C8 -134 8 -128 0 -118C-8 -128 -8 -134 0 -146Z', {fill: night});
  for (const x of [-20, 22]) eye(p, x, -107, 14, {iris: '#f0a020', frown: night, slit: true});
  p.path(
      'M-24 -88C-8 -80 14 -80 30 -92C28 -76 12 -70 0 -70C-12 -70 -22 -78 -24 -88Z',
      {...line, fill: '#5a1030', stroke: '#3a0a24', 'stroke-width': 3});
  for (const d of ['M-18 -86L-10 -83L-15 -75Z', 'M14 -83L24 -88L21 -77Z'])
    p.path(d, {fill: '#ffffff'});
}

export const imp = {
  height: 190,
  shadow: [104, 26],
  pieces: [
    ['wingLeft', 'body', [-14, -66], wing(-1), -2],
    ['wingRight', 'body', [14, -66], wing(1), -2],
    ['tail', 'all', [-8, -24], tail, -1],
    ['legLeft', 'all', [-14, -32], leg(-1)],
    ['legRight', 'all', [14, -32], leg(1)],
    ['body', 'all', [0, -24], body],
    ['armLeft', 'body', [-22, -70], arm, 1],
    ['fork', 'armRight', [67, -55], fork, 1],
    ['armRight', 'body', [22, -70], reach, 2],
    ['head', 'body', [0, -74], head, 3],
  ],
  face: ['head'],
  moves: `
<animation name="idle Idle animation" seconds="2">
  <all y="0:0 1:5 2:0"/>
  <body scaleY="0:1 1:1.03 2:1"/>
  <head turn="0:-4 1:4 2:-4"/>
  <wingLeft turn="0:-8 0.5:20 1:-8 1.5:20 2:-8"/> <wingRight turn="0:8 0.5:-20 1:8 1.5:-20 2:8"/>
  <tail turn="0:-6 1:12 2:-6"/>
  <armLeft turn="0:0 1:-12 2:0"/> <armRight turn="0:0 1:5 2:0"/>
  <shadow scale="0:1 1:0.92 2:1"/>
</animation>
<animation name="run Run" seconds="0.44">
  <all y="0:12 0.22:20 0.44:12" turn="-8"/>
  <wingLeft turn="0:-24 0.22:34 0.44:-24"/> <wingRight turn="0:24 0.22:-34 0.44:24"/>
  <legLeft turn="0:14 0.22:-8 0.44:14"/> <legRight turn="0:-14 0.22:10 0.44:-14"/>
  <tail turn="0:-10 0.22:14 0.44:-10"/> <head turn="6"/>
  <armRight turn="-14"/>
  <shadow scale="0:0.8 0.22:0.7 0.44:0.8"/>
</animation>
<animation name="attack Skill" seconds="0.6">
  <all x="0:0 0.18:-10 0.3:22 0.6:0" y="0:0 0.18:12 0.3:4 0.6:0" turn="0:0 0.18:12 0.3:-14 0.6:0"/>
  <armRight turn="0:0 0.18:30 0.3:34 0.42:30 0.6:0"/> <fork turn="0:0 0.18:-30 0.3:-100 0.44:-96 0.6:0"/>
  <armLeft turn="0:0 0.18:-60 0.3:20 0.6:0"/>
  <wingLeft turn="0:0 0.18:-26 0.3:20 0.6:0"/> <wingRight turn="0:0 0.18:26 0.3:-20 0.6:0"/>
  <head turn="0:0 0.18:-8 0.3:12 0.6:0" scale="0:1 0.3:1.08 0.6:1"/>
</animation>`,
  hit:
      '<head turn="0:0 0.1:12 0.36:0"/> <wingLeft turn="0:0 0.1:-30 0.36:0"/> <wingRight turn="0:0 0.1:30 0.36:0"/>',
  fall: `<all turn="0:0 0.5:88 0.8:88" y="0:0 0.2:14 0.5:26" alpha="0:1 0.5:1 0.8:0"/>
  <wingLeft turn="0:0 0.3:-40"/> <wingRight turn="0:0 0.3:40"/>`,
};
