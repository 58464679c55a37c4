// The king of bones, in what is left of his state.
import {line} from './nature.mjs';
import {both, form, glow, lump, sided, stroke} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const bone = '#f2e6c8', dark = '#2a1c34', gold = '#f4b834', cloth = '#7a2f78', fire = '#5af0e0';

// Straight bones with knobs at both ends.
function bones(p, d, width) {
  const ends =
      [...d.matchAll(/[ML](-?[\d.]+) (-?[\d.]+)/g)].map(([, x, y]) => [Number(x), Number(y)]);
  for (const [more, color] of [[3, darker(bone, 0.82)], [0, bone]]) {
    p.path(d, {...line, fill: 'none', stroke: color, 'stroke-width': width + 2 * more});
    for (const [x, y] of ends) p.circle(x, y, width * 0.8 + more, {fill: color});
  }
  p.path(d, {
    ...line,
    fill: 'none',
    stroke: '#ffffff',
    'stroke-width': width * 0.3,
    transform: `translate(${- width * 0.2} 0)`
  });
}

function cloak(p) {
  form(
      p,
      'M-34 -104C-62 -84 -74 -40 -72 -6L-58 -18L-46 2L-30 -14L-14 4L0 -12L14 4L30 -14L46 2L58 -18L72 -6C74 -40 62 -84 34 -104Z',
      cloth, {edge: 7, shade: 9, light: 3});
  for (const d of both('M40 -82C52 -60 58 -40 58 -24M24 -60C30 -44 32 -30 30 -18'))
    stroke(p, d, darker(cloth, 0.5), 4);
}

const leg = (side) => (p) => {
  bones(p, side > 0 ? 'M13 -40L16 -22L16 -6' : 'M-13 -40L-16 -22L-16 -6', 7);
  lump(p, sided(side, 'M8 -8C16 -14 32 -10 34 -3C34 2 32 3 28 3H10C5 3 4 -4 8 -8Z'), bone);
  stroke(p, sided(side, 'M20 -4V2M27 -4V2'), darker(bone, 0.55), 2.5);
};

function torso(p) {
  bones(p, 'M0 -52L0 -40', 9);
  lump(p, 'M-22 -46C-12 -52 12 -52 22 -46C24 -36 12 -30 0 -28C-12 -30 -24 -36 -22 -46Z', bone);
  lump(
      p,
      'M0 -104C26 -104 34 -92 32 -76C30 -60 16 -52 0 -52C-16 -52 -30 -60 -32 -76C-34 -92 -26 -104 0 -104Z',
      dark);
  glow(p, 0, -76, 20, 20, fire);
  for (const [y, w] of [[-92, 27], [-79, 27], [-66, 21]]) {
    const d = `M${- w} ${y - 3}Q${- w * 0.5} ${y + 7} -3 ${y + 3}M${w} ${y - 3}Q${w * 0.5} ${
        y + 7} 3 ${y + 3}`;
    stroke(p, d, darker(bone, 0.82), 10);
    stroke(p, d, bone, 5.5);
  }
  stroke(p, 'M0 -98V-58', darker(bone, 0.82), 11);
  stroke(p, 'M0 -98V-58', bone, 6);
}

// A collar of fur, closed by a jewel.
function collar(p) {
  lump(
      p,
      'M-44 -98C-40 -112 -20 -114 0 -108C20 -114 40 -112 44 -98C46 -88 38 -82 30 -86C24 -80 14 -82 10 -88Q0 -84 -10 -88C-14 -82 -24 -80 -30 -86C-38 -82 -46 -88 -44 -98Z',
      '#fff8ee');
  for (const [x, y] of [[-32, -97], [-18, -92], [18, -92], [32, -97]])
    p.path(`M${x} ${y - 4}L${x + 3} ${y + 3}L${x - 3} ${y + 3}Z`, {fill: dark});
  p.circle(0, -96, 7.5, {
    fill: p.radial(['#ff9aa8', '#d82a4a'], [0.4, 0.35, 0.7]),
    stroke: '#5a3010',
    'stroke-width': 3
  });
}

