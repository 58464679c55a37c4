// The god of fire: a horned dragon with burning wings.
import {line} from './nature.mjs';
import {both, form, glow, sided, stroke} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const hide = '#c83a2a', deep = '#7a2030', belly = '#ffc060', horn = '#4a3040', eye = '#fff06a',
      ivory = '#fff0d0';

const wing = (side) => (p) => {
  form(
      p,
      sided(
          side,
          'M50 -236C80 -320 130 -372 196 -392C190 -360 196 -336 216 -316C196 -306 190 -284 200 -256C176 -254 164 -236 168 -206C142 -216 118 -206 108 -176C94 -196 74 -200 54 -190Z'),
      '#e8602a', {shade: 13});
  for (const d
           of ['M60 -230C110 -290 160 -330 212 -316', 'M60 -226C110 -262 150 -274 196 -256',
               'M60 -222C100 -234 136 -230 164 -208'])
    stroke(p, sided(side, d), darker('#e8602a', 0.55), 6);
  form(
      p, sided(side, 'M44 -240C72 -330 128 -386 204 -410C150 -364 92 -310 66 -222Z'), hide,
      {shade: 7});
  form(p, sided(side, 'M186 -396L214 -432L210 -400Z'), ivory, {edge: 6, shade: 3});
};

function tail(p) {
  form(p, 'M-40 -70C-120 -50 -176 -60 -178 -118C-160 -96 -110 -108 -50 -130Z', hide, {shade: 10});
  form(
      p,
      'M-178 -104C-206 -120 -210 -152 -190 -190C-186 -172 -180 -168 -172 -180C-156 -160 -156 -126 -178 -104Z',
      '#ff9a2a', {edge: 7});
  p.path(
      'M-180 -116C-194 -128 -194 -144 -186 -160C-180 -148 -168 -140 -180 -116Z', {fill: '#fff0a0'});
}

function torso(p) {
  form(
      p,
      'M-70 -272C-122 -252 -126 -196 -88 -130C-76 -96 -60 -60 0 -56C60 -60 76 -96 88 -130C126 -196 122 -252 70 -272C40 -286 -40 -286 -70 -272Z',
      hide, {shade: 16, light: 6});
  for (const [y, w] of [
           [-92, 34], [-116, 42], [-140, 50], [-164, 58], [-188, 64], [-212, 64], [-236, 56]])
    form(
        p, `M${- w} ${y}Q0 ${y + 14} ${w} ${y}L${w - 5} ${y + 22}Q0 ${y + 40} ${5 - w} ${y + 22}Z`,
        belly, {edge: 5, shade: 6, light: 3});
  glow(p, 0, -186, 64, 84, '#fff060');
  for (const d of ['M-22 -210L-4 -186L-16 -160L4 -132', 'M18 -220L8 -196L24 -172'])
    stroke(p, d, '#fffbd0', 5);
}

const leg = (side) => (p) => {
  form(
      p, sided(side, 'M22 -112C70 -136 116 -104 106 -50L98 -16H34C20 -40 10 -84 22 -112Z'), hide,
      {shade: 13});
  form(
      p, sided(side, 'M26 -26C60 -38 96 -32 108 -10C114 4 104 6 90 6H32C18 4 16 -14 26 -26Z'), deep,
      {shade: 7});
  for (const x of [34, 62, 90])
    form(
        p, sided(side, `M${x - 11} -8Q${x} -18 ${x + 11} -8L${x + 4} 14Z`), ivory,
        {edge: 6, shade: 4, light: 2});
};

