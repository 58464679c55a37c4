// Composes the pictures of items, heads, skills and functions from the icon package, by the table
// assets/pictures.json: folder, look, and for each picture a recipe (see paint).
import {heroOf, openEyes, person, sheet} from './figures.mjs';
import {medallion} from './ornament.mjs';
import {paint} from './painted.mjs';
import {elements, ink, rim} from './palette.mjs';
import {head} from './portraits.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// "chest #c07a3a + gems #5ac8f0": what follows a plus lies small in the lower right corner.
function layers(p, recipe, {x, y, size, rim}) {
  const [main, ...more] = recipe.split(' + ');
  paint(p, main, {x, y, size, rim});
  for (const one of more)
    paint(p, one, {x: x + size * 0.27, y: y + size * 0.27, size: size * 0.55, rim});
}

const shard = 'M44 3L71 9L91 32L86 62L93 74L66 93L49 84L27 92L6 68L13 44L4 27Z';

function portraitGround(color) {
  const p = new Picture(100, 100);
  const light = {0: lighter(color, 0.85), 0.55: lighter(color, 0.25), 1: darker(color, 0.4)};
  p.rect(0, 0, 100, 100, 12, {fill: p.radial(light, [0.5, 0.38, 0.78])});
  return p;
}

const looks = {
  item(recipe) {
    const p = new Picture(96, 96);
    layers(p, recipe, {x: 48, y: 47, size: 82, rim: true});
    return p;
  },

  // Signs of stats and currencies, beside a text.
  small(recipe) {
    const p = new Picture(44, 44, {viewBox: [0, 0, 96, 96]});
    layers(p, recipe, {x: 48, y: 47, size: 84, rim: true});
    return p;
  },

  // A broken-off piece with the whole on it.
  shard(recipe) {
    const p = new Picture(96, 96);
    const line = {'stroke-linejoin': 'round'};
    p.path(shard, {
      ...line,
      fill: '#1c0a14',
      stroke: '#1c0a14',
      'stroke-width': 5,
      'fill-opacity': 0.3,
      'stroke-opacity': 0.3,
      transform: 'translate(0 3)'
    });
    p.path(shard, {...line, fill: 'none', stroke: rim, 'stroke-width': 10});
    p.path(shard, {...line, fill: ink, stroke: ink, 'stroke-width': 5});
    p.path(shard, {fill: p.linear(['#fff8e0', '#f0cf8e', '#c08a48'], [0, 0, 1, 1])});
    p.path(
        'M44 3L38 30L13 44M38 30L60 44L91 32M60 44L49 84',
        {fill: 'none', stroke: '#8a5a28', 'stroke-width': 2, 'stroke-opacity': 0.55});
    layers(p, recipe, {x: 48, y: 48, size: 62});
    return p;
  },

  // A bag of seeds with its crop.
  seed(recipe) {
    const p = new Picture(96, 96);
    paint(p, 'swap-bag #e0b070 #a8703a', {x: 46, y: 45, size: 84, rim: true});
    paint(p, recipe, {x: 50, y: 60, size: 48});
    return p;
  },

  // A head on the ground of an avatar; special ones are animals and things.
  avatar(recipe) {
    const p = portraitGround('#8a6ae0');
    layers(p, recipe, {x: 50, y: 51, size: 82});
    return p;
  },
  hero(recipe) {
    const {element, traits} = heroOf(recipe);
    const p = portraitGround(elements[element - 1]);
    head(p, traits);
    return p;
  },
  pieces: sheet,
  person,
  eyes: openEyes,

  // The element of a hero or an item, as a round emblem.
  emblem(recipe) {
    const [, color] = recipe.split(' ');
    const p = medallion(44, [lighter(color, 0.55), color, darker(color, 0.45)]);
    layers(p, recipe.replace(color, '#fff6e0'), {x: 44, y: 43, size: 46});
    return p;
  },
  largeEmblem: (recipe) => Object.assign(looks.emblem(recipe), {width: 88, height: 92}),
};

export function* icons(table) {
  for (const {folder, as, of, prefix = '', suffix = '', pictures} of table) {
    const recipes = pictures ?? table.find((one) => one.folder === of).pictures;
    for (const [name, recipe] of Object.entries(recipes)) {
      const path = `${folder}/${prefix}${name}${suffix}`;
      try {
        yield [path, looks[as](recipe)];
      } catch (error) {
        throw new Error(`assets/pictures.json: ${path}: ${error.message}`);
      }
    }
  }
}
