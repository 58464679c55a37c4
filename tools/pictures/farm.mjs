// What grows and stands on the farm. The lower edge of each picture stands on the ground.
import {box, planks, solid} from './houses.mjs';
import {circlePath, flower, foliage, groundShadow, line, random, stone, tufts} from './nature.mjs';
import {paint} from './painted.mjs';
import {ink} from './palette.mjs';
import {palm, picture, props, tree} from './props.mjs';
import {darker, lighter, mix, Picture, round, scaled} from './svg.mjs';
import {Terrain} from './terrain.mjs';

// The meadow of a season; its middle is the map's.
const meadow = (season) => new Terrain({
  left: -13,
  top: 6.2,
  width: 26,
  height: 12.4,
  columns: 4,
  rows: 2,
  roads: [
    [[-11.6, 0.4], [-6, 0.8], [0, 0.6], [6, 0.8], [11.6, 0.4]],
    [[-6.2, 0.8], [-6, -2], [-6.2, -5]],
    [[6.2, 0.8], [6, -2], [6.2, -5]],
  ],
  square: {at: [8.6, -2.4], radius: 1.2},
  ...season,
});

// How the crops grow, by the key of their seed, and the colour of their leaves.
const crops = {
  1: ['root', '#5aae3a'],
  2: ['bush', '#4f9a36'],
  3: ['stalk', '#6ab038'],
  4: ['bush', '#3f9a4a'],
  5: ['vine', '#5a9a36'],
  6: ['vine', '#3f8a3a'],
  7: ['head', '#8ac84a'],
  8: ['trellis', '#6a9a36'],
  9: ['head', '#5a9a6a'],
  10: ['bush', '#5aa83a'],
  11: ['bush', '#3a8a3a'],
  12: ['root', '#7ac04a'],
  13: ['root', '#4a8a3a'],
  14: ['trellis', '#7ac84a'],
  15: ['bush', '#5a8a5a'],
};

const [width, height] = [170, 170];
const soil = height - 16;

function leaf(p, x, y, length, turn, color) {
  p.group(`translate(${round(x)} ${round(y)}) rotate(${round(turn)})`, () => {
    solid(
        p,
        `M0 0C${length * 0.3} ${- length * 0.3} ${length * 0.28} ${- length * 0.8} 0 ${- length}C${
            - length * 0.28} ${- length * 0.8} ${- length * 0.3} ${- length * 0.3} 0 0Z`,
        p.linear([lighter(color, 0.3), color, darker(color, 0.25)]), 5);
    p.path(`M0 -3V${- length * 0.8}`, {...line, stroke: lighter(color, 0.5), 'stroke-width': 2});
  });
}
function tuft(p, x, y, length, color, count = 5, spread = 130) {
  const turns = Array.from({length: count}, (_, i) => ((i / (count - 1)) - 0.5) * spread);
  for (const turn of turns.sort((a, b) => Math.abs(b) - Math.abs(a)))
    leaf(p, x, y, length * (1 - Math.abs(turn) / 400), turn, color);
}
function pole(p, x, top, bottom) {
  solid(p, box(x - 3, top, 6, bottom - top, 2), '#b8824a', 5);
}

