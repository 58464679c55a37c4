// Where gods, the clans' beast and the tower's guards are fought. What lies there is flat and calm,
// so that the marks of blows stand out.
import {all, chip, crags, farOut, flat, grass, Ground, patch, pebble, raised, ripples, shape, shore, slabs, spread, strewn, things, wave} from './ground.mjs';
import {hall} from './hall.mjs';
import {circlePath, random} from './nature.mjs';
import {round} from './svg.mjs';

// ---- The storm's peak: bare slabs above a sea of clouds

function clouds(seed, from, tones) {
  const rnd = random(seed);
  const list = [];
  for (const [x, y] of spread(rnd, 330, 0.4)) {
    const size = rnd.between(190, 330);
    if (farOut(x, y) < from + size / 2400) continue;
    const heaps = [-1, -0.55, -0.1, 0.42, 0.94].map(
        (t) =>
            [x + t * size, y - (1 - t * t) * size * rnd.between(0.16, 0.3),
             size * rnd.between(0.34, 0.5) * (1.25 - Math.abs(t) * 0.6)]);
    const mass = (scale, dx, dy) =>
        heaps
            .map(([hx, hy, r]) => circlePath(hx + dx * r, hy + dy * r, r * scale, r * scale * 0.74))
            .join('');
    list.push({
      x,
      y,
      reach: size * 1.7,
      draw: (p) => p.path(mass(1, 0, 0.2), {fill: tones[0]})
                       .path(mass(0.96, 0, 0), {fill: tones[1]})
                       .path(mass(0.74, -0.1, -0.16), {fill: tones[2]}),
    });
  }
  return things(list);
}

// What shines between slabs, brighter towards its middle.
const glow = (seed, colors) => colors.map(
    (color, i) => strewn(
        seed, 34, [0.3, 1], (_, x, y) => circlePath(x, y, 230 - i * 75, (230 - i * 75) * flat),
        color));
const plates = (seed) => {
  const rnd = random(seed);
  return slabs(rnd, spread(rnd, 280, 0.44), (x, y) => farOut(x, y) < 1.06, 8);
};

function storm() {
  return new Ground(
      all('#4c4a80'), shape(shore(5, 70), {fill: '#34345a', transform: 'translate(0 130)'}),
      shape(shore(5, 70), {fill: '#454a6c'}), glow(12, ['#4a6a9c', '#55a8e4', '#b8f4ff']),
      raised(plates(31), ['#666e92', '#727b9f', '#5f6789']),
      strewn(7, 260, [0, 1], chip, '#4f5677'), strewn(9, 160, [0, 1], grass, '#93b6bc'),
      crags(14, [0.96, 1.1], [170, 170], ['#5a6286', '#666e94']),
      clouds(8, 1.02, ['#5f5d96', '#7c7ab3', '#a09ecf']));
}

// ---- The volcano: black rock in a lake of fire

function volcano() {
  const lake = [1.08, 9];
  return new Ground(
      all('#e2521c'), strewn(21, 150, lake, patch(230, 80), '#f4742a'),
      strewn(22, 110, lake, patch(120, 40), '#ffa63c'),
      strewn(23, 90, lake, patch(150, 50), '#a8341c'), strewn(24, 160, lake, wave, '#ffdc7a'),
      shape(shore(25, 150), {fill: '#ffb444'}), shape(shore(25, 124), {fill: '#ffe48a'}),
      shape(shore(26, 70), {fill: '#2c1a24', transform: 'translate(0 44)'}),
      shape(shore(26, 70), {fill: '#3c2630'}), glow(27, ['#7a2a24', '#d8481c', '#ffb03a']),
      raised(plates(28), ['#6c4c4c', '#745450', '#624548']),
      strewn(29, 260, [0, 1], chip, '#4e363a'), strewn(30, 170, [0.3, 1], grass, '#a06a52'),
      crags(31, [0.97, 1.12], [170, 190], ['#5c4046', '#684a4c']));
}

// ---- The shore: an island in the serpent's sea

const shell = (rnd, x, y) => `M${round(x)} ${round(y)}l-17 -12a20 18 0 0 1 34 0z`;
const starfish = (rnd, x, y) => {
  const turn = rnd() * 6;
  const at = (r, a) => `${round(x + Math.cos(a) * r)} ${round(y + Math.sin(a) * r * 0.8)}`;
  return `M${Array.from({length: 10}, (_, i) => at(i % 2 ? 10 : 25, turn + i * 0.628)).join('L')}z`;
};

function coast() {
  const sea = [1.12, 9];
  return new Ground(
      all('#2f86c8'), strewn(3, 110, sea, patch(210, 70), '#3a94d4'),
      strewn(4, 70, sea, patch(150, 44), '#2a78ba'), shape(shore(6, 260), {fill: '#46a8de'}),
      shape(shore(7, 160), {fill: '#6cc6ea'}), shape(shore(8, 90), {fill: '#f4fdff'}),
      shape(shore(8, 70), {fill: '#a9e4ee'}), shape(shore(9, 24), {fill: '#ffffff'}),
      shape(shore(9, 8), {fill: '#c9a674'}), shape(shore(10, -40), {fill: '#e4c48a'}),
      strewn(11, 80, [0, 0.84], patch(330, 90), '#e9cd96'),
      strewn(12, 60, [0, 0.8], patch(200, 50), '#efd6a2'),
      strewn(13, 110, [0, 0.86], ripples, '#d6b47a'), strewn(14, 190, [0, 0.95], pebble, '#bf9c72'),
      strewn(15, 60, [0.2, 0.95], shell, '#b98a6a'),
      strewn(16, 40, [0.4, 0.95], starfish, '#ef7d58'),
      strewn(17, 420, [0.8, 0.94], grass, '#7fae54'), strewn(18, 260, sea, wave, '#bfe6f8'));
}

