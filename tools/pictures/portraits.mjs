// Draws people's heads from a few traits: "hair style, hair colour, skin, clothes, extra".
import {inked, line} from './nature.mjs';
import {darker, lighter, mix} from './svg.mjs';

// All in a box of 100 x 100, the face around (50, 54).
const face =
    'M27 47C27 29 73 29 73 47C74 56 72 64 66 71C61 77 55 80 50 80C45 80 39 77 34 71C28 64 26 56 27 47Z';

// What lies behind the head, and what falls over the brow.
const hair = {
  spiky: {
    back:
        'M18 58L22 44L10 46L19 33L9 26L24 23L22 8L36 15L46 2L55 13L70 4L72 17L89 14L80 28L93 34L81 41L87 54L78 58L76 66H24Z',
    front:
        'M24 54C20 38 28 20 50 20C72 20 80 38 76 54L71 40L64 49L61 36L52 48L46 35L38 48L35 38L29 46Z',
  },
  long: {
    back:
        'M50 12C78 12 84 36 82 58C81 74 88 84 90 94C78 96 70 94 66 90H34C30 94 22 96 10 94C12 84 19 74 18 58C16 36 22 12 50 12Z',
    front:
        'M23 58C18 34 30 17 50 17C70 17 82 34 77 58C75 50 72 44 66 39C60 34 55 31 50 24C45 31 40 34 34 39C28 44 25 50 23 58Z',
  },
  buns: {
    back:
        'M50 14C80 14 82 40 79 62H21C18 40 20 14 50 14ZM25 4A14 14 0 1 0 25 32A14 14 0 1 0 25 4ZM75 4A14 14 0 1 0 75 32A14 14 0 1 0 75 4Z',
    front:
        'M23 56C19 34 30 18 50 18C70 18 81 34 77 56L72 44C66 45 62 42 60 38C56 44 44 46 36 40C33 44 28 45 28 44Z',
  },
  short: {
    back: 'M20 60C14 34 24 12 52 12C80 12 86 38 79 60Z',
    front: 'M23 56C18 34 28 17 52 16C74 16 82 36 77 56L72 43C64 44 52 41 46 32C44 39 34 44 28 45Z',
  },
  tail: {
    back:
        'M50 14C66 14 76 20 80 30C92 26 98 36 95 52C93 66 86 76 76 82C82 70 82 62 80 54L79 62H21C16 36 24 14 50 14Z',
    front:
        'M23 58C18 34 30 17 50 17C70 17 82 34 77 56L72 42C62 43 54 38 49 29C46 39 34 44 29 45C27 50 26 58 26 66C23 64 23 61 23 58Z',
  },
  curly: {
    back:
        'M24 70A11 11 0 0 1 15 52A12 12 0 0 1 16 32A13 13 0 0 1 32 16A14 14 0 0 1 56 11A14 14 0 0 1 77 22A13 13 0 0 1 86 42A12 12 0 0 1 84 60A11 11 0 0 1 74 70Z',
    front:
        'M24 52C17 42 24 34 28 32C28 24 38 20 43 22C48 15 60 17 62 23C70 21 77 28 75 34C83 40 80 48 76 53C75 46 71 42 67 43C62 45 58 42 57 38C53 43 45 43 42 38C39 43 33 45 30 42C26 43 25 47 24 52Z',
  },
  braid: {
    back:
        'M50 14C80 14 84 38 80 60L78 66C88 68 92 78 86 86C92 92 90 100 82 104L72 100C78 92 70 86 74 78C68 74 70 66 72 62H21C18 38 20 14 50 14Z',
    front:
        'M23 57C18 34 30 17 50 17C70 17 82 34 77 57C75 49 71 43 65 40C57 38 44 36 37 28C36 38 30 44 26 47C24 50 23 53 23 57Z',
  },
  elder: {
    back: 'M22 60C16 44 22 20 50 20C78 20 84 44 78 60Z',
    front: 'M24 52C22 44 24 38 27 35C27 42 28 46 24 52ZM76 52C78 44 76 38 73 35C73 42 72 46 76 52Z',
  },
};

