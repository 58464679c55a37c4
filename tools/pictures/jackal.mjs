// The god of sand: a crowned jackal, taller than the other gods.
import {line} from './nature.mjs';
import {both, form, glow, mirrored, sided, stroke} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const fur = '#4a3a5e', gold = '#f0b436', lapis = '#2f6ac0', cloth = '#f0dcae', eye = '#7affd8',
      sand = '#e8b860';

const leg = (side) => (p) => {
  form(
      p,
      sided(
          side,
          'M12 -190C50 -206 84 -190 80 -140C78 -110 62 -96 58 -78L64 -40L36 -26C26 -60 20 -80 24 -100C14 -130 6 -160 12 -190Z'),
      fur, {shade: 11});
  form(
      p,
      sided(side, 'M30 -60C44 -66 58 -64 66 -56L68 -24L90 -8C96 4 88 8 76 8H34C22 8 24 -8 30 -20Z'),
      fur, {shade: 8});
  for (const x of [46, 64, 82])
    form(
        p, sided(side, `M${x - 8} -4H${x + 8}L${x + 4} 14Z`), '#fff0d0',
        {edge: 5, shade: 3, light: 1});
  form(
      p, sided(side, 'M22 -80Q44 -70 66 -80V-58Q44 -46 26 -58Z'), gold,
      {edge: 6, shade: 5, light: 3});
};

function kilt(p) {
  form(p, 'M-64 -236H64L86 -150L40 -134H-40L-86 -150Z', cloth, {shade: 12});
  for (const d of both('M24 -230L44 -136M48 -230L70 -144')) stroke(p, d, '#b8945a', 4);
  form(p, 'M-24 -240H24L30 -130L0 -104L-30 -130Z', lapis, {shade: 7});
  for (const y of [-206, -176, -146]) stroke(p, `M-25 ${y}Q0 ${y + 12} 25 ${y}`, gold, 6);
  form(p, 'M-68 -250Q0 -232 68 -250V-226Q0 -206 -68 -226Z', gold, {edge: 6, shade: 6, light: 3});
  p.circle(0, -228, 12, {
    fill: p.radial([lighter(eye, 0.7), eye, darker(eye, 0.5)], [0.4, 0.35, 0.7]),
    stroke: '#2a1a30',
    'stroke-width': 4
  });
}

function torso(p) {
  form(
      p,
      'M-100 -374C-60 -396 60 -396 100 -374C106 -330 78 -290 58 -236H-58C-78 -290 -106 -330 -100 -374Z',
      fur, {shade: 15, light: 6});
  for (const d of both(
           'M4 -318C30 -306 62 -312 78 -334M6 -282C20 -276 40 -278 56 -286M8 -260Q28 -254 48 -262'))
    stroke(p, d, darker(fur, 0.5), 5);
  // The broad collar.
  for (const [r, color] of [[1, gold], [0.8, lapis], [0.62, gold], [0.44, '#d8503a']])
    form(
        p,
        `M${- 96 * r} -384C${- 84 * r} ${- 384 + 74 * r} ${84 * r} ${- 384 + 74 * r} ${
            96 * r} -384C${60 * r} -402 ${- 60 * r} -402 ${- 96 * r} -384Z`,
        color, {edge: 6, shade: 5, light: 3});
}

const arm = (side) => (p) => {
  form(
      p,
      sided(
          side,
          'M84 -378C126 -392 160 -362 158 -318L156 -280L148 -222H110L106 -282C98 -318 76 -346 84 -378Z'),
      fur, {shade: 13});
  stroke(p, sided(side, 'M108 -300C116 -318 134 -322 148 -308'), darker(fur, 0.5), 5);
  form(
      p, sided(side, 'M100 -272Q128 -260 160 -272L152 -226Q128 -216 106 -226Z'), gold,
      {edge: 7, shade: 7, light: 3});
  stroke(p, sided(side, 'M106 -250Q130 -240 154 -250'), lapis, 8);
  form(
      p,
      sided(
          side,
          'M102 -226C114 -238 142 -238 154 -226C164 -204 152 -182 130 -180C106 -182 94 -204 102 -226Z'),
      fur, {shade: 8});
  for (const x of [108, 126, 144])
    form(
        p, sided(side, `M${x - 8} -192H${x + 8}L${x - 3} -158Z`), '#fff0d0',
        {edge: 6, shade: 4, light: 2});
};
const guard = (side) => (p) => {
  for (const [d, color] of [
           ['M78 -354C110 -344 150 -326 176 -286C182 -340 150 -396 96 -400Z', gold],
           ['M74 -376C104 -372 142 -360 164 -326C162 -372 136 -406 90 -408Z', lapis],
           ['M70 -392C96 -396 126 -388 146 -366C138 -398 112 -416 82 -414Z', gold]])
    form(p, sided(side, d), color, {shade: 9, light: 4});
};