// ---- The desert: what the sand has left of a town

function desert() {
  const rnd = random(41);
  const isBare = (x, y) =>
      farOut(x, y) < 1 && Math.sin(x / 260 + 1) + Math.cos(y / 190 + x / 800) > 0.5;
  const town = slabs(rnd, spread(rnd, 230, 0.3), isBare, 6);
  const everywhere = [0, 9];
  return new Ground(
      all('#d99a5e'), strewn(42, 130, everywhere, patch(300, 100), '#d19156'),
      strewn(43, 130, everywhere, patch(250, 80), '#e1a76c'),
      raised(town, ['#cb9664', '#d3a070', '#c48b5b'], 8),
      strewn(44, 60, everywhere, patch(190, 46), '#dea267'),
      strewn(45, 190, everywhere, ripples, '#c5864b'),
      strewn(46, 240, everywhere, pebble, '#ac7747'), strewn(47, 170, [0.4, 9], grass, '#a3894a'),
      crags(48, [1, 1.16], [170, 130], ['#c48350', '#b87848', '#cc9058'], {part: 0.6}),
      crags(49, [1.16, 9], [420, 420], ['#c07c4a', '#b47244', '#c88a54'], {part: 0.75}));
}

// ---- The cave below the clans' quarter

// Some cushions side by side.
const moss = (wide) => (rnd, x, y) => {
  let d = '';
  for (let i = 0; i < 7; ++i) {
    const r = rnd.between(0.16, 0.42) * wide;
    const [dx, dy] = [rnd.between(-0.8, 0.8) * wide, rnd.between(-0.3, 0.3) * wide];
    d += circlePath(x + dx, y + dy, r, r * 0.6);
  }
  return d;
};

function cave() {
  const rnd = random(51);
  const list = slabs(rnd, spread(rnd, 250, 0.46), (x, y) => farOut(x, y) < 1.1, 7, 0.3);
  return new Ground(
      all('#2b2238'), shape(shore(52, 120), {fill: '#43364f'}),
      raised(list, ['#6d5a72', '#765f74', '#64546e'], 8),
      strewn(53, 60, [0.3, 1.1], moss(120), '#5f726c'),
      strewn(54, 60, [0.35, 1.1], moss(70), '#6f8c78'), strewn(55, 240, [0, 1], pebble, '#54455e'),
      strewn(56, 300, [0.4, 1], grass, '#86b884'),
      crags(57, [0.98, 1.25], [210, 220], ['#5a4a66', '#524260', '#64526e'], {light: '#c8b0f0'}),
      crags(59, [0.96, 1.2], [120, 190], ['#3fb0cc', '#7a5ad0'], {part: 0.12}),
      crags(58, [1.25, 9], [300, 330], ['#3a2e4a', '#332843'], {part: 0.9, light: '#a088e0'}));
}

// ---- Which is whose, and what stands there

const both = (thing, x, y, wide, deep) => [-x, x].map((at) => [thing, at, y, wide, deep]);

// By the number of the room.
export const battlegrounds = {
  8: {
    terrain: cave(),
    plan: [
      ['ribs', -5.6, 2.8, 3.4, 0.4], ['ribs', 6, 2.9, 3.4, 0.4], ['mushrooms', 9.9, -1.4, 1, 0.4],
      ['mushrooms', -9.9, -7.4, 1, 0.4]
    ]
  },
  9: {
    terrain: storm(),
    plan: [...both('blade', 10.2, -4, 1.4, 0.4), ['blade', 4.4, 2.6, 1.4, 0.4]]
  },
  10: {
    terrain: coast(),
    plan: [
      ['palm', -10.7, -1.6, 0.5, 0.4], ['palm', 10.9, -0.8, 0.5, 0.4],
      ['palm', -10.2, -9.7, 0.5, 0.4], ['palm', -3.6, 3, 0.5, 0.4],
      ['ruin_sea', 10.1, -4.4, 1.2, 0.4], ['ruin_sea', -10.5, -5.6, 1.2, 0.4],
      ['ruin_sea', 5.6, 2.8, 1.2, 0.4], ['rocks', 9.8, -10.4, 1.4, 0.4]
    ]
  },
  11: {
    terrain: volcano(),
    plan: [
      ['burnt_tree', -10.3, -1.4, 0.5, 0.4], ['burnt_tree', 10.6, -0.6, 0.5, 0.4],
      ['burnt_tree', 10.2, -9.6, 0.5, 0.4], ['lava_rocks', -10.2, -6.4, 1.4, 0.4],
      ['burnt_tree', -4, 2.8, 0.5, 0.4]
    ]
  },
  12: {
    terrain: desert(),
    plan: [
      ...both('obelisk', 10.2, -4, 1.3, 0.4), ['ruin_sand', -10.4, 0.4, 1.2, 0.4],
      ['ruin_sand', 10.2, -8.4, 1.2, 0.4], ['palm', 10.4, -10.4, 0.5, 0.4],
      ['ruin_sand', -3, 2.6, 1.2, 0.4]
    ]
  },
  13: {terrain: hall(), plan: [0.8, -5, -10.8].flatMap((y) => both('pillar', 10.1, y, 1.3, 0.5))},
};
