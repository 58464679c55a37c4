// The great pictures behind whole screens: sky, hills and what stands on them. They are wider than
// the canvas, so that long screens show no edge.
import {banners, crowd} from './arena.mjs';
import {buildings} from './buildings.mjs';
import {box, solid} from './houses.mjs';
import {circlePath, flower, foliage, line, pine, random, tufts} from './nature.mjs';
import {gem} from './ornament.mjs';
import {paint} from './painted.mjs';
import {gold, ink} from './palette.mjs';
import {props} from './props.mjs';
import {darker, lighter, Picture, round} from './svg.mjs';
import {wildProps} from './wild.mjs';

const [width, height] = [1700, 760];

function sky(p, colors) {
  p.rect(0, 0, width, height, 0, {fill: p.linear(colors)});
}

function sun(p, x, y, radius, color = '#fff6c8') {
  let rays = '';
  for (let i = 0; i < 18; ++i) {
    const [a, r] = [(i * Math.PI) / 9, i % 2 ? 2400 : 2000];
    const at = (turn) =>
        `${round(x + Math.cos(a + turn) * r)} ${round(y + Math.sin(a + turn) * r)}`;
    rays += `M${x} ${y}L${at(-0.055)}L${at(0.055)}Z`;
  }
  p.path(rays, {fill: color, 'fill-opacity': 0.14});
  p.circle(
      x, y, radius * 4, {fill: p.radial({0: [color, 0.95], 0.25: [color, 0.5], 1: [color, 0]})});
  p.circle(x, y, radius, {fill: '#fffdf0'});
}

function stars(p, rnd, count) {
  for (let i = 0; i < count; ++i) {
    const [x, y, s] = [rnd() * width, rnd() * height * 0.6, rnd.between(1, 3)];
    p.circle(x, y, s, {fill: '#ffffff', 'fill-opacity': rnd.between(0.4, 1)});
  }
}

function cloud(p, rnd, x, y, size, tone = '#ffffff', shade = '#c8e0f8') {
  const heaps = Array.from({length: 8}, (_, i) => {
    const t = i / 7 - 0.5;
    return [
      x + t * size * 2, y - (0.25 - t * t) * size * 1.1 * rnd.between(0.7, 1.2),
      size * rnd.between(0.26, 0.4) * (1.1 - Math.abs(t))
    ];
  });
  const mass = (dx, dy, scale) =>
      heaps.map(([hx, hy, r]) => circlePath(hx + dx, hy + dy, r * scale)).join('');
  p.path(mass(0, size * 0.08, 1.04), {fill: shade});
  p.path(mass(-size * 0.02, 0, 0.95), {fill: tone});
}

// A ridge from edge to edge with peaks and snow.
function mountains(p, rnd, base, tall, color, snow) {
  const peaks = [];
  for (let x = -60; x < width + 200; x += rnd.between(130, 230))
    peaks.push([x, base - tall * rnd.between(0.5, 1)]);
  let ridge = `M-80 ${height}V${base}`;
  let caps = '';
  let sides = '';
  peaks.forEach(([x, y], i) => {
    const low = base - tall * 0.18;
    ridge += `L${round(x)} ${round(y)}L${round(x + 80)} ${round(low + (i % 3) * 14)}`;
    const s = tall * 0.2;
    caps += `M${round(x)} ${round(y)}l${round(-s * 0.5)} ${round(s)}l${round(s * 0.24)} ${
        round(-s * 0.22)}l${round(s * 0.26)} ${round(s * 0.4)}l${round(s * 0.24)} ${
        round(-s * 0.36)}l${round(s * 0.2)} ${round(s * 0.2)}z`;
    sides += `M${round(x)} ${round(y)}L${round(x + 80)} ${round(low + (i % 3) * 14)}L${
        round(x - 12)} ${round(low + 60)}Z`;
  });
  p.path(`${ridge}V${height}Z`, {...line, fill: p.linear([lighter(color, 0.25), color])});
  p.path(sides, {fill: darker(color, 0.3), 'fill-opacity': 0.35});
  if (snow) p.path(caps, {fill: snow});
}

