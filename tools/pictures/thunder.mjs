// The god of thunder: a smith in armour who beats the storm out of his anvil.
import {line} from './nature.mjs';
import {both, form, glow, sided, stroke} from './sculpt.mjs';
import {lighter} from './svg.mjs';

const steel = '#8494c0', dark = '#3c4374', brass = '#e8b040', bolt = '#ffe24a', hide = '#6a4038',
      storm = '#7fd4ff';

function rivets(p, places, color = brass) {
  for (const [x, y] of places)
    p.circle(x, y, 3.6, {fill: lighter(color, 0.5), stroke: '#2a1a30', 'stroke-width': 2});
}
const spark = (p, d, width = 5) => {
  p.path(d, {
    ...line,
    fill: 'none',
    stroke: '#2f5ae0',
    'stroke-width': width * 2.4,
    'stroke-opacity': 0.8
  });
  stroke(p, d, '#fff27a', width);
};

function head(p) {
  // Beard, face in the dark of the helmet, helmet with horns.
  form(
      p, 'M-34 -18L-44 22L-30 14L-26 44L-12 30L0 62L12 30L26 44L30 14L44 22L34 -18Z', '#e4ecff',
      {shade: 7});
  stroke(p, 'M-14 4L-10 30M0 6V44M14 4L10 30', '#8a98c8', 3);
  for (const d of both('M26 -52C44 -50 62 -62 64 -92C80 -64 66 -28 36 -22Z'))
    form(p, d, '#e8d8b0', {shade: 8});
  form(
      p, 'M-42 4C-50 -44 -30 -76 0 -76C30 -76 50 -44 42 4L24 14L20 -14H-20L-24 14Z', steel,
      {shade: 10});
  p.path(
      'M-30 -30L-4 -16V6H4V-16L30 -30L26 2L14 12H-14L-26 2Z',
      {...line, fill: '#150d24', stroke: '#150d24', 'stroke-width': 3});
  for (const x of [-15, 15]) glow(p, x, -12, 17, 13, bolt);
  for (const d of both('M7 -9L25 -19L22 -7Q14 -3 7 -9Z'))
    p.path(d, {...line, fill: '#fffde0', stroke: bolt, 'stroke-width': 2});
  form(p, 'M-9 -84L0 -92L9 -84L7 4L0 12L-7 4Z', brass, {edge: 6, shade: 5, light: 2});
  form(
      p, 'M-46 -34C-30 -50 30 -50 46 -34L42 -22C28 -36 -28 -36 -42 -22Z', brass,
      {edge: 6, shade: 4, light: 2});
}

function torso(p) {
  form(
      p,
      'M-96 -262C-60 -292 60 -292 96 -262C108 -216 84 -160 62 -122H-62C-84 -160 -108 -216 -96 -262Z',
      dark);
  form(
      p,
      'M-84 -268C-50 -284 -8 -276 0 -262C8 -276 50 -284 84 -268C92 -236 70 -200 0 -190C-70 -200 -92 -236 -84 -268Z',
      steel, {shade: 14});
  for (const [y, w] of [[-186, 56], [-160, 50], [-136, 46]])
    form(
        p, `M${- w} ${y}Q0 ${y + 14} ${w} ${y}L${w - 5} ${y + 22}Q0 ${y + 38} ${5 - w} ${y + 22}Z`,
        steel, {edge: 6, shade: 6, light: 3});
  glow(p, 0, -228, 46, 46, storm);
  rivets(p, [[-72, -254], [72, -254], [-58, -212], [58, -212]]);
}

function apron(p) {
  form(p, 'M-66 -132H66L76 -70L40 -44L0 -34L-40 -44L-76 -70Z', hide);
  for (const d of both('M30 -128H68L84 -66L50 -52Z')) form(p, d, steel, {shade: 8});
  form(p, 'M-70 -140Q0 -122 70 -140V-118Q0 -100 -70 -118Z', '#4a2c2c', {edge: 6, shade: 5});
  form(p, 'M0 -140L20 -120L0 -98L-20 -120Z', brass, {edge: 6, shade: 5});
}