function armLeft(p) {
  bones(p, 'M-36 -94L-50 -74L-46 -54', 7);
  lump(
      p, 'M-54 -56C-48 -62 -38 -60 -37 -52C-36 -44 -42 -38 -47 -38C-54 -39 -58 -50 -54 -56Z', bone);
  stroke(p, 'M-49 -46V-40M-43 -47V-41', darker(bone, 0.55), 2.5);
}
function armRight(p) {
  bones(p, 'M36 -94L52 -78L64 -62', 7);
  lump(p, 'M58 -66C66 -72 76 -67 76 -58C76 -50 68 -46 62 -48C55 -50 53 -61 58 -66Z', bone);
}
function sword(p) {
  lump(p, 'M58 -66L56 -132L67 -154L78 -132L76 -66Z', '#b8c8dc');
  stroke(p, 'M67 -138V-70', '#6a7c98', 3.5);
  p.path('M76 -112L70 -108L77 -102Z', {fill: darker('#b8c8dc', 0.8)});
  lump(p, 'M46 -72C56 -66 78 -66 88 -72L86 -60C76 -56 58 -56 48 -60Z', gold);
  lump(p, 'M63 -58H71V-36H63Z', '#8a4a2a');
  p.circle(67, -33, 6, {fill: gold, stroke: '#5a3010', 'stroke-width': 3});
}

function jaw(p) {
  lump(p, 'M-23 -126H23C24 -112 16 -102 0 -102C-16 -102 -24 -112 -23 -126Z', bone);
  p.path('M-17 -126H17L13 -115Q0 -110 -13 -115Z', {fill: dark});
  for (const x of [-10, -3.5, 3, 9.5])
    p.path(`M${x - 2.6} -113L${x - 2} -119H${x + 2}L${x + 2.6} -113Z`, {fill: '#fffdf0'});
}
function skull(p) {
  form(
      p,
      'M0 -192C30 -192 44 -174 42 -152C41 -142 34 -138 30 -132C28 -124 24 -122 18 -122H-18C-24 -122 -28 -124 -30 -132C-34 -138 -41 -142 -42 -152C-44 -174 -30 -192 0 -192Z',
      bone, {edge: 7, shade: 6, light: 3});
  for (const x of [-17, 18]) {
    p.ellipse(x, -150, 12.5, 13, {fill: dark, stroke: darker(bone, 0.6), 'stroke-width': 2});
    glow(p, x + 1, -149, 12, 12, fire);
    p.circle(x + 1.5, -148, 4.6, {fill: '#f4fffc'});
  }
  for (const d of both('M4 -158L31 -170L32 -161L7 -152Z'))
    p.path(d, {...line, fill: bone, stroke: darker(bone, 0.7), 'stroke-width': 2.6});
  p.path('M0 -141L6 -132H-5Z', {...line, fill: dark, stroke: dark, 'stroke-width': 2});
  stroke(
      p, 'M-14 -127V-121M-7 -126V-121M0 -126V-121M7 -126V-121M14 -127V-121', darker(bone, 0.7),
      2.4);
  stroke(p, 'M26 -186L20 -178L25 -172', darker(bone, 0.55), 2.6);
}
function crown(p) {
  form(
      p, 'M-36 -178L-46 -212L-25 -200L0 -224L25 -200L46 -212L36 -178C18 -170 -18 -170 -36 -178Z',
      gold, {edge: 7, shade: 7, light: 3});
  stroke(p, 'M-33 -184Q0 -174 33 -184', darker(gold, 0.5), 3);
  p.path(
      'M0 -203L8 -192L0 -181L-8 -192Z',
      {...line, fill: p.linear(['#ffb0b8', '#d82a4a']), stroke: '#5a1a2a', 'stroke-width': 3});
  for (const x of [-25, 25])
    p.circle(x, -190, 4, {fill: fire, stroke: '#1a4a4a', 'stroke-width': 2.4});
  for (const [x, y] of [[-46, -212], [0, -224], [46, -212]])
    p.circle(x, y, 5, {fill: lighter(gold, 0.5), stroke: darker(gold, 0.8), 'stroke-width': 3});
}