// A rolling hill with trees behind its edge, none between the two places of `clear`. Answers its
// height at an x, for what stands on it.
function hill(
    p, rnd, base, rise, color,
    {grass = 90, trees = 0, treeColor = '#4f9a34', treeSize = 40, clear = [0, 0]} = {}) {
  const [a, b, c] = [rnd.between(0, 6), rnd.between(0.0022, 0.0034), rnd.between(0, 6)];
  const top = (x) => base - rise * (0.6 * Math.sin(a + x * b) + 0.4 * Math.sin(c + x * b * 2.3));
  let d = `M-20 ${height + 20}`;
  for (let x = -20; x <= width + 20; x += 40) d += `L${x} ${round(top(x))}`;
  for (let i = 0; i < trees; ++i) {
    const x = rnd() * width;
    const s = treeSize * rnd.between(0.7, 1.25);
    if (x > clear[0] && x < clear[1]) continue;
    if (rnd() < 0.4)
      pine(p, round(x), round(top(x) + 6), s * 1.5, s * 2.6, darker(treeColor, 0.15));
    else
      foliage(
          p, rnd, round(x), round(top(x) - s * 0.5), s, s * 0.86, treeColor, {heaps: 7, leaves: 8});
  }
  p.path(`${d}V${height + 20}Z`, {
    fill: p.linear(
        {0: lighter(color, 0.4), 0.12: lighter(color, 0.1), 0.5: color, 1: darker(color, 0.35)})
  });
  const blades = Array.from({length: grass}, () => {
    const x = rnd() * width;
    return [x, top(x) + 16 + rnd() * 120];
  });
  p.path(tufts(rnd, blades, 13), {fill: lighter(color, 0.45), 'fill-opacity': 0.6});
  return top;
}

function path(p, points, from, to) {
  // Widens towards the viewer.
  const left =
      points.map(([x, y], i) => [x - (from + ((to - from) * i) / (points.length - 1)) / 2, y]);
  const right =
      points.map(([x, y], i) => [x + (from + ((to - from) * i) / (points.length - 1)) / 2, y])
          .reverse();
  const run = (list) => list.slice(1)
                            .map(([x, y], i) => {
                              const [px, py] = list[i];
                              return `C${px} ${(py + y) / 2} ${x} ${(py + y) / 2} ${x} ${y}`;
                            })
                            .join('');
  const d = `M${left[0].join(' ')}${run(left)}L${right[0].join(' ')}${run(right)}Z`;
  p.path(d, {...line, fill: '#f2d8a0', stroke: '#b88a50', 'stroke-width': 7});
}

function island(p, rnd, x, y, size, stand) {
  const rock = `M${x - size} ${y}C${x - size * 0.8} ${y + size * 0.5} ${x - size * 0.3} ${
      y + size * 0.6} ${x - size * 0.1} ${y + size * 1.1}C${x + size * 0.2} ${y + size * 0.7} ${
      x + size * 0.8} ${y + size * 0.5} ${x + size} ${y}Z`;
  p.path(
      rock,
      {...line, fill: p.linear(['#b89878', '#7a6a78']), stroke: '#5a4a5a', 'stroke-width': 4});
  p.path(
      `M${x - size * 0.5} ${y + 10}l${size * 0.16} ${size * 0.4}M${x + size * 0.3} ${y + 10}l${
          - size * 0.1} ${size * 0.5}`,
      {stroke: '#6a5a68', 'stroke-width': 4, 'stroke-opacity': 0.6});
  p.path(
      circlePath(x, y, size, size * 0.24),
      {fill: p.linear(['#b4e878', '#6ab83a']), stroke: '#3f7a2a', 'stroke-width': 4});
  p.path(
      `M${x + size * 0.55} ${y + size * 0.12}q${size * 0.06} ${size * 0.6} ${size * 0.02} ${
          size *
          1.3}l${size * 0.16} 0q${size * 0.02} ${- size * 0.7} ${- size * 0.04} ${- size * 1.34}z`,
      {fill: p.linear([['#e8fbff', 0.95], ['#a8e4ff', 0.1]])});
  stand?.();
}