const leg = (side) => (p) => {
  form(p, sided(side, 'M12 -96H62L66 -40H16Z'), dark);
  form(
      p, sided(side, 'M8 -62Q38 -78 70 -62L74 -22L78 -2Q78 4 70 4H8Q0 4 2 -4L8 -24Z'), steel,
      {shade: 10});
  form(p, sided(side, 'M18 -70L40 -86L62 -70L40 -48Z'), brass, {edge: 6, shade: 6});
  stroke(p, sided(side, 'M10 -20Q40 -10 74 -20'), '#2a2c50', 4);
};

// Hanging from the shoulder, the fist at the end.
const arm = (side) => (p) => {
  form(
      p, sided(side, 'M96 -262C122 -264 146 -240 146 -206L142 -176H100C92 -206 88 -238 96 -262Z'),
      '#b0705a');
  form(p, sided(side, 'M92 -196Q122 -210 154 -194L162 -140Q128 -124 94 -140Z'), steel, {shade: 11});
  form(
      p, sided(side, 'M96 -146Q128 -132 160 -146L166 -116Q160 -94 130 -92Q98 -94 92 -116Z'), dark,
      {shade: 9});
  stroke(p, sided(side, 'M112 -118V-98M128 -118V-95M144 -118V-98'), '#1a1a3a', 4);
  stroke(p, sided(side, 'M94 -168Q126 -154 158 -168'), brass, 6);
};
// Closed about the hammer.
function fingers(p) {
  for (const y of [-138, -124, -110])
    form(
        p, `M98 ${y}H132Q138 ${y} 138 ${y + 6}Q138 ${y + 12} 132 ${y + 12}H98Z`, dark,
        {edge: 6, shade: 3, light: 2});
}
// Lightning that he holds in his other hand.
function charge(p) {
  glow(p, -130, -88, 62, 62, storm);
  spark(p, 'M-130 -100L-150 -78L-134 -72L-152 -40', 6);
  spark(p, 'M-124 -98L-108 -72L-122 -66L-106 -34', 5);
  spark(p, 'M-146 -106L-172 -100L-164 -88L-184 -78', 4);
}
const pauldron = (side) => (p) => {
  for (const d of ['M112 -318L126 -364L138 -306Z', 'M146 -300L178 -334L168 -282Z'])
    form(p, sided(side, d), '#f0e4c8', {edge: 7, shade: 6});
  form(
      p,
      sided(
          side,
          'M70 -258C66 -306 110 -326 146 -308C176 -290 186 -250 176 -226C140 -244 106 -248 70 -236Z'),
      steel, {shade: 15, light: 5});
  stroke(p, sided(side, 'M76 -250C110 -260 146 -254 176 -236'), '#2a1a30', 11);
  stroke(p, sided(side, 'M76 -250C110 -260 146 -254 176 -236'), brass, 6);
  const x = side * 120;
  p.path(
      `M${x + 9} -300L${x - 15} -274H${x}L${x - 7} -256L${x + 17} -282H${x + 2}Z`,
      {...line, fill: bolt, stroke: '#1a1430', 'stroke-width': 5});
};

function hammer(p) {
  form(p, 'M121 -168H137V-60H121Z', hide, {edge: 7, shade: 4, light: 2});
  form(p, 'M115 -172H143V-158H115Z', brass, {edge: 6, shade: 3, light: 2});
  glow(p, 129, -34, 118, 70, storm);
  form(p, 'M70 -78L84 -86H176L190 -78V-4L176 4H84L70 -4Z', '#4a5290', {shade: 14, light: 5});
  for (const x of [62, 176]) form(p, `M${x} -84H${x + 22}V2H${x}Z`, steel, {edge: 7, shade: 8});
  p.path(
      'M137 -78L108 -40H127L119 -6L153 -48H134Z',
      {...line, fill: bolt, stroke: '#1a1430', 'stroke-width': 5});
}