// Each draws the leaves of a size from 0 to 1, and answers where the fruits lie: x, y, size.
const forms = {
  root(p, color, size) {
    for (const x of [50, 120]) tuft(p, x, soil - 16, 32 + 46 * size, color, 5, 84);
    return [[50, soil - 14, 56], [120, soil - 14, 56]];
  },
  bush(p, color, size) {
    const r = 26 + 34 * size;
    foliage(p, random(7), 85, soil - r * 0.92, r * 1.18, r, color, {heaps: 8, leaves: 22});
    return [[54, soil - 66, 42], [112, soil - 74, 42], [84, soil - 36, 46]];
  },
  stalk(p, color, size) {
    for (const x of [46, 124, 85]) {
      const top = soil - 36 - 62 * size;
      p.path(`M${x} ${soil}V${top}`, {...line, stroke: ink, 'stroke-width': 11});
      p.path(`M${x} ${soil}V${top}`, {...line, stroke: color, 'stroke-width': 6});
      for (const [part, turn] of [[0.2, -58], [0.4, 56], [0.62, -46], [0.8, 40], [1, -6]])
        leaf(p, x, soil + (top - soil) * part, 24 + 18 * size, turn, color);
    }
    return [[46, soil - 62, 48], [124, soil - 68, 48], [85, soil - 42, 52]];
  },
  vine(p, color, size) {
    const reach = 26 + 26 * size;
    p.path(
        `M${85 - reach} ${soil - 6}q${reach} -44 ${2 * reach} 0`,
        {...line, fill: 'none', stroke: darker(color, 0.2), 'stroke-width': 7});
    for (const x of [-1, -0.5, 0, 0.5, 1])
      tuft(p, 85 + x * reach, soil - 22 + 14 * Math.abs(x), 20 + 18 * size, color, 3, 120);
    return [[46, soil - 20, 56], [116, soil - 24, 70]];
  },
  head(p, color, size) {
    for (const x of [46, 124]) tuft(p, x, soil - 4, 26 + 32 * size, color, 5, 150);
    return [[46, soil - 34, 62], [124, soil - 34, 62]];
  },
  trellis(p, color, size) {
    for (const x of [28, 85, 142]) pole(p, x, soil - 128, soil);
    solid(p, box(22, soil - 118, 126, 6, 2), '#b8824a', 5);
    solid(p, box(22, soil - 62, 126, 6, 2), '#b8824a', 5);
    const rnd = random(11);
    for (let i = 0; i < 6 + 16 * size; ++i)
      leaf(
          p, 28 + rnd() * 114, soil - 8 - rnd() * (36 + 86 * size), 24, rnd.between(-80, 80),
          color);
    return [[48, soil - 74, 48], [120, soil - 80, 48], [86, soil - 40, 52]];
  },
};

// `fruit`: as the table of pictures has it.
function crop(key, fruit, stage) {
  const [form, green] = crops[key];
  const p = new Picture(width, height);
  groundShadow(p, width / 2, soil, 78, 15);
  const isDead = stage === 'dead';
  const color = isDead ? mix(green, '#8a6a42', 0.86) : green;
  const fruits = forms[form](p, color, {child: 0.45, mature: 1, dead: 0.6}[stage]);
  if (stage === 'mature') {
    for (const [x, y, size] of fruits) paint(p, fruit, {x, y, size});
  } else if (stage === 'child') {
    // A sign tells what it will be.
    pole(p, 146, soil - 48, soil + 4);
    solid(p, box(124, soil - 78, 44, 40, 7), p.linear(['#f8e0b0', '#d8a868']), 5);
    paint(p, fruit, {x: 146, y: soil - 58, size: 32});
  }
  return p;
}

// A plot, as it is dug.
function land() {
  const p = new Picture(220, 130);
  groundShadow(p, 112, 74, 108, 52);
  const edge = 'M38 12H182Q196 12 202 26L212 96Q214 116 194 116H26Q6 116 8 96L18 26Q24 12 38 12Z';
  solid(p, edge, p.linear(['#a86c3c', '#7a4824']), 9);
  for (let i = 0; i < 5; ++i) {
    const y = 28 + i * 19, half = 78 + i * 4.6;
    p.path(
        `M${round(110 - half)} ${y}Q110 ${y - 9} ${round(110 + half)} ${y}`,
        {...line, fill: 'none', stroke: '#5e3418', 'stroke-width': 8});
    p.path(
        `M${round(110 - half)} ${y - 4}Q110 ${y - 13} ${round(110 + half)} ${y - 4}`,
        {...line, fill: 'none', stroke: '#c88a54', 'stroke-width': 4, 'stroke-opacity': 0.8});
  }
  return p;
}
function seeds() {
  const p = new Picture(170, 60);
  for (const [x, y] of [[34, 24], [72, 18], [110, 22], [142, 30], [52, 44], [92, 42], [126, 46]]) {
    p.path(`M${x} ${y}v-9`, {...line, stroke: ink, 'stroke-width': 7});
    p.path(`M${x} ${y}v-9`, {...line, stroke: '#8ad04a', 'stroke-width': 3.5});
    for (const turn of [-52, 52]) leaf(p, x, y - 7, 12, turn, '#8ad04a');
  }
  return p;
}