function petals(p, rnd, count, color) {
  for (let i = 0; i < count; ++i) {
    const [x, y, s] = [rnd() * width, rnd() * height, rnd.between(5, 11)];
    p.path(
        `M0 0q${round(s)} ${round(-s)} ${round(2 * s)} 0q${round(-s)} ${round(s * 0.8)} ${
            round(-2 * s)} 0z`,
        {
          fill: color,
          'fill-opacity': 0.85,
          transform: `translate(${round(x)} ${round(y)}) rotate(${round(rnd() * 360)})`
        });
  }
}

function frameOfLeaves(p, rnd, color) {
  for (const [x, y, r] of [
           [40, 40, 150], [170, 10, 110], [10, 190, 110], [width - 40, 30, 160],
           [width - 190, 0, 110], [width - 5, 200, 120]]) {
    foliage(p, rnd, x, y, r, r * 0.8, color, {heaps: 9, leaves: 30});
  }
}

// Sign-in: a castle above a wide green land in the morning.
function login() {
  const rnd = random(101);
  const p = new Picture(width, height);
  sky(p, {0: '#2f7fe0', 0.35: '#6ac0f8', 0.62: '#c8f0fc', 0.8: '#fff0c8'});
  sun(p, 520, 250, 46);
  for (const [x, y, s] of [
           [180, 210, 130], [820, 120, 110], [1240, 250, 150], [1560, 130, 120], [560, 330, 90]])
    cloud(p, rnd, x, y, s);
  mountains(p, rnd, 500, 230, '#8ab4e0', '#ffffff');
  mountains(p, rnd, 540, 140, '#7aa8b8');
  island(p, rnd, 330, 300, 96, () => p.add(props.tree_cherry(), 'translate(282 186) scale(0.38)'));
  island(p, rnd, 1440, 350, 78, () => p.add(buildings.tower(), 'translate(1396 202) scale(0.26)'));
  hill(p, rnd, 560, 24, '#8ac858', {trees: 26, treeSize: 24, treeColor: '#6ab04a', grass: 40});
  p.path('M560 700C700 600 860 560 850 520C960 540 1150 600 1120 700Z', {fill: '#74b846'});
  p.add(buildings.clan_hall(), 'translate(650 248) scale(0.6)');
  for (const [x, s] of [[610, 0.34], [1070, 0.36]])
    p.add(buildings.house_red(), `translate(${x} ${560 - 360 * s}) scale(${s})`);
  hill(p, rnd, 630, 26, '#74bc42', {trees: 16, treeSize: 44, grass: 80, clear: [640, 1060]});
  path(p, [[850, 590], [880, 640], [800, 700], [860, 770]], 26, 150);
  const top = hill(p, rnd, 716, 14, '#5faa36', {grass: 150});
  for (let i = 0; i < 90; ++i) {
    const x = rnd() * width;
    flower(
        p, x, top(x) + 6 + rnd() * 40, rnd.between(5, 9),
        rnd.pick(['#ffffff', '#ffe04a', '#ff9ac0', '#c8a8ff']));
  }
  frameOfLeaves(p, rnd, '#f79ac0');
  petals(p, rnd, 46, '#ffd0e4');
  return p;
}

function night() {
  const rnd = random(102);
  const p = new Picture(width, height);
  sky(p, {0: '#1a1a5a', 0.45: '#4a3a9a', 0.75: '#b070c8', 1: '#f8a8a0'});
  stars(p, rnd, 150);
  p.circle(1180, 190, 210, {fill: p.radial([['#fff4d0', 0.6], ['#fff4d0', 0]])});
  p.circle(1180, 190, 84, {fill: p.radial(['#ffffff', '#fff0c0', '#f0d8a0'], [0.4, 0.4, 0.7])});
  for (const [x, y, r] of [[1150, 170, 13], [1206, 214, 18], [1190, 156, 8]])
    p.circle(x, y, r, {fill: '#e8cc98', 'fill-opacity': 0.6});
  for (const [x, y, s] of [[300, 260, 140], [860, 330, 120], [1480, 330, 150]])
    cloud(p, rnd, x, y, s, '#8a78c8', '#5a4a9a');
  mountains(p, rnd, 540, 230, '#4a4490', '#a8a0e0');
  hill(p, rnd, 590, 30, '#3a6a7a', {trees: 26, treeSize: 36, treeColor: '#2a5a6a', grass: 40});
  p.add(buildings.tower(), 'translate(420 96) scale(0.84)');
  p.add(buildings.altar(), 'translate(880 330) scale(0.72)');
  const top = hill(p, rnd, 690, 26, '#2f5a5a', {grass: 140});
  for (const x of [300, 740, 1260, 1500])
    p.add(props.lamp(), `translate(${x} ${round(top(x) - 214)})`);
  for (let i = 0; i < 40; ++i) {
    const [x, y] = [rnd() * width, 380 + rnd() * 360];
    p.circle(x, y, 11, {fill: p.radial([['#f8ffa0', 0.9], ['#d8ff60', 0]])});
    p.circle(x, y, 2.4, {fill: '#ffffe0'});
  }
  return p;
}

