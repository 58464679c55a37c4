// Monsters on two legs, composed by their traits.
import {above, behind, face, held, ivory, skulls, worn} from './features.mjs';
import {line} from './nature.mjs';
import {eye, form, glow, lump, sided, stroke} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

// `pace` and `slow`: seconds of two steps, and of a breath.
const moves = (isArmed, pace, slow) => `
<animation name="idle Idle animation" seconds="${slow}">
  <body scaleY="0:1 ${slow / 2}:1.03 ${slow}:1"/>
  <head turn="0:-3 ${slow / 2}:3 ${slow}:-3" y="0:0 ${slow / 2}:2 ${slow}:0"/>
  <armLeft turn="0:0 ${slow / 2}:-7 ${slow}:0"/> <armRight turn="0:0 ${slow / 2}:6 ${slow}:0"/>
</animation>
<animation name="run Run" seconds="${pace}">
  <all turn="0:-5 ${pace / 2}:5 ${pace}:-5" y="0:0 ${pace / 4}:7 ${pace / 2}:0 ${pace * 0.75}:7 ${
    pace}:0"/>
  <legLeft y="0:13 ${pace / 2}:0 ${pace}:13"/> <legRight y="0:0 ${pace / 2}:13 ${pace}:0"/>
  <armLeft turn="0:-24 ${pace / 2}:18 ${pace}:-24"/> <armRight turn="0:-12 ${pace / 2}:18 ${
    pace}:-12"/>
  <head turn="0:4 ${pace / 2}:-4 ${pace}:4"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <all x="0:0 0.24:-10 0.38:18 0.7:0" turn="0:0 0.24:9 0.38:-11 0.7:0" y="0:0 0.24:8 0.36:0"/>
  <armRight turn="0:0 0.24:105 0.38:-24 0.5:-20 0.7:0"/>
  ${isArmed ? '<weapon turn="0:0 0.24:-60 0.38:-66 0.5:-60 0.7:0"/>' : ''}
  <armLeft turn="0:0 0.24:${isArmed ? -30 : -105} 0.38:24 0.7:0"/>
  <head turn="0:0 0.24:-6 0.38:8 0.7:0" scale="0:1 0.38:1.08 0.7:1"/>
</animation>`;

// `build`: half the width of shoulders and belly, the height of the shoulders, and half an arm's
// width.
function brute(traits) {
  const {
    skin,
    belly,
    build: [wide, hip, top, thick],
    weapon = 'none',
    clothes = 'none',
    head = 1,
    nails = ivory,
    own = {}
  } = traits;
  const shoulder = [wide, -top + thick], hand = [wide + thick * 1.5, -top * 0.42];
  const neck = -top + 2, middle = -top - 26 * head;
  const limb = (side) => (p) => {
    const [[x, y], [hx, hy]] = [shoulder, hand];
    lump(
        p,
        sided(
            side,
            `M${x - thick} ${y - thick * 0.7}C${x + thick * 0.4} ${y - thick * 1.5} ${
                hx + thick * 0.9} ${y + 4} ${hx + thick * 0.8} ${hy - 4}L${hx - thick * 0.9} ${
                hy - 2}C${hx - thick} ${y + thick * 1.6} ${x - thick * 0.4} ${y + thick} ${
                x - thick} ${y - thick * 0.7}Z`),
        skin);
    const r = thick * 1.12;
    own.onArm?.(p, side);
    lump(
        p,
        sided(
            side,
            `M${hx} ${hy - r}C${hx + r * 1.2} ${hy - r} ${hx + r * 1.2} ${hy + r} ${hx} ${hy + r}C${
                hx - r * 1.2} ${hy + r} ${hx - r * 1.2} ${hy - r} ${hx} ${hy - r}Z`),
        skin);
    const fingers =
        [-0.42, 0, 0.42].map((dx) => `M${hx + dx * r} ${hy + r * 0.3}V${hy + r * 0.72}`);
    stroke(p, sided(side, fingers.join('')), darker(skin, 0.5), 2.6);
  };
  const leg = (side) => (p) => {
    const x = hip * 0.52, w = hip * 0.4;
    lump(p, sided(side, `M${x - w} -36H${x + w}L${x + w * 0.9} -6H${x - w * 0.8}Z`), skin);
    lump(
        p,
        sided(
            side,
            `M${x - w} -8C${x - w * 0.6} -17 ${x + w} -17 ${x + w * 1.5} -7C${x + w * 1.7} 1 ${
                x + w * 1.5} 3 ${x + w} 3H${x - w * 0.7}C${x - w * 1.2} 2 ${x - w * 1.2} -4 ${
                x - w} -8Z`),
        traits.feet ?? skin);
    for (const dx of [0.1, 0.7, 1.25])
      p.ellipse(side * (x + w * dx), -0.5, w * 0.22, 3.4, {fill: nails});
  };
  const trunk = (p) => {
    form(
        p,
        `M${- wide * 0.75} ${- top}C${- wide - 8} ${- top + 4} ${- hip - 5} -62 ${- hip - 1} -38C${
            - hip + 5} -16 ${hip - 5} -16 ${hip + 1} -38C${hip + 5} -62 ${wide + 8} ${- top + 4} ${
            wide * 0.75} ${- top}Z`,
        skin, {edge: 6, shade: 7, light: 3});
    if (belly)
      p.path(
          `M0 ${- top * 0.82}C${hip * 0.7} ${- top * 0.82} ${hip * 0.84} -50 ${hip * 0.7} -38C${
              hip * 0.5} -22 ${- hip * 0.5} -22 ${- hip * 0.7} -38C${- hip * 0.84} -50 ${
              - hip * 0.7} ${- top * 0.82} 0 ${- top * 0.82}Z`,
          {fill: p.linear([lighter(belly, 0.4), belly])});
    worn[clothes](p, {...traits, hip: hip + 1});
    traits.over?.(p);
  };
  const skull = (p) => p.group(`translate(0 ${middle}) scale(${head})`, () => {
    behind[traits.behind ?? 'none'](p, traits);
    if (traits.above === 'horns') above.horns(p, traits);
    (own.face ?? face)(p, traits);
    if (traits.above !== 'horns') above[traits.above ?? 'none'](p, traits);
  });
  const {pace = 0.66, slow = 2.2} = traits;
  return {
    height: traits.height ?? top + 106 * head,
    scale: traits.scale,
    shadow: [wide * 3.2, 30],
    pieces: [
      ['legLeft', 'all', [-hip * 0.52, -34], leg(-1)],
      ['legRight', 'all', [hip * 0.52, -34], leg(1)],
      ['body', 'all', [0, -24], own.trunk ?? trunk],
      ['armLeft', 'body', [-shoulder[0], shoulder[1]], own.limb?.(-1) ?? limb(-1), 1],
      ...weapon === 'none' ? [] : [[
        'weapon', 'armRight', hand,
        (p) => p.group(`translate(${hand.join(' ')}) rotate(8)`, () => held[weapon](p)), 1
      ]],
      ['armRight', 'body', shoulder, own.limb?.(1) ?? limb(1), 2],
      ['head', 'body', [0, neck], skull, 3],
    ],
    face: ['head'],
    moves: moves(weapon !== 'none', pace, slow),
    hit: '<head turn="0:0 0.1:10 0.36:0"/> <armLeft turn="0:0 0.1:-40 0.36:0"/>',
    fall: `<all turn="0:0 0.5:88 0.8:88" y="0:0 0.2:12 0.5:${wide * 0.7}" alpha="0:1 0.5:1 0.8:0"/>
  <armLeft turn="0:0 0.4:-50"/>`,
  };
}

