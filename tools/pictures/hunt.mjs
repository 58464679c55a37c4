// The ground where pets are hunted, what aims at them, and the balls that catch them.
import {blob, circlePath, line, posy, random, turf} from './nature.mjs';
import {gold, ink} from './palette.mjs';
import {rocks, tree} from './props.mjs';
import {darker, lighter, Picture, round} from './svg.mjs';

const [width, height] = [2400, 1160];

// A clearing with a wood around it, from left to right in parts. Each is larger than its place by 2
// units on either side, so that no gap shows between them. Whatever stands further down hides what
// is behind it.
function* clearing(parts = 5) {
  const rnd = random(71);
  const spots = (count, rx, ry) => Array.from({length: count}, () => {
    const x = rnd() * width;
    return [x, blob(rnd, x, rnd() * height, rnd.between(0.6, 1.4) * rx, ry, 0.2)];
  });
  const [light, dark] = [spots(26, 150, 62), spots(20, 110, 44)];
  const bend = (x) => 760 - 125 * Math.sin((x - 1150) / 420) * Math.sin(Math.PI * (x + 300) / 3000);
  const path = Array.from({length: 32}, (_, i) => i * 80 - 40)
                   .reduce((d, x) => `${d}${d ? 'L' : 'M'}${x} ${round(bend(x))}`, '');
  const pebbles = Array.from({length: 90}, () => {
    const x = rnd() * width;
    return [
      x, circlePath(x, bend(x) + rnd.between(-34, 34), rnd.between(6, 14), rnd.between(4, 8))
    ];
  });
  const grass = Array.from({length: 74}, (_, i) => [rnd() * width, rnd() * height, i])
                    .sort((a, b) => a[1] - b[1]);
  const petals = ['#ffffff', '#ffd84a', '#ff9ac0', '#b89af8'];
  const flowers =
      Array.from({length: 56}, (_, i) => [rnd() * width, rnd() * height, 5.4, petals[i % 4]]);


  const things = [];
  const put = (picture, x, low, scale = 1) => things.push([x, low, picture, scale]);
  const trees = [tree('#5aae3a', 3), tree('#78b83a', 8), tree('#4a9a4a', 21), tree('#e89ab0', 12)];
  for (let i = 0; i < 17; ++i)
    put(trees[i % 4], 40 + i * 146 + rnd.between(-30, 30), 150 + rnd.between(-40, 20), 0.9);
  for (let i = 0; i < 6; ++i) {
    put(trees[(i + 1) % 4], 30 + rnd.between(-20, 40), 330 + i * 150, 0.9);
    put(trees[(i + 2) % 4], width - 30 - rnd.between(-20, 40), 300 + i * 150, 0.9);
  }
  put(rocks(), 320, 420);
  put(rocks(), 2080, 1010, 0.8);
  things.sort(([, a], [, b]) => a - b);

  for (let i = 0; i < parts; ++i) {
    const [left, w] = [(i * width) / parts - 2, width / parts + 4];
    const seen = (all, reach) => all.filter(([x]) => x + reach > left && x - reach < left + w);
    const joined = (all, reach) => seen(all, reach).map(([, shape]) => shape).join('');
    const p = new Picture(w, height, {viewBox: [left, 0, w, height]});
    p.rect(left, 0, w, height, 0, {fill: p.linear(['#8fd05a', '#78c04a', '#68b040'])});
    for (const [all, reach, fill] of [[light, 280, '#b4ea78'], [dark, 210, '#4f9a34']]) {
      p.path(joined(all, reach), {fill, 'fill-opacity': 0.4});
    }
    for (const [x, y, seed] of seen(grass, 120))
      turf(p, random(seed), x, y, ['#3f8a2a', '#b4e878'], 19);
    for (const one of seen(flowers, 40)) posy(p, ...one);
    for (const [stroke, wide] of [
             ['#3f8a2a', 118], ['#a87440', 104], ['#e0b878', 92], ['#f0d398', 64]])
      p.path(path, {...line, fill: 'none', stroke, 'stroke-width': wide});
    p.path(joined(pebbles, 30), {fill: '#c89a5c', 'fill-opacity': 0.8});
    for (const part of [1, 0.8, 0.6]) {
      const shade = seen(things, 200).map(
          ([x, low, thing, scale]) =>
              circlePath(x + 14, low - 8, thing.width * scale * 0.7 * part, 46 * part));
      p.path(shade.join(''), {fill: '#16300a', 'fill-opacity': 0.16});
    }
    for (const [x, low, thing, scale] of seen(things, 125)) {
      const corner = [x - (thing.width * scale) / 2, low - thing.height * scale];
      p.add(thing, `translate(${corner.join(' ')}) scale(${scale})`);
    }
    yield p;
  }
}