function farm() {
  const rnd = random(103);
  const p = new Picture(width, height);
  sky(p, {0: '#3f9af0', 0.5: '#a8e0fc', 0.8: '#fdf6d0'});
  sun(p, 1300, 170, 50);
  for (const [x, y, s] of [[240, 170, 140], [700, 230, 110], [1080, 130, 100], [1560, 280, 120]])
    cloud(p, rnd, x, y, s);
  hill(p, rnd, 470, 46, '#a8d878', {trees: 24, treeSize: 26, treeColor: '#7ab858', grass: 30});
  hill(p, rnd, 540, 34, '#86ca4e', {trees: 10, treeSize: 46, grass: 70});
  p.add(buildings.farm_gate(), 'translate(880 200) scale(0.95)');
  p.add(buildings.house_blue(), 'translate(330 240) scale(0.9)');
  hill(p, rnd, 640, 12, '#74bc42', {grass: 90});
  const crops = [
    'cabbage #8ad04a', 'pumpkin #ff8f2a 246,107#4f9a3a', 'tomato #f0403a',
    'carrot #ff8a2e 121,76#4fae3a'
  ];
  crops.forEach((crop, row) => {
    const y = 650 + row * 30;
    p.path(
        box(120 + row * 10, y, width - 240 - row * 20, 22, 10),
        {fill: p.linear(['#a8703c', '#7a4a26']), stroke: '#5a3418', 'stroke-width': 3});
    if (row % 2 === 0)
      for (let x = 170; x < width - 150; x += 190)
        paint(p, crops[(row + Math.round(x / 400)) % 4], {x: x + row * 40, y: y - 8, size: 60});
  });
  return p;
}

function wild() {
  const rnd = random(104);
  const p = new Picture(width, height);
  sky(p, {0: '#5a3a8a', 0.4: '#e0607a', 0.7: '#ffb45a', 1: '#ffe6a0'});
  sun(p, 860, 380, 60, '#fff0b0');
  for (const [x, y, s] of [[260, 180, 150], [720, 130, 110], [1360, 200, 160]])
    cloud(p, rnd, x, y, s, '#ffd0b0', '#e08a8a');
  mountains(p, rnd, 540, 270, '#a85a7a', '#ffd8c0');
  mountains(p, rnd, 580, 150, '#8a4a5a');
  hill(p, rnd, 610, 30, '#b88a4a', {trees: 22, treeSize: 38, treeColor: '#d8803a', grass: 50});
  p.add(buildings.campaign_gate(), 'translate(640 180) scale(0.86)');
  const top =
      hill(p, rnd, 690, 26, '#9a6a3a', {trees: 5, treeSize: 70, treeColor: '#e0963a', grass: 130});
  for (const x of [330, 1290])
    p.add(props.rocks(), `translate(${x} ${round(top(x) - 92)}) scale(1.2)`);
  frameOfLeaves(p, rnd, '#e8863a');
  return p;
}

function glowing(p, rnd, count, [core, glow]) {
  for (let i = 0; i < count; ++i) {
    const [x, y] = [rnd() * width, 300 + rnd() * 420];
    p.circle(x, y, 17, {fill: p.radial([[core, 0.9], [glow, 0]])});
    p.circle(x, y, 3.6, {fill: '#ffffe0'});
  }
}