// Through which the fire inside shows.
function cracks(p, d) {
  stroke(p, d, '#5a1a1a', 8);
  stroke(p, d, '#ffa02a', 4);
}

const rock = '#a39c8e', grown = '#7aa83e', core = '#ffc83a';

// Boulders that an old charm holds together.
const boulders = {
  face(p) {
    form(
        p, 'M-30 -40L8 -44L38 -32L46 4L34 34L-6 42L-38 32L-46 -8Z', rock,
        {edge: 7, shade: 9, light: 3});
    p.path(
        'M-30 -6L-8 0L-12 12L-30 10ZM30 -8L8 0L12 12L31 9Z',
        {...line, fill: p.linear(['#fffbd0', core]), stroke: '#4a3a2a', 'stroke-width': 5});
    lump(p, 'M-42 -14L-4 -4L0 -10L4 -4L42 -16L40 -27L0 -20L-38 -26Z', darker(rock, 0.14), 5);
    stroke(p, 'M-18 26L-8 22L2 27L12 22L20 25', darker(rock, 0.75), 4.5);
    lump(
        p,
        'M-34 -36L8 -46L40 -32Q36 -20 28 -28Q22 -16 14 -28Q4 -18 -4 -30Q-12 -16 -22 -28Q-30 -20 -34 -36Z',
        grown, 5);
  },
  trunk(p) {
    form(
        p, 'M-46 -94L-10 -100L40 -96L58 -76L46 -44L34 -20L-32 -18L-48 -46L-60 -74Z', rock,
        {edge: 7, shade: 11, light: 3});
    stroke(p, 'M-42 -64L-24 -58L-28 -42M44 -78L32 -70L38 -58M10 -34L18 -26', darker(rock, 0.5), 4);
    glow(p, 0, -62, 30, 30, core);
    p.path(
        'M0 -78L13 -62L0 -46L-13 -62Z',
        {...line, fill: p.linear(['#fffbd0', core]), stroke: '#6a4a1a', 'stroke-width': 5});
    lump(p, 'M-58 -78L-46 -96L-16 -100Q-18 -86 -26 -88Q-32 -74 -40 -82Q-48 -68 -58 -78Z', grown, 5);
  },
  limb: (side) => (p) => {
    lump(p, sided(side, 'M44 -92L66 -96L82 -78L76 -60L54 -62Z'), rock);
    lump(p, sided(side, 'M58 -58L84 -64L100 -40L92 -14L64 -12L52 -34Z'), darker(rock, 0.08), 7);
    stroke(p, sided(side, 'M70 -46L80 -38L76 -26'), darker(rock, 0.5), 3.6);
  },
};