// Drums that roll behind him.
function drums(p) {
  for (const [stroke, width] of [['#2a1a40', 17], ['#8a78d8', 8]])
    p.path(
        'M-150 -260A150 150 0 0 1 150 -260',
        {...line, fill: 'none', stroke, 'stroke-width': width});
  for (const turn of [-58, -29, 0, 29, 58]) {
    const [x, y] =
        [Math.sin(turn * Math.PI / 180) * 150, -250 - Math.cos(turn * Math.PI / 180) * 150];
    p.group(`translate(${x} ${y}) rotate(${turn})`, () => {
      form(p, 'M-27 -18C-27 -32 27 -32 27 -18V18C27 32 -27 32 -27 18Z', '#b04a4a', {shade: 8});
      p.ellipse(0, 0, 20, 20, {fill: '#fff0c8', stroke: '#3a1a2a', 'stroke-width': 4});
      p.path('M5 -14L-8 2H0L-4 14L9 -4H1Z', {fill: '#5a6ae0'});
    });
  }
}

const bolts = (p) => {
  spark(p, 'M-150 -300L-176 -270L-156 -262L-186 -220', 5);
  spark(p, 'M152 -330L180 -300L162 -290L190 -250', 5);
  spark(p, 'M-96 -380L-112 -410L-96 -412L-104 -440', 4);
};

export const thunder = {
  height: 430,
  face: ['head'],
  pieces: [
    ['drums', 'all', [0, -250], drums, -3],
    ['sparks', 'all', [0, -250], bolts, -2],
    ['legLeft', 'all', [-38, -90], leg(-1)],
    ['legRight', 'all', [38, -90], leg(1)],
    ['body', 'all', [0, -110], torso],
    ['apron', 'body', [0, -130], apron],
    ['armLeft', 'body', [-112, -250], arm(-1), 1],
    ['armRight', 'body', [112, -250], arm(1), 1],
    ['hammer', 'armRight', [128, -116], (p) => p.group('translate(-14 0)', () => hammer(p)), 1],
    ['fingers', 'armRight', [115, -116], fingers, 1],
    ['charge', 'armLeft', [-130, -88], charge, 1],
    ['shoulderLeft', 'body', [-112, -250], pauldron(-1), 2],
    ['shoulderRight', 'body', [112, -250], pauldron(1), 2],
    ['head', 'body', [0, -270], (p) => p.group('translate(0 -272)', () => head(p)), 3],
  ],
  moves: `
<animation name="idle Idle animation" seconds="2.6">
  <body scaleY="0:1 1.3:1.025 2.6:1"/>
  <head turn="0:-2 1.3:2 2.6:-2" y="0:0 1.3:3 2.6:0"/>
  <shoulderLeft y="0:0 1.3:5 2.6:0"/> <shoulderRight y="0:0 1.3:5 2.6:0"/>
  <armLeft turn="0:0 1.3:-5 2.6:0"/>
  <drums turn="0:-7 1.3:7 2.6:-7"/>
  <charge alpha="0:1 0.2:0.5 0.3:1 0.9:0.4 1:1 1.1:0.6 1.7:1 1.8:0.3 1.9:1 2.6:1" scaleX="0:1 0.99:1 1:-1 1.79:-1 1.8:1"/>
  <sparks alpha="0:0 0.5:0 0.52:1 0.6:0.3 0.64:1 0.8:0 1.9:0 1.92:1 2.06:0"/>
</animation>
<animation name="run Run" seconds="0.9">
  <all turn="0:-3 0.45:3 0.9:-3" y="0:0 0.22:7 0.45:0 0.67:7 0.9:0"/>
  <legLeft y="0:18 0.45:0 0.9:18"/> <legRight y="0:0 0.45:18 0.9:0"/>
  <armLeft turn="0:-14 0.45:12 0.9:-14"/> <armRight turn="0:4 0.45:-6 0.9:4"/>
  <head turn="0:3 0.45:-3 0.9:3"/>
  <drums turn="0:-5 0.45:5 0.9:-5"/>
  <sparks alpha="0"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <all y="0:0 0.26:14 0.38:-4 0.7:0" turn="0:0 0.26:7 0.38:-7 0.7:0"/>
  <armRight turn="0:0 0.26:172 0.38:46 0.5:46 0.7:0"/>
  <armLeft turn="0:0 0.26:-40 0.38:-10 0.7:0"/>
  <head turn="0:0 0.26:-4 0.38:5 0.7:0"/>
  <drums turn="0:0 0.38:58 0.7:58"/>
  <sparks alpha="0:0 0.34:0 0.36:1 0.44:0.4 0.48:1 0.7:0" scale="0:1 0.38:1.3 0.7:1.3"/>
</animation>`
};