// A world map of the campaign, smaller than the others: its sky, what rises far away, and what
// stands in front, each at a place, as large as given.
const land = (seed, colors, far, things, light) => () => {
  const rnd = random(seed);
  const p = new Picture(560, 224, {viewBox: [0, 60, width, 680]});
  sky(p, colors.sky);
  far(p, rnd);
  hill(p, rnd, 560, 40, colors.ground[0], {trees: 30, treeSize: 46, treeColor: colors.trees});
  const top = hill(p, rnd, 640, 30, colors.ground[1], {grass: 140});
  if (colors.pool) {
    p.ellipse(830, 704, 330, 32, {
      fill: p.linear([colors.pool, lighter(colors.pool, 0.5)]),
      stroke: darker(colors.ground[1], 0.4),
      'stroke-width': 7
    });
  }
  for (const [thing, x, size] of things) {
    const picture = wildProps[thing]();
    p.add(picture, `translate(${x} ${round(top(x) + 24 - picture.height * size)}) scale(${size})`);
  }
  glowing(p, rnd, 46, light);
  return p;
};

const lands = {
  1: land(
      111, {
        sky: {0: '#163a6a', 0.5: '#2f7a8a', 0.8: '#8ad0a0'},
        ground: ['#2f7a5a', '#3f9a4a'],
        trees: '#2a6a4a',
      },
      (p, rnd) => {
        stars(p, rnd, 80);
        p.circle(1290, 190, 70, {fill: p.radial(['#ffffff', '#fff4c8', '#e8e0a0'])});
        mountains(p, rnd, 540, 200, '#2a6a7a');
      },
      [
        ['glow_tree', 60, 2.5], ['tent_red', 560, 1.1], ['campfire', 900, 0.9],
        ['mushrooms', 1060, 1.1], ['glow_tree', 1260, 2.8]
      ],
      ['#f8ffa0', '#d8ff60']),
  2: land(
      112, {
        sky: {0: '#6a7a8a', 0.5: '#a8b0a0', 0.8: '#d8d8b0'},
        ground: ['#74845a', '#8a9a52'],
        trees: '#64784e',
        pool: '#4a9a84',
      },
      (p, rnd) => {
        for (let i = 0; i < 7; ++i)
          cloud(p, rnd, 120 + i * 240, 300 + (i % 3) * 90, 170, '#d8dcd0', '#b8c0b4');
      },
      [
        ['marsh_tree', -60, 2.3], ['bare_tree', 330, 1.6], ['tent_blue', 690, 0.9],
        ['bare_tree', 1060, 1.3], ['marsh_tree', 1280, 2.5]
      ],
      ['#e8fff0', '#c8e8ff']),
  3: land(
      113, {
        sky: {0: '#3a1a3a', 0.45: '#a8383a', 0.8: '#ffa04a'},
        ground: ['#6a4248', '#8a5a4a'],
        trees: '#5a3a40',
        pool: '#ff7a2a',
      },
      (p, rnd) => {
        mountains(p, rnd, 560, 190, '#5a3444');
        p.path(
            'M480 620C640 520 700 300 770 210Q850 250 930 210C1000 300 1080 520 1250 620Z',
            {...line, fill: p.linear(['#8a4a4a', '#4a2a38'])});
        p.path(
            'M770 210Q850 250 930 210C940 260 900 270 905 380C890 330 880 320 872 300C870 400 860 440 846 480C840 380 846 330 822 290C800 330 806 380 790 420C796 330 780 270 770 210Z',
            {fill: p.linear(['#ffe86a', '#ff7a2a', '#d83a1a'])});
        cloud(p, rnd, 850, 150, 190, '#7a4a5a', '#5a3444');
      },
      [
        ['burnt_tree', 90, 2], ['lava_rocks', 420, 1.1], ['supplies', 1120, 0.9],
        ['burnt_tree', 1330, 2.1]
      ],
      ['#ffe08a', '#ff7a2a']),
};

