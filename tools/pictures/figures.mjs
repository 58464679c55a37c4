// The pieces by which people move, on one sheet of 256 x 128 for each hero.
import {box, solid} from './houses.mjs';
import {groundShadow, line} from './nature.mjs';
import {paint} from './painted.mjs';
import {gold, ink} from './palette.mjs';
import {eyes, head} from './portraits.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// Where each piece lies on its sheet, from the upper left: x, y, width, height. Standing, with the
// feet at (0, 0) and y up, their middles are at: leg (-14, 20) and (14, 20), body (0, 54), arm
// (-33, 56) and (33, 56), turning about its upper end, head (0, 122), nodding about (0, 72), and
// its open eyes (0, 109).
const places = {
  head: [0, 0, 128, 128],
  body: [128, 0, 80, 72],
  arm: [208, 0, 36, 60],
  leg: [208, 64, 36, 44],
  eyes: [136, 88, 64, 32],
};

// `traits` as for a portrait.
function personPieces(traits) {
  const [, , skin, clothes] = traits.split(' ');
  return {
    head: (p) => p.group('translate(0 4) scale(1.28)', () => head(p, traits, false)),
    eyes: (p) => p.group('translate(-32 -57) scale(1.28)', () => eyes(p, traits)),
    body(p) {
      solid(
          p, 'M22 6H58C68 8 72 22 75 60Q40 74 5 60C8 22 12 8 22 6Z',
          p.linear([lighter(clothes, 0.3), clothes, darker(clothes, 0.28)]), 7);
      p.path('M29 6L40 24L51 6Z', {
        ...line,
        fill: lighter(clothes, 0.8),
        stroke: darker(clothes, 0.55),
        'stroke-width': 2.5
      });
      p.path('M8 47Q40 60 72 47', {fill: 'none', stroke: darker(clothes, 0.6), 'stroke-width': 11});
      p.path('M8 47Q40 60 72 47', {fill: 'none', stroke: gold[1], 'stroke-width': 6});
      p.circle(40, 53, 6, {fill: '#fff0b0', stroke: ink, 'stroke-width': 2.4});
    },
    arm(p) {
      p.circle(18, 49, 7.5, {fill: skin, stroke: darker(skin, 0.62), 'stroke-width': 3.4});
      solid(
          p, 'M10 8Q18 2 26 8L29 42Q18 48 7 42Z',
          p.linear([lighter(clothes, 0.2), darker(clothes, 0.12)]), 6);
    },
    leg(p) {
      solid(p, box(9, 4, 18, 28, 4), darker(clothes, 0.5), 6);
      solid(p, 'M7 26H28Q32 30 32 40H6Q5 32 7 26Z', p.linear(['#8a5a34', '#5a3418']), 6);
    },
  };
}

export function sheet(traits) {
  const p = new Picture(256, 128);
  const drawings = personPieces(traits);
  for (const [name, [x, y]] of Object.entries(places))
    p.group(`translate(${x} ${y})`, () => drawings[name](p));
  return p;
}

const standing = [
  ['leg', -14, 20], ['leg', 14, 20], ['arm', -33, 56, 14], ['arm', 33, 56, -14], ['body', 0, 54],
  ['head', 0, 122]
];

// Somebody who stands still with closed eyes, as one picture: "traits + what is held".
export function person(recipe) {
  const [traits, tool] = recipe.split(' + ');
  const p = new Picture(160, 200);
  groundShadow(p, 84, 186, 54, 16);
  const drawings = personPieces(traits);
  for (const [name, x, y, turn = 0] of standing) {
    const [, , width, height] = places[name];
    p.group(
        `translate(${80 + x} ${190 - y}) rotate(${turn}) translate(${- width / 2} ${- height / 2})`,
        () => drawings[name](p));
  }
  paint(p, tool, {x: 126, y: 146, size: 62});
  return p;
}
export function openEyes(recipe) {
  const [, , width, height] = places.eyes;
  const p = new Picture(width, height);
  personPieces(recipe.split(' + ')[0]).eyes(p);
  return p;
}

// Of a hero, as in "4 spiky ...": his element, and the traits of his head.
export function heroOf(recipe) {
  const [element, ...traits] = recipe.split(' ');
  return {element: Number(element), traits: traits.join(' ')};
}

// The weapons come in fives, one of each element.
const weaponOf = (hero, element) => 5 * Math.floor((hero - 1) / 5) + element;

// Of the heroes whose portraits the table has: the sheet, and the weapon in the hand.
export function* figures(table) {
  const {pictures} = table.find((one) => one.as === 'hero');
  const weapons = table.find((one) => one.folder === '_QVEX/_Pack/Weapon').pictures;
  for (const [id, recipe] of Object.entries(pictures)) {
    const {element, traits} = heroOf(recipe);
    const path = `_QVEX/BaseHero/${id}/${id}`, weapon = new Picture(96, 96);
    paint(weapon, weapons[weaponOf(id, element)], {x: 48, y: 47, size: 82});
    yield [`${path}_Pieces`, sheet(traits)];
    yield [`${path}_Weapon`, weapon];
  }
}