export function solid(p, d, color, width = 2.6) {
  const light = {0: lighter(color, 0.42), 0.45: color, 1: darker(color, 0.28)};
  inked(p, d, p.linear(light), darker(color, 0.62), width * 2);
}

const out = (x) => x < 50 ? -1 : 1;
function openEye(p, x, color, girl) {
  p.ellipse(x, 57, 6.6, 8, {fill: '#ffffff'});
  p.ellipse(x, 58, 5.4, 7, {fill: p.linear([darker(color, 0.65), color, lighter(color, 0.5)])});
  p.ellipse(x, 57.5, 2.7, 4, {fill: '#1c0f1c'});
  p.ellipse(x - 1.8, 54.4, 2, 2.5, {fill: '#ffffff'});
  p.circle(x + 2, 61, 1.1, {fill: '#ffffff', 'fill-opacity': 0.9});
  const lash = `M${x - 7 * out(x)} 52.5Q${x} 46.5 ${x + 7.5 * out(x)} 53.5` +
      (girl ? `L${x + 10 * out(x)} 51` : '');
  p.path(lash, {...line, fill: 'none', stroke: '#2a1420', 'stroke-width': 2.6});
}
// Nothing of it shows beside an open one.
function closedEye(p, x) {
  p.path(
      `M${x - 4.8} 58Q${x} 62.5 ${x + 4.8} 58`,
      {...line, fill: 'none', stroke: '#2a1420', 'stroke-width': 2.5});
}

const read = (traits) => {
  const [style, color, skin, clothes, ...rest] = traits.split(' ');
  const worn =
      rest.filter((one) => one.includes('#') && one[0] !== '#').map((one) => one.split('#'));
  return {
    style,
    color,
    skin,
    clothes,
    worn,
    girl: rest.includes('girl'),
    iris: rest.find((one) => one[0] === '#') ?? '#7a4a2a',
  };
};

export function eyes(p, traits) {
  const {girl, iris} = read(traits);
  for (const x of [39, 61]) openEye(p, x, iris, girl);
}

const extras = {
  band(p, color) {
    const band = 'M23 42C32 31 68 31 77 42L76 35C66 25 34 25 24 35Z';
    solid(p, band, color, 1.6);
    p.rect(
        42, 27, 16, 10, 2.5,
        {fill: p.linear(['#f4f8ff', '#9aa8bc']), stroke: '#3a3a4a', 'stroke-width': 1.4});
  },
  crown(p, color) {
    solid(p, 'M30 28L26 8L38 17L50 3L62 17L74 8L70 28C58 23 42 23 30 28Z', color, 1.8);
    p.circle(50, 18, 3.4, {fill: '#ff5a6a', stroke: '#7a1a2a', 'stroke-width': 1.2});
  },
  flower(p, color) {
    for (let i = 0; i < 5; ++i) {
      const angle = (i * 2 * Math.PI) / 5;
      p.circle(
          73 + Math.cos(angle) * 5.5, 30 + Math.sin(angle) * 5.5, 4.8,
          {fill: color, stroke: darker(color, 0.5), 'stroke-width': 1.4});
    }
    p.circle(73, 30, 3.6, {fill: '#ffe04a'});
  },
  horns(p, color) {
    solid(
        p, 'M28 28C16 24 12 12 18 2C20 12 28 15 37 20ZM72 28C84 24 88 12 82 2C80 12 72 15 63 20Z',
        color, 1.8);
  },
  // Over the hair, open at the face.
  hood(p, color) {
    solid(
        p,
        'M50 6C84 6 92 42 86 74C84 84 78 90 72 92C78 74 80 58 76 44C70 32 30 32 24 44C20 58 22 74 28 92C22 90 16 84 14 74C8 42 16 6 50 6Z',
        color, 2);
    p.path(
        'M24 44C30 32 70 32 76 44',
        {...line, fill: 'none', stroke: lighter(color, 0.5), 'stroke-width': 2.4});
  },
  scarf(p, color) {
    solid(p, 'M26 78C38 86 62 86 74 78L79 88C64 100 36 100 21 88Z', color, 1.8);
    solid(p, 'M66 88L80 104H62Z', darker(color, 0.12), 1.6);
  },
  glasses(p, color) {
    for (const x of [38.5, 61.5])
      p.circle(
          x, 57, 9.6, {fill: '#ffffff', 'fill-opacity': 0.22, stroke: color, 'stroke-width': 2.4});
    p.path('M48 56Q50 54.5 52 56', {...line, fill: 'none', stroke: color, 'stroke-width': 2.4});
  },
  armour(p, color) {
    solid(
        p, 'M14 100C14 88 26 82 38 84L34 104H14ZM86 100C86 88 74 82 62 84L66 104H86Z', color, 1.8);
  },
  hat(p, color) {
    solid(
        p, 'M4 38C20 30 30 30 34 14C38 4 62 4 66 14C70 30 80 30 96 38C78 46 22 46 4 38Z', color, 2);
    p.path('M32 23C42 29 58 29 68 23L70 29C58 35 42 35 30 29Z', {fill: darker(color, 0.45)});
  },
  beard(p, color) {
    solid(
        p, 'M30 62C34 70 42 67 50 67C58 67 66 70 70 62C73 78 64 95 50 98C36 95 27 78 30 62Z', color,
        1.8);
    p.path('M43 73Q50 78 57 73', {...line, fill: 'none', stroke: '#8a3a2a', 'stroke-width': 2.4});
  },
};