// Where a new hero is chosen: a round stage between banners.
function stage() {
  const rnd = random(105);
  const p = new Picture(width, height);
  sky(p, {0: '#2a3a9a', 0.5: '#5a8ae8', 0.8: '#b8e4fc'});
  sun(p, width / 2, 300, 60, '#ffffff');
  for (const [x, y, s] of [
           [200, 300, 180], [1500, 280, 190], [520, 180, 90], [1180, 160, 100], [330, 470, 220],
           [1390, 470, 230]])
    cloud(p, rnd, x, y, s);
  const step = (y, rx, ry, high, tone) => {
    solid(
        p, `M${width / 2 - rx} ${y}v${high}a${rx} ${ry} 0 0 0 ${2 * rx} 0v${- high}z`,
        p.linear([darker(tone, 0.2), darker(tone, 0.45)]), 4);
    p.path(
        circlePath(width / 2, y, rx, ry),
        {fill: p.linear([lighter(tone, 0.6), tone]), stroke: ink, 'stroke-width': 4});
  };
  step(585, 660, 110, 50, '#c0b8dc');
  for (const x of [470, width - 470]) {
    solid(
        p, box(x - 27, 170, 54, 350), p.linear(['#fffaf0', '#d8d0e8', '#9a94b8'], [0, 0, 1, 0]), 8);
    for (const y of [162, 494]) solid(p, box(x - 38, y, 76, 26, 8), p.linear(gold), 6);
    solid(
        p, `M${x - 16} 214h32v140l-16 -13l-16 13z`,
        p.linear([lighter('#3f7be0', 0.2), darker('#3f7be0', 0.3)]), 5);
  }
  step(541, 420, 66, 34, '#d8d0f0');
  p.path(circlePath(width / 2, 541, 380, 56), {fill: 'none', stroke: gold[1], 'stroke-width': 7});
  p.path(
      circlePath(width / 2, 541, 230, 33),
      {fill: p.radial([['#ffffff', 0.95], ['#a8d8ff', 0.5], ['#a8d8ff', 0]])});
  return p;
}

// The arena: sand between full stands.
const arena = (seed, {colors, stone, sand, cloth, isNight}) => () => {
  const rnd = random(seed);
  const p = new Picture(width, height);
  const bend = (x, depth) => round(depth * (2 * x / width - 1) ** 2);
  sky(p, colors);
  if (isNight) stars(p, rnd, 90);
  for (const [x, y, s] of [[260, 70, 110], [900, 50, 90], [1420, 80, 120]])
    cloud(p, rnd, x, y, s, colors[0.6], lighter(colors[0], 0.35));
  for (const y of [88, 150, 212]) {
    const places = Array.from({length: 34}, (_, i) => {
      const x = 16 + i * 51;
      return [
        Math.round(x + rnd.between(-5, 5)), Math.round(y - 10 + bend(x, 44) + rnd.between(-4, 4))
      ];
    });
    crowd(p, rnd, places, cloth);
    const edge = `M-20 ${y + 68}Q${width / 2} ${y - 24} ${width + 20} ${y + 68}`;
    p.path(`${edge}v${y === 212 ? 190 : 70}H-20Z`, {
      fill: p.linear({0: lighter(stone, 0.35), 0.22: stone, 0.9: darker(stone, 0.4)}),
    });
    p.path(edge, {fill: 'none', stroke: ink, 'stroke-width': 4});
  }
  const along = Array.from({length: 9}, (_, i) => 90 + i * 190);
  banners(p, rnd, along.map((x) => [x, 274 + bend(x, 44)]), cloth.slice(0, 4));
  p.path(`M-20 400Q${width / 2} 296 ${width + 20} 400V${height + 20}H-20Z`, {
    fill: p.linear([lighter(sand, 0.4), sand, darker(sand, 0.2)]),
    stroke: darker(sand, 0.5),
    'stroke-width': 6
  });
  const dents = Array.from(
      {length: 60},
      () => circlePath(rnd() * width, rnd.between(420, height), rnd.between(5, 26), 3));
  p.path(dents.join(''), {fill: darker(sand, 0.3), 'fill-opacity': 0.3});
  p.path(
      circlePath(width / 2, 560, 330, 96),
      {fill: 'none', stroke: lighter(sand, 0.6), 'stroke-width': 9, 'stroke-opacity': 0.7});
  return p;
};

