// What monsters on two legs look like, wear and hold, by their traits.
import {line} from './nature.mjs';
import {both, eye, form, lump, stroke} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

export const ivory = '#fff0cc';
const iron = '#8c98ac', wood = '#9a6236', dark = '#2a1420';

// A head stands about (0, 0), some 90 wide and 80 high.
export const skulls = {
  round: 'M0 -40C32 -40 46 -22 46 0C46 24 30 38 0 38C-30 38 -46 24 -46 0C-46 -22 -32 -40 0 -40Z',
  pointed:
      'M0 -38C30 -38 47 -22 45 -2C42 16 20 40 0 42C-20 40 -42 16 -45 -2C-47 -22 -30 -38 0 -38Z',
  jowled:
      'M0 -42C26 -42 38 -28 40 -10C54 2 52 36 26 41H-26C-52 36 -54 2 -40 -10C-38 -28 -26 -42 0 -42Z',
  muzzled:
      'M0 -42C28 -42 42 -28 40 -10C38 4 34 10 34 24C34 40 18 46 0 46C-18 46 -34 40 -34 24C-34 10 -38 4 -40 -10C-42 -28 -28 -42 0 -42Z',
};

// What shows of a head besides its face: behind it, and before it.
export const behind = {
  bat(p, {skin, inner}) {
    for (const d of both('M36 -10C52 -32 74 -40 94 -36C88 -14 70 4 42 10Z')) lump(p, d, skin);
    for (const d of both('M44 -8C56 -24 70 -30 84 -30C78 -16 64 -4 46 2Z'))
      p.path(d, {fill: inner});
  },
  ears(p, {skin}) {
    for (const d of both('M38 -12C50 -24 64 -20 62 -6C60 6 50 10 40 8Z')) lump(p, d, skin);
  },
  mane(p, {hair}) {
    lump(
        p,
        'M0 -58L12 -50L28 -60L32 -46L52 -46L48 -30L66 -20L54 -6L66 12L50 16L54 36L34 34H-34L-54 36L-50 16L-66 12L-54 -6L-66 -20L-48 -30L-52 -46L-32 -46L-28 -60L-12 -50Z',
        hair, 7);
  },
  // Loose ends of a bandage.
  ends(p, {skin}) {
    lump(p, 'M34 -16L62 -34L60 -22L76 -20L40 -4Z', skin, 5);
    lump(p, 'M36 -6L70 -8L62 2L74 12L36 8Z', skin, 5);
  },
  crescents(p) {
    for (const d of both('M26 -26C54 -26 78 -38 82 -74C108 -46 100 -2 52 2C40 2 32 -6 26 -26Z'))
      form(p, d, ivory, {edge: 7, shade: 7, light: 3});
    stroke(p, 'M52 -28L58 0M68 -36L78 -10M-52 -28L-58 0M-68 -36L-78 -10', darker(ivory, 0.4), 3.5);
  },
  none() {},
};
export const above = {
  // Hair that burns.
  flames(p) {
    lump(
        p,
        'M-24 -32C-36 -46 -28 -60 -24 -72C-18 -66 -14 -62 -12 -68C-12 -80 -2 -90 6 -96C4 -84 12 -76 16 -70C20 -72 22 -78 24 -82C34 -66 36 -46 24 -32Q0 -42 -24 -32Z',
        '#ff8a2a');
    p.path(
        'M-12 -37C-18 -46 -14 -54 -12 -58C-8 -54 -6 -54 -4 -60C-4 -68 0 -72 4 -76C6 -66 12 -62 14 -56C16 -48 16 -42 12 -37Q0 -41 -12 -37Z',
        {fill: p.linear(['#ffe04a', '#fff8b8'])});
  },
  leaves(p, {leaf}) {
    for (const [turn, color] of [
             [-58, darker(leaf, 0.15)], [58, darker(leaf, 0.15)], [-28, leaf], [28, leaf],
             [0, lighter(leaf, 0.25)]])
      p.group(`translate(0 -32) rotate(${turn})`, () => {
        lump(p, 'M0 6C-16 -6 -16 -26 0 -44C16 -26 16 -6 0 6Z', color, 5);
        stroke(p, 'M0 -2V-30', darker(color, 0.4), 2.4);
      });
  },
  crest(p, {hair}) {
    lump(
        p,
        'M-20 -34C-26 -42 -26 -52 -30 -60C-20 -60 -16 -64 -14 -72C-8 -68 -4 -74 2 -82C6 -74 10 -70 16 -72C18 -64 22 -60 30 -62C28 -52 26 -42 20 -34Q0 -44 -20 -34Z',
        hair);
  },
  knot(p, {hair}) {
    lump(p, 'M-8 -40C-22 -50 -16 -70 0 -70C16 -70 22 -50 8 -40Z', hair);
    stroke(p, 'M-10 -43H10', '#e8483a', 6);
  },
  horn(p) {
    lump(p, 'M-13 -36C-12 -52 -4 -64 4 -72C10 -62 14 -50 13 -36Z', ivory);
    stroke(p, 'M-9 -47L10 -50M-5 -57L8 -59', darker(ivory, 0.4), 2.8);
  },
  horns(p) {
    for (const d of both('M16 -34C16 -50 26 -60 42 -64C38 -54 40 -44 34 -26Z')) lump(p, d, ivory);
  },
  none() {},
};

