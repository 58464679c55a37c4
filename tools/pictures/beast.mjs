// The ancient beast that clans call: a horned giant on whose back an old temple has grown in.
import {line} from './nature.mjs';
import {both, eye, form, glow, lump, sided, stroke, tube} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const hide = '#c4813f', far = '#86503a', belly = '#f0cf94', stone = '#a9a69a', moss = '#7aa83e',
      ivory = '#fff0cc', rune = '#4af0d0';

function tail(p) {
  form(
      p, tube([
        [-140, -150, 44], [-196, -118, 32], [-244, -104, 23], [-282, -124, 16], [-300, -150, 12]
      ]),
      hide, {shade: 10});
  for (const d of ['M-216 -146L-232 -178L-240 -138Z', 'M-250 -128L-272 -152L-270 -116Z'])
    lump(p, d, stone, 7);
  for (const d
           of ['M-322 -176L-356 -186L-330 -154Z', 'M-306 -196L-316 -232L-286 -202Z',
               'M-282 -180L-252 -198L-272 -160Z'])
    lump(p, d, ivory, 7);
  form(
      p,
      'M-300 -204C-276 -204 -264 -188 -268 -168C-272 -150 -288 -142 -304 -144C-324 -148 -334 -162 -330 -180C-326 -196 -314 -204 -300 -204Z',
      stone, {shade: 10});
  stroke(p, 'M-312 -186L-302 -172L-310 -158', darker(stone, 0.5), 4);
}

// Steles of the temple, with signs that still shine.
function ruin(p) {
  const stele = (x, top, half, lean, low = -200) => {
    form(
        p,
        `M${x - half} ${low}L${x - half + lean} ${top + 12}L${x - half * 0.5 + lean} ${top}H${
            x + half * 0.6 + lean}L${x + half + lean} ${top + 16}L${x + half} ${low}Z`,
        stone, {shade: 11, light: 5});
    const y = top + 44;
    glow(p, x + lean, y, half * 1.4, 34, rune);
    p.path(
        `M${x + lean} ${y - 18}L${x + 11 + lean} ${y}L${x + lean} ${y + 18}L${x - 11 + lean} ${
            y}ZM${x + lean} ${y - 3}V${y + 3}`,
        {...line, fill: 'none', stroke: '#e0fff6', 'stroke-width': 5});
    p.path(
        `M${x - half + lean - 3} ${top + 14}L${x - half * 0.5 + lean} ${top - 3}H${
            x + half * 0.6 +
            lean}L${x + half + lean + 3} ${top + 18}Q${x + half * 0.6 + lean} ${top + 30} ${
            x + half * 0.3 + lean} ${top + 15}Q${x + lean} ${top + 28} ${x - half * 0.4 + lean} ${
            top + 14}Q${x - half * 0.8 + lean} ${top + 26} ${x - half + lean - 3} ${top + 14}Z`,
        {...line, fill: moss, stroke: darker(moss, 0.7), 'stroke-width': 4});
  };
  stele(-148, -276, 22, -16, -190);
  stele(20, -316, 24, 6);
  stele(-96, -330, 26, -9);
  stele(-36, -362, 30, 0);
}

function body(p) {
  form(
      p,
      'M-176 -130C-188 -196 -136 -250 -46 -254C40 -258 120 -222 126 -148C130 -88 84 -58 -20 -56C-110 -54 -166 -74 -176 -130Z',
      hide, {shade: 20, light: 7});
  p.path(
      'M-138 -84C-100 -62 -40 -60 20 -62C70 -64 106 -84 118 -116C80 -92 30 -88 -30 -88C-80 -88 -110 -88 -138 -84Z',
      {fill: belly, 'fill-opacity': 0.7});
  // Moss hangs down from the ruin.
  p.path(
      'M-166 -186C-140 -226 -90 -250 -40 -252C20 -254 60 -242 84 -220C78 -206 66 -214 60 -204C50 -190 38 -214 28 -206C16 -184 0 -186 -6 -204C-18 -216 -26 -180 -42 -182C-56 -184 -56 -210 -70 -208C-84 -206 -84 -180 -98 -184C-110 -190 -108 -204 -120 -202C-132 -198 -130 -180 -142 -176C-154 -174 -156 -184 -166 -186Z',
      {
        ...line,
        fill: p.linear([lighter(moss, 0.3), moss]),
        stroke: darker(moss, 0.7),
        'stroke-width': 5
      });
  for (const [x, y] of [
           [-150, -150], [-118, -160], [-134, -132], [-60, -158], [-28, -150], [-46, -130],
           [24, -170], [10, -146]])
    p.ellipse(x, y, 9, 6.5, {fill: darker(hide, 0.25), 'fill-opacity': 0.8});
}