// ---- Fruit trees, by the key of their sapling: leaves, blossoms

const trees = {
  31: {palm: '#5aae3a', blossom: '#fff4c0'},
  32: {palm: '#8ac83a', blossom: '#c04a8a'},
  33: {leaves: '#4f9a3a', blossom: '#ffffff'},
  34: {leaves: '#3f8a4a', blossom: '#e8f08a'},
  35: {leaves: '#7aa83a', blossom: '#ffb8dc'},
};

function fruitTree(key, stage, fruit) {
  const {leaves, palm: fronds, blossom} = trees[key];
  const p = fronds ? palm(fronds) : tree(leaves, Number(key));
  const places = fronds ? [[108, 118], [152, 118], [130, 134], [92, 100], [168, 100]] :
                          [[70, 110], [130, 66], [188, 116], [100, 166], [162, 168], [130, 122]];
  if (stage === 'flower')
    for (const [x, y] of places)
      for (const [dx, dy] of [[-13, 0], [12, -7], [2, 13]]) flower(p, x + dx, y + dy, 9, blossom);
  if (stage === 'fruit')
    for (const [x, y] of places) paint(p, fruit, {x, y, size: fronds ? 44 : 40});
  return p;
}

// ---- Decorations, by their key, and what the farmer uses

function standing(recipe, size = 210) {
  const p = picture(size + 30, size + 30, 0.4);
  paint(p, recipe, {x: size / 2 + 15, y: size / 2 + 4, size});
  return p;
}

const decorations = {
  1: () => standing('scarecrow #e0a050 #8a5a30'),
  2: props.well,
  3: () => standing('windmill #e8d8c0 #c0503a', 260),
  4: () => scaled(props.pond(), 0.5),
  5: props.lamp,
  6: () => standing('hut #d8a860 #8a5a30', 250),
};

function barn() {
  const p = picture(330, 300, 0.48);
  planks(p, 44, 130, 242, 150, '#d0584a', 11);
  solid(
      p, 'M26 136L84 58L165 20L246 58L304 136L286 146L165 92L44 146Z',
      p.linear(['#8a5a3a', '#5e3a26']));
  solid(p, 'M60 132L96 80L165 48L234 80L270 132Z', p.linear(['#e06a58', '#c04a3c']));
  solid(p, box(112, 178, 106, 102, 4), p.linear(['#b0402f', '#8a2e24']));
  p.path(
      'M112 178L218 280M218 178L112 280M165 178V280',
      {...line, stroke: '#fff0d8', 'stroke-width': 7});
  p.path(box(112, 178, 106, 102, 4), {fill: 'none', stroke: '#fff0d8', 'stroke-width': 8});
  paint(p, 'round-straw-bale #f0c860 #c08a3a', {x: 165, y: 104, size: 52});
  return p;
}

function kitchen() {
  const p = picture(270, 260, 0.46);
  for (const x of [40, 222]) solid(p, box(x - 7, 96, 14, 146, 4), '#a86a38');
  solid(p, 'M12 104L62 36H208L258 104Z', p.linear(['#f0a84a', '#b8742a']));
  for (let x = 46; x < 240; x += 32)
    p.path(`M${x} 102l${round((135 - x) * 0.26)} -62`, {stroke: '#8a5420', 'stroke-width': 3.5});
  for (let x = 66; x < 210; x += 34) stone(p, random(x), x, 226, 24, 18, '#b8b0a8');
  paint(p, 'camp-cooking-pot #6a7488 #ff9a3a', {x: 135, y: 168, size: 132});
  return p;
}