const onShoulders = ['scarf', 'armour'];

function shoulders(p, skin, clothes) {
  solid(p, 'M43 74H57V84H43Z', darker(skin, 0.16), 1.6);
  solid(p, 'M16 104C17 90 30 84 42 82C46 88 54 88 58 82C70 84 83 90 84 104Z', clothes);
  p.path('M42 82C46 88 54 88 58 82L50 99Z', {
    fill: mix(clothes, '#ffffff', 0.72),
    stroke: darker(clothes, 0.5),
    'stroke-width': 1.4,
    ...line
  });
}

// `bust`: with neck and shoulders; without, the eyes are closed. Traits: "long #5a2a1a #ffdcb8
// #d0403a flower#ff8ab0 girl #3a9a5a"; the last colour is the eyes'.
export function head(p, traits, bust = true) {
  const {style, color, skin, clothes, worn, girl} = read(traits);
  solid(p, hair[style].back, darker(color, 0.12));
  if (bust) shoulders(p, skin, clothes);
  for (const x of [25, 75])
    p.circle(x, 57, 5.5, {fill: skin, stroke: darker(skin, 0.6), 'stroke-width': 2.2});
  const lit = {0: lighter(skin, 0.4), 0.6: skin, 1: darker(skin, 0.14)};
  inked(p, face, p.radial(lit, [0.5, 0.5, 0.62]), darker(skin, 0.62), 4.6);
  for (const x of [33.5, 66.5]) p.ellipse(x, 67, 4.6, 2.8, {fill: '#ff6a5a', 'fill-opacity': 0.35});
  if (bust)
    eyes(p, traits);
  else
    for (const x of [39, 61]) closedEye(p, x);
  const brow = girl ? 'M33 47Q38 43.5 43 46M67 47Q62 43.5 57 46' : 'M32 45L43.5 48M68 45L56.5 48';
  p.path(
      brow, {...line, fill: 'none', stroke: darker(color, 0.45), 'stroke-width': girl ? 1.8 : 3});
  p.path(
      girl ? 'M46 71.5Q50 75.5 54 71.5' : 'M44.5 72Q51 75.5 56 71',
      {...line, fill: 'none', stroke: '#9a3a2e', 'stroke-width': 2.2});
  solid(p, hair[style].front, color, 1.7);
  p.path('M33 29Q42 21 55 22', {
    ...line,
    fill: 'none',
    stroke: lighter(color, 0.75),
    'stroke-width': 2.6,
    'stroke-opacity': 0.55
  });
  for (const [name, own] of worn) {
    if (bust || !onShoulders.includes(name)) extras[name](p, `#${own}`);
  }
}