// Like columns, with a knee and nails.
const leg = (x, color, nail) => (p) => {
  form(
      p,
      `M${x - 40} -128C${x - 30} -150 ${x + 30} -150 ${x + 40} -128C${x + 48} -96 ${x + 36} -70 ${
          x + 34} -44L${x + 42} -8Q${x + 42} 6 ${x + 28} 6H${x - 28}Q${x - 42} 6 ${x - 42} -8L${
          x - 34} -44C${x - 36} -70 ${x - 48} -96 ${x - 40} -128Z`,
      color, {shade: 13, light: 5});
  stroke(
      p, `M${x - 18} -62Q${x} -52 ${x + 18} -62M${x - 14} -48Q${x} -40 ${x + 14} -48`,
      darker(color, 0.45), 5);
  for (const dx of [-26, 0, 26])
    lump(p, `M${x + dx - 12} 6C${x + dx - 12} -14 ${x + dx + 12} -14 ${x + dx + 12} 6Z`, nail, 6);
};

function frill(p) {
  const rim =
      [[-124, -12, -104], [-130, -52, -84], [-116, -94, -56], [-82, -128, -32], [-38, -148, -12]];
  for (const [x, y, turn] of [...rim, ...rim.map(([x, y, turn]) => [-x, y, -turn])])
    p.group(
        `translate(${x} ${y}) rotate(${turn})`, () => lump(p, 'M-18 12L0 -30L18 12Z', ivory, 7));
  form(
      p,
      'M0 -152C70 -156 128 -112 130 -44C130 10 96 44 56 54H-56C-96 44 -130 10 -130 -44C-128 -112 -70 -156 0 -152Z',
      hide, {shade: 16, light: 7});
  p.path(
      'M0 -128C56 -130 104 -94 106 -42C106 0 80 24 50 34H-50C-80 24 -106 0 -106 -42C-104 -94 -56 -130 0 -128Z',
      {
        fill: p.radial([lighter(far, 0.1), far], [0.5, 0.8, 0.8]),
        stroke: darker(hide, 0.6),
        'stroke-width': 5
      });
  for (const side of [-1, 1]) {
    glow(p, side * 82, -46, 30, 40, rune);
    stroke(p, sided(side, 'M84 -76L97 -48L84 -20L71 -48ZM84 -52V-44'), '#d8fff4', 5.5);
  }
}

function jaw(p) {
  form(p, 'M-42 20C-40 66 -24 92 0 92C24 92 40 66 42 20Z', far, {shade: 10});
  p.path(
      'M-31 20C-30 54 -18 76 0 76C18 76 30 54 31 20Z',
      {fill: '#7a2030', stroke: '#2a0a14', 'stroke-width': 4});
  p.path('M-18 62C-12 48 12 48 18 62C12 74 -12 74 -18 62Z', {fill: '#f08a7a'});
}
function skull(p) {
  frill(p);
  for (const d of both('M20 -56C18 -100 42 -148 90 -176C76 -140 82 -96 62 -44Z')) {
    form(p, d, ivory, {shade: 9, light: 5});
  }
  stroke(
      p, 'M26 -88L66 -78M36 -112L72 -104M-26 -88L-66 -78M-36 -112L-72 -104', darker(ivory, 0.35),
      5);
  form(
      p,
      'M0 -78C50 -80 80 -54 76 -16C73 10 56 20 48 38C42 58 24 70 0 70C-24 70 -42 58 -48 38C-56 20 -73 10 -76 -16C-80 -54 -50 -80 0 -78Z',
      hide, {shade: 14, light: 6});
  // The beak.
  form(
      p,
      'M0 18C26 18 42 30 42 46C38 62 20 66 10 70L0 86L-10 70C-20 66 -38 62 -42 46C-42 30 -26 18 0 18Z',
      '#5a4048', {shade: 9, light: 4});
  for (const d of both('M14 34L24 30L22 42Z'))
    p.path(d, {...line, fill: '#1c0f1c', stroke: '#1c0f1c', 'stroke-width': 3});
  for (const x of [-38, 38])
    eye(p, x, -18, 22, {iris: '#f09a1a', frown: darker(hide, 0.72), slit: true});
  form(
      p, 'M-20 22C-18 -4 -8 -26 2 -48C10 -26 20 -4 20 22C8 30 -8 30 -20 22Z', ivory,
      {edge: 7, shade: 7});
  stroke(p, 'M-14 4Q0 12 15 4M-9 -12Q1 -6 10 -12', darker(ivory, 0.35), 4);
}
const lift = (draw) => (p) => p.group('translate(128 -172)', () => draw(p));

// Raised by its steps.
function dust(p) {
  for (const [x, r] of [[-190, 20], [-160, 28], [-70, 24], [40, 22], [130, 30], [176, 22]])
    p.ellipse(
        x, -r * 0.4, r * 1.3, r,
        {fill: p.radial({0: ['#fff4d8', 0.9], 0.6: ['#e8cfa0', 0.7], 1: ['#e8cfa0', 0]})});
}