// A cloak that the desert's wind moves.
function cloak(p) {
  form(
      p,
      'M-104 -392C-150 -280 -170 -160 -156 -40L-124 -64L-98 -30L-60 -58L-20 -34L20 -58L60 -32L98 -60L130 -34L156 -60C166 -170 150 -280 104 -392Z',
      '#8a2f4a', {shade: 18});
  for (const d of both('M96 -340C116 -250 126 -150 122 -74M60 -300C72 -220 76 -140 74 -60'))
    stroke(p, d, '#4a1430', 6);
}

function staff(p) {
  form(p, 'M114 -430H126V6H114Z', gold, {edge: 7, shade: 4, light: 2});
  for (const y of [-400, -160, -60])
    form(p, `M110 ${y}H130V${y + 14}H110Z`, lapis, {edge: 5, shade: 3, light: 2});
  glow(p, 120, -470, 60, 60, eye);
  form(
      p,
      'M120 -432C70 -440 70 -506 104 -526C92 -500 98 -466 120 -462C142 -466 148 -500 136 -526C170 -506 170 -440 120 -432Z',
      gold, {shade: 7});
  p.circle(120, -486, 16, {
    fill: p.radial([lighter(eye, 0.8), eye, darker(eye, 0.5)], [0.4, 0.35, 0.7]),
    stroke: '#12283a',
    'stroke-width': 5
  });
}

// The muzzle points to the viewer's right, as all figures look.
function head(p) {
  for (const d of both('M16 -62C14 -110 30 -146 58 -168C66 -130 62 -92 48 -52Z'))
    form(p, d, fur, {shade: 9, light: 5});
  for (const d of both('M30 -70C30 -104 40 -128 52 -144C56 -114 52 -86 44 -62Z'))
    p.path(d, {fill: '#c86a6a', 'fill-opacity': 0.75});
  // Cloth of the head, then the face.
  for (const d of both('M30 -66C72 -60 78 -20 82 44L48 56L34 0Z')) {
    form(p, d, lapis, {shade: 8});
    const stripes = 'M30 -52L90 -40M30 -30L90 -16M30 -6L90 8M30 20L90 32M30 44L90 54';
    p.within(
        d,
        () => p.path(
            d.startsWith('M-') ? mirrored(stripes) : stripes,
            {fill: 'none', stroke: gold, 'stroke-width': 8}));
  }
  form(
      p,
      'M0 -76C36 -76 52 -52 46 -24C42 -4 26 8 22 30C18 50 12 56 0 56C-12 56 -18 50 -22 30C-26 8 -42 -4 -46 -24C-52 -52 -36 -76 0 -76Z',
      fur, {shade: 10, light: 6});
  p.path('M-14 -4C-10 -20 10 -20 14 -4L12 34H-12Z', {fill: lighter(fur, 0.22)});
  p.path('M-13 34C-13 24 13 24 13 34C13 44 6 48 0 48C-6 48 -13 44 -13 34Z', {fill: '#140c1c'});
  for (const d of both('M9 46L21 34L17 64Z')) form(p, d, '#fff6e0', {edge: 5, shade: 3, light: 1});
  p.ellipse(-4, 32, 5, 3, {fill: '#ffffff', 'fill-opacity': 0.6});
  for (const x of [-24, 24]) glow(p, x, -24, 32, 24, eye);
  for (const d of both('M8 -16C16 -32 30 -36 44 -34C40 -20 26 -10 8 -16Z'))
    p.path(d, {...line, fill: p.linear(['#ffffff', eye]), stroke: '#140c1c', 'stroke-width': 5});
  for (const d of both('M40 -32L56 -36M22 -12L26 6')) stroke(p, d, gold, 5);
  // The crown.
  form(
      p, 'M-46 -56C-30 -72 30 -72 46 -56L44 -40C28 -56 -28 -56 -44 -40Z', gold,
      {edge: 6, shade: 5, light: 3});
  form(
      p, 'M-38 -62L-46 -106L-24 -88L0 -128L24 -88L46 -106L38 -62C24 -74 -24 -74 -38 -62Z', gold,
      {shade: 8, light: 5});
  p.path(
      'M0 -104L11 -86L0 -70L-11 -86Z',
      {...line, fill: p.linear(['#ffb0a0', '#e03a3a']), stroke: '#5a1a1a', 'stroke-width': 4});
}
const lift = (draw) => (p) => p.group('translate(0 -410)', () => draw(p));