// The client's own sign: a shield with a lotus and crossed blades, without letters.
function emblem() {
  const p = new Picture(440, 440);
  p.circle(
      220, 220, 218,
      {fill: p.radial({0: ['#fff2b0', 0.75], 0.55: ['#ffd86a', 0.3], 1: ['#ffd86a', 0]})});
  paint(p, 'feathered-wing #ffffff #b8d0f4', {x: 92, y: 206, size: 170});
  p.group(
      'translate(440 0) scale(-1 1)',
      () => paint(p, 'feathered-wing #ffffff #b8d0f4', {x: 92, y: 206, size: 170}));
  paint(p, 'crossed-swords #e8f0fc #f0b03a', {x: 220, y: 196, size: 330});
  const shield = (s) => `M220 ${230 - 140 * s}C${220 + 44 * s} ${230 - 112 * s} ${220 + 90 * s} ${
      230 - 108 * s} ${220 + 116 * s} ${230 - 112 * s}C${220 + 124 * s} ${230 + 20 * s} ${
      220 + 84 * s} ${230 + 104 * s} 220 ${230 + 146 * s}C${220 - 84 * s} ${230 + 104 * s} ${
      220 - 124 * s} ${230 + 20 * s} ${220 - 116 * s} ${230 - 112 * s}C${220 - 90 * s} ${
      230 - 108 * s} ${220 - 44 * s} ${230 - 112 * s} 220 ${230 - 140 * s}Z`;
  solid(p, shield(1), p.linear({0: gold[0], 0.4: gold[1], 1: '#b0661c'}), 12);
  p.path(shield(0.84), {fill: ink});
  p.path(shield(0.8), {fill: p.radial(['#8ae0ff', '#3f8ae8', '#1f3f9a'], [0.5, 0.35, 0.75])});
  p.path(
      `M220 ${230 - 112}C${220 - 36} ${230 - 92} ${220 - 70} ${230 - 88} ${220 - 92} ${230 - 90}C${
          220 - 98} ${230 + 14} ${220 - 66} ${230 + 82} 220 ${230 + 116}Z`,
      {fill: '#ffffff', 'fill-opacity': 0.13});
  paint(p, 'lotus #ff9ac8 #ffe0f0', {x: 220, y: 236, size: 150});
  gem(p, 220, 104, 17, '#f0405a');
  for (const x of [118, 322]) gem(p, x, 138, 10, '#ffc93a');
  return p;
}

// As a picture that hangs on a wall.
function framed(drawn) {
  const {width: w, height: h, viewBox: [left, top, wide]} = drawn;
  const p = new Picture(w, h);
  // Its corners lie behind the frame: cutting along straight lines is much faster.
  p.within(
      `M8 8h${w - 16}v${h - 16}H8z`,
      () => p.add(drawn, `scale(${w / wide}) translate(${- left} ${- top})`));
  for (const [inset, stroke, thick] of [
           [7, ink, 14], [7, p.linear(gold), 9], [3.8, gold[0], 1.6], [13, ink, 3]])
    p.rect(
        inset, inset, w - 2 * inset, h - 2 * inset, 24 - inset,
        {fill: 'none', stroke, 'stroke-width': thick});
  for (const x of [13, w - 13])
    for (const y of [13, h - 13]) gem(p, x, y, 6.5, '#3f95f0');
  return p;
}

export const backdrops = {
  '_QVEX/Login/Images/background': login,
  '_QVEX/Login/Images/create_character': stage,
  '_QVEX/Loading/Images/loading_1': farm,
  '_QVEX/Loading/Images/loading_2': night,
  '_QVEX/Loading/Images/loading_3': wild,
  '_QVEX/Boot/Images/logo': emblem,
  '_QVEX/Arena/Images/BG1': arena(121, {
    colors: {0: '#3f9af0', 0.6: '#ffffff', 1: '#fdf6d0'},
    stone: '#c8a878',
    sand: '#e8c080',
    cloth: ['#d8405a', '#3f7be0', '#f0a52a', '#7fc84a', '#ffffff'],
  }),
  '_QVEX/Arena/Images/BG2': arena(122, {
    colors: {0: '#1a1a5a', 0.6: '#8a78c8', 1: '#b070c8'},
    stone: '#6a6494',
    sand: '#9a8ab8',
    cloth: ['#a8304a', '#2f5ab0', '#b07a2a', '#5a9a4a', '#c8c0e8'],
    isNight: true,
  }),
  ...Object.fromEntries(Object.entries(lands).map(
      ([id, draw]) => [`_QVEX/_Pack/MapCampaign/${id}`, () => framed(draw())])),
};