const fangs = (p, d) => p.path(d, {...line, fill: ivory, stroke: dark, 'stroke-width': 2.6});
const mouths = {
  grin(p) {
    p.path(
        'M-24 14C-8 20 10 20 28 8C26 26 12 32 0 32C-12 32 -22 26 -24 14Z',
        {...line, fill: '#5a1030', stroke: dark, 'stroke-width': 3});
    p.path('M-18 16L-9 18L-14 26ZM14 16L23 11L20 23Z', {fill: '#ffffff'});
  },
  tusks(p) {
    stroke(p, 'M-26 20Q0 10 26 20', dark, 4);
    for (const d of both(
             'M15 32C11 25 16 19 23 20C34 20 41 8 42 -20C56 0 54 26 38 33C30 37 19 38 15 32Z'))
      lump(p, d, ivory, 5);
  },
  roar(p) {
    p.path(
        'M-26 12Q0 4 26 12C28 30 16 36 0 36C-16 36 -28 30 -26 12Z',
        {...line, fill: '#6a1a2a', stroke: dark, 'stroke-width': 3.4});
    p.path('M-10 30Q0 22 10 30Q6 34 0 34Q-6 34 -10 30Z', {fill: '#f0787a'});
    fangs(p, 'M-22 12L-12 9L-16 22ZM12 9L22 12L16 22Z');
    fangs(p, 'M-20 33L-13 20L-8 35ZM8 35L13 20L20 33Z');
  },
  smirk(p) {
    stroke(p, 'M-18 20Q2 30 22 16', dark, 4);
    fangs(p, 'M8 23L17 20L14 11Z');
  },
  muzzle(p, {skin}) {
    lump(
        p, 'M0 4C20 4 32 12 32 26C32 40 18 46 0 46C-18 46 -32 40 -32 26C-32 12 -20 4 0 4Z',
        lighter(skin, 0.3), 5);
    for (const x of [-13, 13]) p.ellipse(x, 18, 5, 6.5, {fill: dark});
    stroke(p, 'M-16 36Q0 42 16 36', dark, 3.4);
    for (const [color, width] of [['#5a3010', 7], ['#ffcf4a', 3.4]])
      p.path(
          'M-9 24C-12 40 12 40 9 24',
          {...line, fill: 'none', stroke: color, 'stroke-width': width});
  },
  none() {},
};
const noses = {
  long: (p, {skin}) =>
      lump(p, 'M-5 -6C2 -12 9 -8 10 0C14 8 14 14 8 15C0 16 -8 8 -5 -6Z', lighter(skin, 0.12), 5),
  flat(p, {skin}) {
    lump(p, 'M0 -6C10 -6 16 0 14 6C10 10 -10 10 -14 6C-16 0 -10 -6 0 -6Z', lighter(skin, 0.12), 5);
    for (const x of [-6, 6]) p.ellipse(x, 3, 2.6, 2.2, {fill: dark});
  },
  none() {},
};