const arm = (side) => (p) => {
  form(
      p,
      sided(
          side,
          'M70 -266C116 -290 166 -260 168 -212C172 -176 162 -144 144 -122L98 -138C106 -176 92 -204 66 -214Z'),
      hide, {shade: 15, light: 6});
  form(
      p,
      sided(
          side,
          'M90 -146C112 -166 156 -156 160 -126C162 -100 144 -90 126 -90C104 -90 86 -118 90 -146Z'),
      deep, {shade: 8});
  for (const [x, y, dx] of [[96, -108, -14], [120, -92, -4], [146, -100, 10]])
    form(
        p, sided(side, `M${x - 11} ${y - 8}L${x + 11} ${y - 6}L${x + dx} ${y + 42}Z`), ivory,
        {edge: 6, shade: 5, light: 2});
  const scales =
      'M92 -236Q102 -226 112 -236M120 -244Q130 -234 140 -244M106 -208Q116 -198 126 -208M134 -216Q144 -206 154 -216M120 -180Q130 -170 140 -180';
  stroke(p, sided(side, scales), darker(hide, 0.4), 5);
  for (const d
           of ['M108 -276L132 -322L142 -264Z', 'M144 -258L184 -282L164 -230Z',
               'M160 -214L196 -216L164 -184Z'])
    form(p, sided(side, d), horn, {edge: 7, shade: 6});
};

function jaw(p) {
  form(p, 'M-50 -10C-50 34 -30 60 0 60C30 60 50 34 50 -10Z', deep, {shade: 9});
  p.path(
      'M-40 -10C-40 26 -22 46 0 46C22 46 40 26 40 -10Z',
      {fill: p.linear(['#fffbc0', '#ffb02a', '#d83a1a']), stroke: '#2a0a14', 'stroke-width': 4});
  for (const d of both('M26 38L36 6L42 24ZM8 48L16 26L22 44Z'))
    p.path(d, {...line, fill: ivory, stroke: '#2a1420', 'stroke-width': 3.5});
}
function skull(p) {
  for (
      const d of both(
          'M22 -62C30 -96 56 -112 84 -106C112 -100 126 -124 118 -162C152 -128 142 -74 96 -66C74 -62 64 -52 56 -34Z')) {
    form(p, d, horn, {shade: 9, light: 6});
  }
  for (const d of both('M60 -98L66 -70M80 -100L84 -70M100 -104L110 -80'))
    stroke(p, d, darker(horn, 0.6), 5);
  for (const d of [...both('M50 -36L102 -50L64 -16Z'), ...both('M48 -12L90 -4L50 12Z')])
    form(p, d, deep, {edge: 7, shade: 4});
  // A brow like a roof over burning eyes, and a snout that narrows towards the nose.
  form(
      p,
      'M0 -80C40 -80 62 -58 58 -30C56 -12 48 -2 46 10C42 26 22 22 0 22C-22 22 -42 26 -46 10C-48 -2 -56 -12 -58 -30C-62 -58 -40 -80 0 -80Z',
      hide, {shade: 12, light: 6});
  for (const x of [-30, 30]) glow(p, x, -26, 36, 26, '#ffb02a');
  for (const d of both('M10 -14C18 -36 36 -44 56 -42C52 -20 34 -4 10 -14Z'))
    p.path(d, {
      ...line,
      fill: p.linear(['#ffffff', eye, '#ff8a1a']),
      stroke: '#2a0a14',
      'stroke-width': 5
    });
  for (const d of both('M33 -40L38 -26L32 -12L28 -26Z')) p.path(d, {fill: '#2a0a14'});
  form(
      p, 'M-13 -30H13L22 -8L34 8C30 20 14 22 0 22C-14 22 -30 20 -34 8L-22 -8Z', lighter(hide, 0.12),
      {edge: 5, shade: 7, light: 4});
  for (const d of both('M10 6L22 -2L20 10Z'))
    p.path(d, {...line, fill: '#ff9a2a', stroke: '#2a0a14', 'stroke-width': 4});
  for (const d of both('M2 -32L62 -66L68 -46L14 -18Z'))
    form(p, d, deep, {edge: 6, shade: 4, light: 3});
  form(p, 'M0 -116L13 -72L0 -34L-13 -72Z', horn, {edge: 6, shade: 5});
  for (const d of both('M26 18L46 8L38 54Z')) form(p, d, ivory, {edge: 6, shade: 4, light: 2});
  for (const d of both('M4 22L20 20L12 38Z')) form(p, d, ivory, {edge: 5, shade: 2, light: 1});
}
const lift = (draw) => (p) => p.group('translate(0 -292)', () => draw(p));