function scope() {
  const p = new Picture(220, 220);
  const ring = (r, stroke, wide) =>
      p.circle(110, 110, r, {fill: 'none', stroke, 'stroke-width': wide});
  ring(96, ink, 18);
  ring(96, '#ffffff', 11);
  ring(96, '#ff5a4a', 5);
  const marks = 'M110 10V52M110 168V210M10 110H52M168 110H210';
  p.path(marks, {...line, stroke: ink, 'stroke-width': 15});
  p.path(marks, {...line, stroke: '#ffffff', 'stroke-width': 8});
  p.circle(110, 110, 8, {fill: '#ff5a4a', stroke: ink, 'stroke-width': 4});
  return p;
}

// A ball woven of cane, or one of silver.
const edgeOf = (color) => ({...line, stroke: darker(color, 0.7), 'stroke-width': 6});
const faceOf = (p, color) =>
    p.radial([lighter(color, 0.7), color, darker(color, 0.45)], [0.38, 0.3, 0.85]);
export function closedBall(p, color, weave) {
  p.path(circlePath(80, 80, 70), {...edgeOf(color), fill: faceOf(p, color)});
  p.path(
      'M22 50Q80 20 138 50M22 110Q80 140 138 110M46 24Q26 80 46 136M114 24Q134 80 114 136M80 12V148',
      {...line, fill: 'none', stroke: weave, 'stroke-width': 5, 'stroke-opacity': 0.75});
  p.rect(8, 73, 144, 14, 7, {fill: p.linear(gold), stroke: ink, 'stroke-width': 3});
  p.path(
      'M80 98C52 80 58 62 70 62Q78 62 80 71Q82 62 90 62C102 62 108 80 80 98Z',
      {...line, fill: '#e8506a', stroke: ink, 'stroke-width': 4});
  p.ellipse(56, 42, 18, 10, {fill: '#ffffff', 'fill-opacity': 0.7, transform: 'rotate(-30 56 42)'});
}

// Lid, cup, and the two closed as one.
function ball(color, weave) {
  const p = new Picture(160, 330);
  const half = (d, bands) => {
    p.path(d, {...edgeOf(color), fill: faceOf(p, color)});
    p.path(
        bands, {...line, fill: 'none', stroke: weave, 'stroke-width': 5, 'stroke-opacity': 0.75});
  };
  half(
      'M12 78A68 68 0 0 1 148 78Z',
      'M30 52Q80 24 130 52M52 24Q48 50 34 74M108 24Q112 50 126 74M80 14V74');
  half(
      'M12 90A68 68 0 0 0 148 90Z',
      'M30 116Q80 144 130 116M52 146Q48 118 34 94M108 146Q112 118 126 94M80 156V94');
  for (const y of [76, 92])
    p.rect(8, y - 5, 144, 10, 5, {fill: p.linear(gold), stroke: ink, 'stroke-width': 3});
  p.group('translate(0 168)', () => closedBall(p, color, weave));
  return p;
}

export function* hunt() {
  const folder = '_QVEX/PetHunt/Images';
  for (const [i, part] of [...clearing()].entries()) yield [`${folder}/clearing_${i + 1}`, part];
  yield [`${folder}/scope`, scope()];
  yield [`${folder}/ball_1`, ball('#d8a05a', '#8a5a2a')];
  yield [`${folder}/ball_2`, ball('#c8d4e4', '#6a7a94')];
}