export function face(p, traits) {
  const {
    skin,
    skull = 'round',
    hair = dark,
    iris = '#f0a020',
    eyes = 2,
    nose = 'flat',
    mouth = 'grin'
  } = traits;
  form(p, skulls[skull], skin, {edge: 7, shade: 7, light: 3});
  const frown = darker(traits.brow ?? hair, 0.3);
  if (eyes === 1)
    eye(p, 1, -10, 21, {iris, frown});
  else
    for (const x of [-19, 20]) eye(p, x, -8, 12.5, {iris, frown});
  noses[eyes === 1 ? 'none' : nose](p, traits);
  mouths[mouth](p, traits);
}

// In the right hand, which closes about (0, 0).
export const held = {
  club(p) {
    lump(
        p, 'M-5 22L-6 -14C-16 -40 -18 -66 -6 -78C4 -84 16 -78 18 -64C20 -46 10 -28 6 -14L5 22Z',
        wood);
    stroke(p, 'M-4 -56Q4 -50 10 -58M-2 -36Q4 -32 8 -38', darker(wood, 0.45), 3.4);
  },
  mace(p) {
    for (
        const d of
            ['M-32 -62L-16 -54V-70ZM32 -62L16 -54V-70ZM0 -98L-8 -80H8ZM-22 -88L-16 -72L-6 -80ZM22 -88L16 -72L6 -80ZM-24 -40L-8 -46L-18 -54ZM24 -40L8 -46L18 -54Z'])
      lump(p, d, ivory, 5);
    lump(p, 'M-5 24V-46H5V24Z', wood);
    lump(
        p,
        'M0 -84C14 -84 22 -74 22 -62C22 -50 14 -40 0 -40C-14 -40 -22 -50 -22 -62C-22 -74 -14 -84 0 -84Z',
        iron);
  },
  axe(p) {
    lump(p, 'M-4 26V-70H4V26Z', wood);
    lump(p, 'M2 -70C16 -76 28 -84 34 -88C42 -66 42 -46 34 -26C26 -32 14 -38 2 -42Z', '#a8a498');
    stroke(p, 'M-6 -62L6 -50M6 -62L-6 -50', '#e8c88a', 4);
  },
  lavaAxe(p) {
    lump(p, 'M-5 40V-92H5V40Z', '#4a3038');
    for (const d of both(
             'M4 -88C20 -94 36 -104 44 -108C56 -80 56 -54 44 -28C34 -38 18 -44 4 -48Z')) {
      lump(p, d, '#5a4450');
      stroke(
          p,
          d.startsWith('M-') ? 'M-46 -100C-54 -78 -54 -56 -46 -36M-44 -70L-24 -68' :
                               'M46 -100C54 -78 54 -56 46 -36M44 -70L24 -68',
          '#ff9a2a', 5);
    }
  },
  none() {},
};

export const worn = {
  leafSkirt(p, {hip, leaf}) {
    for (const i of [-2, 2, -1, 1, 0]) {
      const x = i * hip * 0.42;
      lump(
          p,
          `M${x - 9} -40C${x - 14} -26 ${x - 6} -18 ${x} -12C${x + 6} -18 ${x + 14} -26 ${
              x + 9} -40Z`,
          i % 2 ? darker(leaf, 0.15) : leaf, 5);
    }
    stroke(p, `M${- hip} -40Q0 -32 ${hip} -40`, '#6a3f1e', 6);
  },
  pelt(p, {hip}) {
    const pelt = '#f0a23a';
    lump(
        p,
        `M${- hip} -44Q0 -34 ${hip} -44L${hip + 3} -20L${hip * 0.55} -28L${hip * 0.3} -10L0 -24L${
            - hip * 0.35} -8L${- hip * 0.6} -26L${- hip - 3} -18Z`,
        pelt);
    stroke(
        p,
        `M${- hip * 0.7} -36L${- hip * 0.6} -28M${- hip * 0.2} -34L${- hip * 0.25} -24M${
            hip * 0.3} -34L${hip * 0.25} -24M${hip * 0.75} -36L${hip * 0.7} -30`,
        '#4a2414', 4);
  },
  belt(p, {hip, cloth = '#7a4a3a'}) {
    lump(p, `M${- hip} -44Q0 -34 ${hip} -44L${hip + 2} -18Q0 -6 ${- hip - 2} -18Z`, cloth);
    stroke(p, `M${- hip - 1} -42Q0 -32 ${hip + 1} -42`, '#4a2c20', 7);
    p.circle(0, -37, 7, {fill: '#ffcf4a', stroke: '#5a3010', 'stroke-width': 3});
  },
  none() {},
};