export const beast = {
  height: 380,
  scale: 1.5,
  shadow: [470, 80],
  pieces: [
    ['tail', 'body', [-160, -140], tail, -4],
    ['ruin', 'body', [-40, -230], ruin, -3],
    ['hindFar', 'all', [-50, -120], leg(-56, far, '#d8c4a0'), -2],
    ['foreFar', 'all', [116, -120], leg(120, far, '#d8c4a0'), -2],
    ['body', 'all', [-20, -70], body, -1],
    ['hind', 'all', [-124, -120], leg(-124, hide, ivory)],
    ['fore', 'all', [44, -120], leg(44, hide, ivory)],
    ['jaw', 'head', [128, -150], lift(jaw), 2],
    ['head', 'body', [104, -160], lift(skull), 3],
    ['dust', 'all', [0, 0], dust, 4],
  ],
  face: ['head', 'jaw'],
  moves: `
<animation name="idle Idle animation" seconds="3">
  <body scaleY="0:1 1.5:1.025 3:1"/>
  <head turn="0:-2.5 1.5:2.5 3:-2.5" y="0:0 1.4:5 3:0"/>
  <jaw y="0:0 1.7:0 2.1:-12 2.6:0"/>
  <tail turn="0:-5 0.75:5 1.5:-5 2.25:5 3:-5"/>
  <ruin y="0:0 1.5:2 3:0"/>
  <dust alpha="0"/>
</animation>
<animation name="run Run" seconds="0.96">
  <all y="0:0 0.24:9 0.48:0 0.72:9 0.96:0" turn="0:-1.5 0.48:1.5 0.96:-1.5"/>
  <hind turn="0:-20 0.48:18 0.96:-20" y="0:0 0.24:0 0.72:14 0.96:0"/> <foreFar turn="0:-20 0.48:18 0.96:-20" y="0:0 0.24:0 0.72:14 0.96:0"/>
  <fore turn="0:18 0.48:-20 0.96:18" y="0:0 0.24:14 0.48:0"/> <hindFar turn="0:18 0.48:-20 0.96:18" y="0:0 0.24:14 0.48:0"/>
  <head turn="0:4 0.24:-3 0.48:4 0.72:-3 0.96:4"/>
  <tail turn="0:-10 0.48:10 0.96:-10"/>
  <ruin turn="0:1.5 0.48:-1.5 0.96:1.5"/>
  <dust alpha="0:0.9 0.3:0 0.47:0 0.48:0.9 0.8:0 0.95:0 0.96:0.9" scale="0:0.8 0.3:1.1 0.47:1.1 0.48:0.8 0.8:1.1 0.95:1.1 0.96:0.8"/>
</animation>
<animation name="attack Skill" seconds="0.8">
  <all x="0:0 0.28:-26 0.44:44 0.8:0" turn="0:0 0.28:13 0.44:-5 0.6:0"/>
  <fore turn="0:0 0.28:36 0.42:0" y="0:0 0.28:26 0.42:0"/> <foreFar turn="0:0 0.28:46 0.42:0" y="0:0 0.28:26 0.42:0"/>
  <head turn="0:0 0.28:16 0.44:-16 0.8:0" scale="0:1 0.44:1.1 0.8:1"/> <jaw y="0:0 0.2:-22 0.4:-22 0.6:0"/>
  <tail turn="0:0 0.28:-24 0.44:18 0.8:0"/>
  <ruin y="0:0 0.44:0 0.5:8 0.6:0"/>
  <dust alpha="0:0 0.41:0 0.44:1 0.8:0" scale="0:0.7 0.41:0.7 0.8:1.25"/>
</animation>`,
  hit: '<head turn="0:0 0.1:8 0.36:0"/> <jaw y="0:0 0.1:-14 0.36:0"/> <dust alpha="0"/>',
  // Its legs give way.
  fall: `<all alpha="0:1 0.55:1 0.8:0"/>
  <body y="0:0 0.15:10 0.4:-56" turn="0:0 0.4:-5"/> <head turn="0:0 0.2:10 0.45:-24"/>
  <fore y="0:0 0.4:-60" scaleY="0:1 0.4:0.5"/> <hind y="0:0 0.4:-60" scaleY="0:1 0.4:0.5"/>
  <foreFar y="0:0 0.4:-60" scaleY="0:1 0.4:0.5"/> <hindFar y="0:0 0.4:-60" scaleY="0:1 0.4:0.5"/>
  <tail turn="0:0 0.5:26"/> <dust alpha="0:0 0.34:0 0.4:1 0.8:0" scale="0:0.7 0.34:0.7 0.8:1.3"/>`,
};