// A crate with saplings, or with what makes the farm pretty.
function stall(color, recipes) {
  const p = picture(250, 240, 0.46);
  for (const x of [34, 216]) solid(p, box(x - 6, 70, 12, 152, 3), '#a86a38');
  planks(p, 22, 150, 206, 72, '#c88a50', 7);
  recipes.forEach((recipe, i) => paint(p, recipe, {x: 68 + i * 58, y: 126, size: 62}));
  for (let i = 0; i < 6; ++i) {
    const x = 14 + i * 37;
    solid(
        p, `M${x} 78L${x + 6} 32h25L${x + 37} 78a18.5 12 0 0 1 -37 0Z`,
        p.linear(i % 2 ? ['#ffffff', '#f0e0c8'] : [lighter(color, 0.25), color]), 5);
  }
  return p;
}

const sights = {
  land,
  seeds,
  barn,
  kitchen,
  watering_can() {
    const p = new Picture(96, 96);
    paint(p, 'watering-can #4fa8f0 #2f72c8', {x: 48, y: 46, size: 84});
    return p;
  },
  tree_stall: () => stall(
      '#5ab04a',
      ['sprout #6ab83a #a8703a', 'fruit-tree #5aa83a #f0483a', 'seedling #7ac04a #a8703a']),
  deco_stall: () => stall(
      '#e08a3a',
      ['paper-lantern #f0503a #ffd060', 'scarecrow #e0a050 #8a5a30', 'flower-pot #d0704a #ff8ab4']),
};

// ---- The seasons

const petals = (colors) => (p, x, y, own) => {
  const places =
      Array.from({length: 7}, () => [x + own.between(-60, 60), y + own.between(-34, 34)]);
  p.path(
      places.map(([px, py]) => circlePath(px, py, own.between(4, 7), own.between(3, 4.5))).join(''),
      {fill: own.pick(colors)});
};
const sunflower = (p, x, y, own) => {
  p.path(tufts(own, [[x, y + 14], [x + 11, y + 16]], 17), {fill: '#4a8a26'});
  flower(p, x, y, 10, '#ffc82a');
  p.circle(x, y, 6.5, {fill: '#7a4a20'});
};
const fallen = (p, x, y, own) => {
  for (const color of ['#d8622a', '#f0a02a', '#b8442a']) {
    const leaves = Array.from({length: 3}, () => {
      const [lx, ly, s, up] = [
        x + own.between(-70, 70), y + own.between(-40, 40), own.between(8, 13), own.between(-7, 7)
      ];
      return `M${round(lx)} ${round(ly)}q${round(s * 0.7)} ${round(up - s * 0.8)} ${round(2 * s)} ${
          round(up)}q${round(-s * 0.9)} ${round(s)} ${round(-2 * s)} ${round(-up)}z`;
    });
    p.path(leaves.join(''), {fill: color});
  }
};
const seasons = {
  1: {
    colors: {
      meadow: ['#90d25c', '#b2e276', '#7cc24c', '#a4dc68', '#6cb446'],
      grass: ['#56a036', '#c4f08a'],
      wood: ['#f4a6c6', '#5fb04a', '#f7b8d2', '#6cba4e'],
      flowers: ['#ffffff', '#ff9ac8', '#ffe04a', '#d0b0ff'],
    },
    strewn: [[11, 70, petals(['#ffd6e8', '#ffffff', '#ffb8d6'])]],
  },
  2: {
    colors: {
      meadow: ['#78be38', '#94d04a', '#62a830', '#8aca40', '#549a2c'],
      grass: ['#3f8a26', '#b8e05a'],
      wood: ['#3f8a2c', '#4f9a30', '#357f30', '#5aa636'],
      flowers: ['#ffffff', '#ffe04a', '#ff8a5a'],
    },
    strewn: [[24, 40, sunflower]],
  },
  3: {
    colors: {
      meadow: ['#d8c05e', '#e6d078', '#c4a84e', '#e0b458', '#b49846'],
      grass: ['#a0842e', '#f4e08e'],
      wood: ['#e0862e', '#d2602c', '#eaaa3c', '#b84c2c'],
      flowers: ['#fff0c8', '#ffb04a'],
    },
    strewn: [[7, 90, fallen]],
  },
  4: {
    colors: {
      meadow: ['#e2ecf9', '#f6faff', '#cfdef1', '#ecf4fd', '#c2d5ec'],
      grass: ['#94b6de', '#ffffff'],
      wood: ['#3f7f6c', '#4a8c74', '#376f66', '#548f70'],
      road: ['#a4b4cc', '#bccbe0', '#d0dcec', '#dfe8f4'],
      gravel: ['#b4c4da', '#f4f8ff', '#a8b8d0'],
      snow: '#f8fbff',
    },
  },
};
// Lies on the roof of a building of this size, along its upper edge.
function snow(wide, high, edge) {
  const rnd = random(wide);
  const p = new Picture(wide, high);
  const heaps = edge.slice(1).flatMap(([bx, by], i) => {
    const [ax, ay] = edge[i];
    const count = Math.ceil(Math.hypot(bx - ax, by - ay) / 20);
    return Array.from(
        {length: count + 1},
        (_, k) => [ax + (bx - ax) * k / count, ay + (by - ay) * k / count, rnd.between(15, 23)]);
  });
  for (const [down, color] of [[8, '#a8c0e0'], [0, '#f8fbff']])
    p.path(heaps.map(([x, y, r]) => circlePath(x, y + down, r, r * 0.8)).join(''), {fill: color});
  return p;
}
const roofs = {
  barn: [330, 300, [[30, 130], [84, 62], [165, 26], [246, 62], [300, 130]]],
  kitchen: [270, 260, [[24, 92], [62, 42], [208, 42], [246, 92]]],
  stall: [250, 240, [[22, 40], [228, 40]]],
  notice_board: [300, 280, [[22, 76], [56, 34], [244, 34], [278, 76]]],
  pet_hut:
      [420, 400, [[52, 196], [94, 124], [146, 76], [210, 56], [274, 76], [326, 124], [368, 196]]],
  market: [540, 400, [[68, 94], [472, 94]]],
};
const flakes = {
  1: (p) =>
      p.path(circlePath(20, 20, 13, 8), {fill: '#ffc0dc', stroke: '#f08ab8', 'stroke-width': 2}),
  2: (p) => p.circle(20, 20, 18, {fill: p.radial([['#fff8c0', 0.9], ['#ffe860', 0]])}),
  3: (p) => leaf(p, 14, 32, 28, 30, '#e8822a'),
  4: (p) => p.circle(20, 20, 10, {fill: p.radial([['#ffffff', 1], ['#ffffff', 0.5]])}),
};