export const skeletonKing = {
  height: 190,
  scale: 1.25,
  shadow: [124, 30],
  pieces: [
    ['cloak', 'body', [0, -100], cloak, -2],
    ['legLeft', 'all', [-13, -40], leg(-1)],
    ['legRight', 'all', [13, -40], leg(1)],
    ['body', 'all', [0, -36], torso],
    ['armLeft', 'body', [-36, -94], armLeft, 1],
    ['sword', 'armRight', [67, -57], sword, 1],
    ['armRight', 'body', [36, -94], armRight, 2],
    ['collar', 'body', [0, -100], collar, 3],
    ['jaw', 'head', [0, -126], jaw, 4],
    ['head', 'body', [0, -112], skull, 5],
    ['crown', 'head', [0, -180], crown, 6],
  ],
  face: ['head', 'jaw', 'crown'],
  moves: `
<animation name="idle Idle animation" seconds="2.4">
  <body scaleY="0:1 1.2:1.025 2.4:1"/>
  <head turn="0:-3 1.2:3 2.4:-3"/>
  <jaw y="0:0 1.5:0 1.62:-6 1.74:0 1.86:-6 1.98:0"/>
  <crown turn="0:4 1.2:-4 2.4:4"/>
  <cloak scaleX="0:1 0.6:1.05 1.2:0.97 1.8:1.05 2.4:1" turn="0:-1.5 1.2:1.5 2.4:-1.5"/>
  <armLeft turn="0:0 1.2:-7 2.4:0"/> <armRight turn="0:0 1.2:4 2.4:0"/>
</animation>
<animation name="run Run" seconds="0.64">
  <all turn="0:-4 0.32:4 0.64:-4" y="0:0 0.16:8 0.32:0 0.48:8 0.64:0"/>
  <legLeft y="0:14 0.32:0 0.64:14"/> <legRight y="0:0 0.32:14 0.64:0"/>
  <armLeft turn="0:-26 0.32:18 0.64:-26"/> <armRight turn="0:-4 0.32:10 0.64:-4"/>
  <head turn="0:4 0.32:-4 0.64:4"/> <jaw y="0:0 0.16:-7 0.32:0 0.48:-7 0.64:0"/>
  <crown y="0:0 0.18:7 0.32:0 0.5:7 0.64:0"/>
  <cloak scaleX="0:1.08 0.32:0.95 0.64:1.08" turn="6"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <all x="0:0 0.24:-8 0.38:16 0.7:0" turn="0:0 0.24:8 0.38:-10 0.7:0"/>
  <armRight turn="0:0 0.24:50 0.38:-24 0.5:-24 0.7:0"/> <sword turn="0:0 0.24:-40 0.38:-84 0.5:-80 0.7:0"/>
  <armLeft turn="0:0 0.24:-30 0.38:20 0.7:0"/>
  <head turn="0:0 0.24:-6 0.38:8 0.7:0" scale="0:1 0.38:1.08 0.7:1"/> <jaw y="0:0 0.2:-8 0.45:-8 0.6:0"/>
  <crown y="0:0 0.38:0 0.5:10 0.62:0"/>
  <cloak scaleX="0:1 0.38:1.2 0.7:1"/>
</animation>`,
  hit:
      '<head turn="0:0 0.1:12 0.36:0"/> <jaw y="0:0 0.1:-10 0.3:0"/> <crown y="0:0 0.12:14 0.3:0" turn="0:0 0.12:14 0.3:0"/>',
  // He falls apart.
  fall: `<body turn="0:0 0.5:40" y="0:0 0.2:0 0.5:-26" alpha="0:1 0.55:1 0.8:0"/>
  <legLeft turn="0:0 0.4:-80" alpha="0:1 0.55:1 0.8:0"/> <legRight turn="0:0 0.4:80" alpha="0:1 0.55:1 0.8:0"/>
  <head x="0:0 0.5:-34" y="0:0 0.15:16 0.5:-44" turn="0:0 0.5:-90"/>
  <crown y="0:0 0.2:34 0.5:10" x="0:0 0.5:30" turn="0:0 0.5:-60"/>
  <armLeft turn="0:0 0.4:-70"/> <armRight turn="0:0 0.4:60"/>`,
};