function storm(p) {
  for (const [y, rx, ry, opacity] of [[-2, 170, 30, 0.9], [-22, 130, 22, 0.6], [-40, 90, 16, 0.4]])
    p.ellipse(0, y, rx, ry, {
      fill: p.radial({0: [lighter(sand, 0.5), opacity], 0.7: [sand, opacity * 0.8], 1: [sand, 0]})
    });
  stroke(p, 'M-150 -6C-90 22 90 22 150 -10M-110 -26C-60 -8 70 -8 118 -30', '#fff0c8', 5);
}

export const jackal = {
  height: 590,
  scale: 1.9,
  face: ['head'],
  pieces: [
    ['storm', 'all', [0, -4], storm, -2],
    ['cloak', 'body', [0, -390], cloak, -1],
    ['legLeft', 'all', [-44, -180], leg(-1)],
    ['legRight', 'all', [44, -180], leg(1)],
    ['body', 'all', [0, -230], torso],
    ['kilt', 'body', [0, -240], kilt],
    ['armLeft', 'body', [-112, -366], arm(-1), 1],
    ['staff', 'armRight', [128, -206], (p) => p.group('translate(8 0)', () => staff(p))],
    ['armRight', 'body', [112, -366], arm(1), 1],
    ['guardLeft', 'body', [-90, -390], guard(-1), 2],
    ['guardRight', 'body', [90, -390], guard(1), 2],
    ['head', 'body', [0, -392], lift(head), 3],
  ],
  moves: `
<animation name="idle Idle animation" seconds="2.8">
  <body scaleY="0:1 1.4:1.018 2.8:1"/>
  <head turn="0:-2.5 1.4:2.5 2.8:-2.5" y="0:0 1.4:3 2.8:0"/>
  <armLeft turn="0:0 1.4:-4 2.8:0"/> <staff turn="0:0 1.4:1 2.8:0"/>
  <guardLeft y="0:0 1.4:4 2.8:0"/> <guardRight y="0:0 1.4:4 2.8:0"/>
  <cloak scaleX="0:1 0.7:1.05 1.4:0.98 2.1:1.06 2.8:1" turn="0:-1.5 1.4:1.5 2.8:-1.5"/>
  <storm scaleX="0:1 0.7:1.1 1.4:1 2.1:1.1 2.8:1"/>
</animation>
<animation name="run Run" seconds="0.9">
  <all turn="0:-2.5 0.45:2.5 0.9:-2.5" y="0:0 0.22:8 0.45:0 0.67:8 0.9:0"/>
  <legLeft y="0:20 0.45:0 0.9:20"/> <legRight y="0:0 0.45:20 0.9:0"/>
  <armLeft turn="0:-16 0.45:12 0.9:-16"/> <armRight turn="0:2 0.45:-4 0.9:2"/>
  <head turn="0:2.5 0.45:-2.5 0.9:2.5"/>
  <cloak scaleX="0:1.08 0.45:0.96 0.9:1.08" turn="5"/>
  <storm scaleX="0:1.15 0.45:0.95 0.9:1.15"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <all y="0:0 0.26:14 0.38:-4 0.7:0" turn="0:0 0.26:5 0.38:-8 0.7:0"/>
  <armRight turn="0:0 0.26:58 0.38:-6 0.7:0"/> <staff turn="0:0 0.26:-44 0.38:-8 0.7:0" y="0:0 0.26:26 0.38:-6 0.7:0"/>
  <armLeft turn="0:0 0.26:-110 0.38:-30 0.7:0"/>
  <head turn="0:0 0.26:-4 0.38:6 0.7:0"/>
  <cloak scaleX="0:1 0.38:1.25 0.7:1"/>
  <storm scale="0:1 0.38:1.5 0.7:1"/>
</animation>`
};