export function* farm(table) {
  const fruits = table.find(({folder}) => folder === '_QVEX/_Pack/ItemAgricultual').pictures;
  yield ['_QVEX/_Pack/TreeMature/0', new Picture(width, height)];  // an empty plot's
  for (const key of Object.keys(crops)) {
    yield [`_QVEX/_Pack/TreeChild/${key}`, crop(key, fruits[key], 'child')];
    yield [`_QVEX/_Pack/TreeMature/${key}`, crop(key, fruits[key], 'mature')];
    yield [`_QVEX/_Pack/TreeMature/${key}-off`, crop(key, fruits[key], 'dead')];
  }
  const images = '_QVEX/Farm/Images';
  for (const [key, season] of Object.entries(seasons))
    for (const [name, ground] of meadow(season).pictures())
      yield [`${images}/season_${key}/${name}`, ground];
  for (const key of Object.keys(trees)) {
    yield [`${images}/Tree/${key}`, fruitTree(key)];
    for (const stage of ['flower', 'fruit'])
      yield [`${images}/Tree/${key}_${stage}`, fruitTree(key, stage, fruits[key])];
  }
  for (const [key, draw] of Object.entries(decorations)) yield [`${images}/Deco/${key}`, draw()];
  for (const [key, draw] of Object.entries(flakes)) {
    const flake = new Picture(40, 40);
    draw(flake);
    yield [`${images}/flake_${key}`, flake];
  }
  for (const [name, roof] of Object.entries(roofs)) yield [`${images}/snow_${name}`, snow(...roof)];
  for (const [name, draw] of Object.entries(sights)) yield [`${images}/${name}`, draw()];
}