const linen = '#efe0b8', seam = darker(linen, 0.42);

// Wound in linen, from which one eye looks out.
const wound = {
  onArm: (p, side) => stroke(p, sided(side, 'M31 -63L42 -67M34 -53L47 -56M37 -44L51 -46'), seam, 3),
  face(p) {
    form(p, skulls.round, linen, {edge: 7, shade: 7, light: 3});
    p.path('M-42 -14Q0 -24 43 -12L42 10Q4 2 -43 8Z', {fill: '#3a2436'});
    glow(p, -18, -4, 17, 15, '#5af0c8');
    p.circle(-18, -4, 5.5, {fill: '#f0fffa'});
    eye(p, 20, -3, 13, {iris: '#2ab890', frown: '#3a2436'});
    lump(p, 'M-43 -12Q0 -22 44 -10L42 -20Q0 -32 -40 -22Z', linen, 4);
    lump(p, 'M-45 10Q-10 2 46 14L44 22Q0 12 -42 20Z', linen, 4);
    stroke(
        p,
        'M-40 -20Q0 -32 41 -20M-32 -30Q4 -40 34 -28M-36 26Q0 18 38 26M-26 34Q4 28 26 34M-30 -24L-12 -38',
        seam, 3);
  },
};

// Iron on the shoulder that he turns to his foes.
function pauldron(p, side) {
  if (side > 0) return;
  lump(p, 'M-34 -96C-50 -112 -80 -98 -84 -66Q-62 -72 -42 -64Z', '#98a4b8');
  for (const [x, y] of [[-74, -78], [-58, -80], [-46, -74]])
    p.circle(x, y, 3, {fill: '#eef4ff', stroke: '#3a4254', 'stroke-width': 2});
}

export const brutes = {
  goblin: brute({
    skin: '#8cc63f',
    inner: '#e8b07a',
    leaf: '#f0903a',
    belly: '#dcea9a',
    build: [22, 24, 74, 9],
    skull: 'pointed',
    behind: 'bat',
    above: 'leaves',
    nose: 'long',
    hair: '#3f7a2a',
    iris: '#e8582a',
    clothes: 'leafSkirt',
    weapon: 'club',
    pace: 0.54,
    slow: 1.9
  }),
  tusked: brute({
    skin: '#a0a04e',
    belly: '#dcd49a',
    build: [38, 33, 84, 14],
    skull: 'jowled',
    behind: 'ears',
    above: 'crest',
    hair: '#b83a2a',
    iris: '#e84a2a',
    mouth: 'tusks',
    clothes: 'belt',
    weapon: 'axe'
  }),
  ogre: brute({
    skin: '#e29a52',
    belly: '#ffd9a0',
    build: [42, 46, 92, 17],
    skull: 'jowled',
    behind: 'mane',
    above: 'horns',
    hair: '#3a2a3e',
    iris: '#d8342a',
    mouth: 'roar',
    clothes: 'pelt',
    weapon: 'club',
    pace: 0.76
  }),
  golem: brute({
    skin: rock,
    build: [50, 44, 94, 18],
    nails: darker(rock, 0.4),
    own: boulders,
    height: 180,
    pace: 0.84,
    slow: 2.6
  }),
  mummy: brute({
    skin: linen,
    build: [28, 26, 80, 11],
    own: wound,
    behind: 'ends',
    height: 160,
    nails: seam,
    pace: 0.8,
    over: (p) => {
      stroke(
          p,
          'M-27 -66Q0 -56 29 -68M-28 -54Q4 -46 28 -54M-26 -40Q0 -32 27 -42M-24 -28Q2 -22 24 -28M-22 -76L20 -58',
          seam, 3);
      lump(p, 'M14 -30L24 -32L30 -2L22 -8L16 0Z', linen, 5);
    }
  }),
  cyclops: brute({
    skin: '#5f9fd8',
    belly: '#c0e0f8',
    own: {onArm: pauldron},
    build: [48, 36, 96, 16],
    behind: 'ears',
    above: 'horn',
    hair: '#2a4a7a',
    iris: '#f0a020',
    eyes: 1,
    mouth: 'smirk',
    clothes: 'belt',
    cloth: '#6a7488',
    weapon: 'mace',
    pace: 0.8
  }),
  buffalo: brute({
    skin: '#94483c',
    belly: '#c87858',
    scale: 1.15,
    build: [52, 38, 100, 18],
    skull: 'muzzled',
    behind: 'crescents',
    above: 'flames',
    brow: '#3a1a20',
    iris: '#ffb02a',
    nose: 'none',
    mouth: 'muzzle',
    clothes: 'belt',
    cloth: '#3a2a34',
    weapon: 'lavaAxe',
    feet: '#3a2a34',
    nails: '#5a4450',
    pace: 0.8,
    over: (p) =>
        cracks(p, 'M-40 -86L-28 -74L-34 -62L-22 -54M40 -88L30 -76L36 -64M-8 -70L2 -60L-4 -52')
  }),
};