const flames = (p) => {
  for (const [x, s] of [[-150, 0.9], [-96, 0.7], [98, 0.75], [150, 0.95]])
    p.group(`translate(${x} 6) scale(${s})`, () => {
      p.path(
          'M0 0C-40 -4 -40 -44 -18 -70C-16 -54 -8 -52 -4 -60C-8 -84 2 -104 16 -118C12 -92 40 -66 36 -36C34 -12 20 0 0 0Z',
          {
            ...line,
            fill: p.linear(['#ffd83a', '#ff8a1a', '#e0401a']),
            stroke: '#8a1a1a',
            'stroke-width': 6
          });
      p.path(
          'M2 -6C-16 -8 -18 -30 -6 -44C-4 -34 4 -36 6 -52C20 -34 24 -8 2 -6Z', {fill: '#fff4a8'});
    });
};

export const dragon = {
  height: 460,
  face: ['head', 'jaw'],
  pieces: [
    ['flames', 'all', [0, 0], flames, -3],
    ['wingLeft', 'body', [-60, -220], wing(-1), -2],
    ['wingRight', 'body', [60, -220], wing(1), -2],
    ['tail', 'all', [-50, -90], tail, -1],
    ['body', 'all', [0, -60], torso],
    ['legLeft', 'all', [-60, -90], leg(-1), 1],
    ['legRight', 'all', [60, -90], leg(1), 1],
    ['armLeft', 'body', [-100, -246], arm(-1), 2],
    ['armRight', 'body', [100, -246], arm(1), 2],
    ['head', 'body', [0, -248], lift(skull), 4],
    ['jaw', 'head', [0, -296], lift(jaw), 3],
  ],
  moves: `
<animation name="idle Idle animation" seconds="2.6">
  <body scaleY="0:1 1.3:1.025 2.6:1"/>
  <head turn="0:-3 1.3:3 2.6:-3" y="0:0 1.2:4 2.6:0"/>
  <jaw y="0:0 1.5:0 1.8:-10 2.2:0"/>
  <wingLeft turn="0:0 1.3:-9 2.6:0"/> <wingRight turn="0:0 1.3:9 2.6:0"/>
  <armLeft turn="0:0 1.3:-4 2.6:0"/> <armRight turn="0:0 1.3:4 2.6:0"/>
  <tail turn="0:-4 1.3:8 2.6:-4"/>
  <flames scaleY="0:0.9 0.4:1.12 0.9:0.86 1.3:1.1 1.8:0.9 2.2:1.14 2.6:0.9"/>
</animation>
<animation name="run Run" seconds="0.8">
  <all turn="0:-4 0.4:4 0.8:-4" y="0:0 0.2:8 0.4:0 0.6:8 0.8:0"/>
  <legLeft y="0:18 0.4:0 0.8:18"/> <legRight y="0:0 0.4:18 0.8:0"/>
  <armLeft turn="0:-20 0.4:8 0.8:-20"/> <armRight turn="0:-8 0.4:20 0.8:-8"/>
  <wingLeft turn="0:-12 0.4:10 0.8:-12"/> <wingRight turn="0:12 0.4:-10 0.8:12"/>
  <head turn="0:4 0.4:-4 0.8:4"/> <tail turn="0:-8 0.4:8 0.8:-8"/>
  <flames scaleY="0:0.8 0.4:1.1 0.8:0.8"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <all y="0:0 0.26:16 0.38:-4 0.7:0" turn="0:0 0.26:6 0.38:-7 0.7:0"/>
  <armLeft turn="0:0 0.26:-125 0.38:-14 0.7:0"/> <armRight turn="0:0 0.26:125 0.38:14 0.7:0"/>
  <wingLeft turn="0:0 0.26:-26 0.38:16 0.7:0"/> <wingRight turn="0:0 0.26:26 0.38:-16 0.7:0"/>
  <head scale="0:1 0.26:0.96 0.38:1.14 0.7:1"/> <jaw y="0:0 0.24:-14 0.42:-16 0.6:0"/>
  <flames scale="0:1 0.38:1.45 0.7:1"/>
</animation>`
};
