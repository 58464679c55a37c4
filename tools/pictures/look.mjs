// Windows, buttons and all other pictures of the interface itself. Sizes are canvas units.
import {starPath} from './nature.mjs';
import {corners, gem, goldFrame, medallion, shadow, sunken} from './ornament.mjs';
import {outline} from './outline.mjs';
import {paint} from './painted.mjs';
import {cream, gold, hues, ink, night, parchment, sand} from './palette.mjs';
import {darker, lighter, mix, Picture, round} from './svg.mjs';

function window() {
  const p = new Picture(260, 260, {border: [72, 72, 72, 76]});
  shadow(p, 8, 8, 244, 240, 34, 8);
  const [x, y, w, h, r] = goldFrame(p, 6, 4, 248, 248, 34, 9);
  p.rect(x, y, w, h, r, {fill: p.linear({0: cream, 0.3: '#fff2d6', 1: parchment})});
  sunken(p, x, y, w, h, r, '#a5662c', 0.42, 9);
  p.rect(x + 9, y + 9, w - 18, h - 18, r - 8, {fill: 'none', stroke: sand, 'stroke-width': 1.6});
  p.group('translate(1 -1)', () => corners(p, 258, 258, '#e23d4f'));
  return p;
}

function box() {
  const p = new Picture(120, 120, {border: [34, 34, 34, 38]});
  shadow(p, 5, 4, 110, 108, 24, 6);
  const [x, y, w, h, r] = goldFrame(p, 4, 2, 112, 112, 24, 5);
  p.rect(x, y, w, h, r, {fill: p.linear([cream, parchment])});
  sunken(p, x, y, w, h, r, '#a5662c', 0.35, 6);
  return p;
}

function panel(face, edge, shade, line) {
  const p = new Picture(80, 80, {border: [24, 24, 24, 24]});
  p.rect(0, 1.5, 80, 78.5, 18, {fill: '#ffffff', 'fill-opacity': 0.55});
  p.rect(0, 0, 80, 78, 18, {fill: edge});
  p.rect(2, 2, 76, 74, 16, {fill: p.linear(face)});
  sunken(p, 2, 2, 76, 74, 16, shade, 0.5, 7);
  if (line)
    p.rect(
        7, 7, 66, 64, 11.5,
        {fill: 'none', stroke: line, 'stroke-width': 1.5, 'stroke-opacity': 0.55});
  return p;
}

function ribbon() {
  const p = new Picture(360, 84, {border: [92, 0, 92, 0]});
  const tail = (turn) => p.group(turn, () => {
    p.path(
        'M4 24H70V78H4L20 51Z',
        {fill: ink, stroke: ink, 'stroke-width': 5, 'stroke-linejoin': 'round'});
    p.path('M4 24H70V78H4L20 51Z', {fill: p.linear(['#2a62bd', '#173f86'], [0, 0, 1, 0])});
    p.path('M8 30H70M8 72H70', {stroke: gold[2], 'stroke-width': 2.5, fill: 'none'});
    p.path('M46 66L70 78V66Z', {fill: '#0d2551'});
  });
  tail('translate(2 0)');
  tail('translate(358 0) scale(-1 1)');
  const plate =
      'M58 3H302C309 3 314 8 314 15V55C314 62 309 67 302 67H58C51 67 46 62 46 55V15C46 8 51 3 58 3Z';
  p.path(plate, {fill: '#2a1008', 'fill-opacity': 0.3, transform: 'translate(0 5)'});
  p.path(plate, {fill: ink, stroke: ink, 'stroke-width': 5});
  p.path(plate, {fill: p.linear([gold[0], gold[1], gold[2]])});
  p.rect(51, 8, 258, 54, 8, {fill: '#16397c'});
  p.rect(
      52.5, 9.5, 255, 51, 7,
      {fill: p.linear({0: '#66b9ff', 0.48: '#3f86e6', 0.52: '#2f73d6', 1: '#2258b4'})});
  p.rect(57, 12, 246, 15, 6, {fill: p.linear([['#ffffff', 0.5], ['#ffffff', 0.08]])});
  gem(p, 48, 35, 8, '#ffb52e');
  gem(p, 312, 35, 8, '#ffb52e');
  return p;
}

function button([light, dark, rim, lip]) {
  const p = new Picture(200, 76, {border: [34, 32, 34, 36]});
  shadow(p, 4, 4, 192, 66, 27, 5);
  p.rect(2, 1, 196, 70, 28, {fill: darker(lip, 0.55)});
  p.rect(4.5, 3.5, 191, 65, 25.5, {fill: p.linear({0: rim, 0.7: rim, 1: lip})});
  p.rect(4.5, 3.5, 191, 57, 25.5, {fill: p.linear([lighter(rim, 0.45), rim])});
  p.rect(9, 8, 182, 48, 21, {fill: p.linear([mix(dark, light, 0.35), mix(dark, rim, 0.62)])});
  p.rect(18, 10.5, 164, 9, 4.5, {fill: p.linear([['#ffffff', 0.8], ['#ffffff', 0.15]])});
  return p;
}

function tab(on) {
  const p = new Picture(140, 64, {border: [30, 26, 30, 16]});
  const outline = (inset, bottom = 64) => `M${2 + inset} ${bottom}V${22}C${2 + inset} ${
      10 + inset / 2} ${10 + inset / 2} ${2 + inset} 22 ${2 + inset}H118C${130 - inset / 2} ${
      2 + inset} ${138 - inset} ${10 + inset / 2} ${138 - inset} 22V${bottom}Z`;
  p.path(outline(0), {fill: ink});
  p.path(outline(2.5), {fill: p.linear(on ? gold : ['#c99a63', '#9a6a3c'])});
  p.path(
      outline(6.5), {fill: on ? p.linear([cream, '#ffe9b5']) : p.linear(['#a87449', '#7d5030'])});
  p.rect(14, 11, 112, 12, 6, {fill: p.linear([['#ffffff', on ? 0.9 : 0.28], ['#ffffff', 0]])});
  if (!on) p.rect(2, 54, 136, 10, 0, {fill: p.linear([['#2a1008', 0], ['#2a1008', 0.4]])});
  return p;
}

function cell(on) {
  const p = new Picture(120, 90, {border: [28, 28, 28, 32]});
  p.rect(1, 3, 118, 87, 20, {fill: '#6b3a17', 'fill-opacity': 0.28});
  p.rect(0, 0, 120, 86, 20, {fill: on ? '#d1851f' : '#c99b5e'});
  p.rect(on ? 4 : 2, on ? 4 : 2, on ? 112 : 116, on ? 78 : 82, on ? 16 : 18, {
    fill: p.linear(on ? ['#fffbe6', '#ffe48f'] : ['#fffdf5', '#fdeecb']),
  });
  p.rect(9, 6, 102, 10, 5, {fill: p.linear([['#ffffff', 0.95], ['#ffffff', 0]])});
  return p;
}

// A round or square plate with a sign on it.
const signs = {
  close: 'M-11 -11L11 11M11 -11L-11 11',
  plus: 'M-11 0H11M0 -11V11',
  minus: 'M-11 0H11',
  back: 'M5 -12L-8 0L5 12',
  next: 'M-5 -12L8 0L-5 12',
};
function knob(name, [light, dark, rim, lip]) {
  const p = new Picture(64, 66);
  shadow(p, 4, 4, 56, 55, 28, 5);
  p.circle(32, 31, 30.5, {fill: ink});
  p.circle(32, 31, 28, {fill: p.linear(gold)});
  p.circle(32, 31, 23.5, {fill: darker(lip, 0.4)});
  p.circle(32, 31, 22, {fill: p.linear([lighter(rim, 0.25), rim, lip])});
  p.ellipse(32, 19.5, 14, 7, {fill: p.linear([['#ffffff', 0.75], ['#ffffff', 0.05]])});
  if (!signs[name]) return p;
  const sign =
      {d: signs[name], fill: 'none', 'stroke-linecap': 'round', 'stroke-linejoin': 'round'};
  p.group('translate(32 31)', () => {
    p.shape('path', {...sign, stroke: darker(lip, 0.5), 'stroke-width': 11});
    p.shape('path', {...sign, stroke: '#ffffff', 'stroke-width': 6});
  });
  return p;
}

function help() {
  const p = knob('help', hues.blue);
  const hook = 'M23 25C23 14 41 14 41 25C41 32 32 31 32 38';
  for (const [color, width] of [['#0d2551', 10], ['#ffffff', 5.5]]) {
    p.path(hook, {
      fill: 'none',
      stroke: color,
      'stroke-width': width,
      'stroke-linecap': 'round',
      'stroke-linejoin': 'round'
    });
    p.circle(32, 46, width / 2 + 0.6, {fill: color});
  }
  return p;
}

function handle() {
  const p = new Picture(44, 46);
  p.circle(22, 24, 21.5, {fill: '#2a1008', 'fill-opacity': 0.35});
  p.circle(22, 22, 21, {fill: ink});
  p.circle(22, 22, 18.5, {fill: p.linear(gold)});
  p.circle(22, 22, 12.5, {fill: p.linear(['#fffef6', '#ffe09a'])});
  return p;
}

function track() {
  const p = new Picture(80, 28, {border: [14, 12, 14, 12]});
  p.rect(0, 1, 80, 27, 13.5, {fill: '#ffffff', 'fill-opacity': 0.35});
  p.rect(0, 0, 80, 26, 13, {fill: '#2a1420'});
  p.rect(2, 2, 76, 22, 11, {fill: p.linear(['#3a2233', '#59394c'])});
  return p;
}
function fill(color) {
  const p = new Picture(60, 20, {border: [10, 9, 10, 9]});
  p.rect(0, 0, 60, 20, 10, {fill: darker(color, 0.45)});
  p.rect(0.8, 0.8, 58.4, 18.4, 9.2, {
    fill: p.linear(
        {0: lighter(color, 0.5), 0.45: color, 0.55: darker(color, 0.1), 1: darker(color, 0.3)})
  });
  p.rect(5, 2.5, 50, 5.5, 2.7, {fill: p.linear([['#ffffff', 0.85], ['#ffffff', 0.2]])});
  return p;
}

// White, to be tinted.
function plainFill() {
  const p = new Picture(60, 20, {border: [10, 9, 10, 9]});
  p.rect(0, 0, 60, 20, 10, {fill: p.linear(['#ffffff', '#ffffff', '#c8c8c8'])});
  return p;
}

function input() {
  const p = new Picture(100, 60, {border: [24, 24, 24, 24]});
  p.rect(0, 1.5, 100, 58.5, 18, {fill: '#ffffff', 'fill-opacity': 0.7});
  p.rect(0, 0, 100, 58, 18, {fill: '#b27a3e'});
  p.rect(2.5, 2.5, 95, 53, 15.5, {fill: '#fffdf6'});
  sunken(p, 2.5, 2.5, 95, 53, 15.5, '#8a5a2a', 0.5, 6);
  return p;
}

function checkBox() {
  const p = new Picture(48, 48);
  p.rect(0, 1.5, 48, 46.5, 13, {fill: '#ffffff', 'fill-opacity': 0.6});
  p.rect(1, 0, 46, 46, 13, {fill: ink});
  p.rect(3, 2, 42, 42, 11, {fill: p.linear(gold)});
  p.rect(7, 6, 34, 34, 8, {fill: '#fffdf6'});
  sunken(p, 7, 6, 34, 34, 8, '#8a5a2a', 0.55, 5);
  return p;
}

function tick(size = 48) {
  const p = new Picture(size, size, {viewBox: [0, 0, 48, 48]});
  const line = {
    d: 'M10 25L20 35L39 12',
    fill: 'none',
    'stroke-linecap': 'round',
    'stroke-linejoin': 'round'
  };
  p.shape('path', {...line, stroke: '#1d4d12', 'stroke-width': 14});
  p.shape('path', {...line, stroke: '#5fca35', 'stroke-width': 8.5});
  p.path('M11 23.5L20 32.5L38 11', {
    fill: 'none',
    stroke: '#d7ffab',
    'stroke-width': 2.5,
    'stroke-linecap': 'round',
    'stroke-linejoin': 'round'
  });
  return p;
}

function toggle(on) {
  const p = new Picture(104, 52);
  p.rect(0, 2, 104, 50, 25, {fill: '#ffffff', 'fill-opacity': 0.55});
  p.rect(0, 0, 104, 50, 25, {fill: ink});
  p.rect(3, 3, 98, 44, 22, {fill: p.linear(on ? ['#4d9f2a', '#86dc4e'] : ['#7b7f85', '#b5babf'])});
  sunken(p, 3, 3, 98, 44, 22, '#1c1420', 0.5, 6);
  const x = on ? 78 : 26;
  p.circle(x, 26.5, 23, {fill: '#2a1008', 'fill-opacity': 0.35});
  p.circle(x, 24.5, 22, {fill: ink});
  p.circle(x, 24.5, 19.5, {fill: p.linear(gold)});
  p.circle(x, 24.5, 14.5, {fill: p.linear(['#fffef6', '#ffe6a3'])});
  return p;
}

// Dark strips under light texts, see-through.
function strip(radius, opacity, width = 80, height = 48) {
  const edge = radius + 2;
  const p = new Picture(width, height, {border: [edge, edge, edge, edge]});
  p.rect(0, 0, width, height, radius, {fill: '#2b1626', 'fill-opacity': opacity});
  p.rect(
      1, 1, width - 2, height - 2, radius - 1,
      {fill: 'none', stroke: '#ffe2a0', 'stroke-width': 1.5, 'stroke-opacity': 0.45});
  return p;
}

function toast() {
  const p = new Picture(320, 72, {border: [90, 8, 90, 8]});
  const fade =
      {0: ['#2b1626', 0], 0.25: ['#2b1626', 0.88], 0.75: ['#2b1626', 0.88], 1: ['#2b1626', 0]};
  p.rect(0, 4, 320, 64, 0, {fill: p.linear(fade, [0, 0, 1, 0])});
  const line = {0: [gold[1], 0], 0.3: gold[1], 0.7: gold[1], 1: [gold[1], 0]};
  for (const y of [2, 67]) p.rect(0, y, 320, 3, 0, {fill: p.linear(line, [0, 0, 1, 0])});
  return p;
}

// Warm light lies on its middle.
function stage() {
  const p = new Picture(1280, 330);
  const fade =
      {0: ['#2b1626', 0], 0.08: ['#2b1626', 0.88], 0.92: ['#2b1626', 0.88], 1: ['#2b1626', 0]};
  p.rect(0, 0, 1280, 330, 0, {fill: p.linear(fade, [0, 0, 1, 0])});
  p.rect(0, 0, 1280, 330, 0, {
    fill: p.radial({0: ['#ffc24a', 0.75], 0.5: ['#e8842a', 0.4], 1: ['#a8481e', 0]}, [0.5, 0.5, 0.5])
  });
  const line = {0: [gold[1], 0], 0.2: gold[1], 0.8: gold[1], 1: [gold[1], 0]};
  for (const y of [0, 327]) p.rect(0, y, 1280, 3, 0, {fill: p.linear(line, [0, 0, 1, 0])});
  return p;
}

// Darkens the world towards the screen's edge, so that buttons stand out there.
function dusk(way) {
  const p = new Picture(64, 64);
  p.rect(0, 0, 64, 64, 0, {fill: p.linear({0: ['#1a0c1a', 0], 1: ['#1a0c1a', 0.5]}, way)});
  return p;
}

function badge() {
  const p = new Picture(40, 28, {border: [12, 12, 12, 12]});
  p.rect(0, 0, 40, 28, 12, {fill: '#241a2e'});
  return p;
}

function dot() {
  const p = new Picture(30, 30);
  p.circle(15, 16, 14, {fill: '#2a1008', 'fill-opacity': 0.35});
  p.circle(15, 15, 14, {fill: '#ffffff'});
  p.circle(15, 15, 11.5, {fill: p.radial(['#ff9a86', '#f23b2f', '#b81616'], [0.45, 0.3, 0.75])});
  p.ellipse(13, 9.5, 5.5, 3, {fill: '#ffffff', 'fill-opacity': 0.8});
  return p;
}

export function star(kind) {
  const p = new Picture(48, 48, {viewBox: [-24, -24, 48, 48]});
  if (kind === 'glow') {
    p.circle(
        0, 0, 24,
        {fill: p.radial({0: ['#fff6b0', 0.95], 0.4: ['#ffd33d', 0.55], 1: ['#ffb300', 0]})});
    return p;
  }
  const off = kind === 'off';
  const line = {'stroke-linejoin': 'round'};
  p.path(starPath(19), {
    ...line,
    fill: off ? '#3a2a3a' : '#8a430e',
    stroke: off ? '#3a2a3a' : '#8a430e',
    'stroke-width': 8
  });
  p.path(starPath(18.5), {
    ...line,
    fill: off ? '#6e5d70' : '#f59a1b',
    stroke: off ? '#6e5d70' : '#f59a1b',
    'stroke-width': 3
  });
  if (!off) {
    p.path(
        starPath(15),
        {...line, fill: p.linear(['#fff7a8', '#ffd02e']), stroke: '#ffe769', 'stroke-width': 1.5});
    p.ellipse(-4, -5, 5, 3, {fill: '#ffffff', 'fill-opacity': 0.85, transform: 'rotate(-30)'});
  }
  return p;
}

function slot(border = 26) {
  const p = new Picture(100, 100, border && {border: Array(4).fill(border)});
  p.rect(0, 0, 100, 100, 18, {fill: '#8f6a45'});
  p.rect(2.5, 2.5, 95, 95, 15.5, {fill: p.linear(['#c8a479', '#dcbf94'])});
  sunken(p, 2.5, 2.5, 95, 95, 15.5, '#5b3413', 0.6, 9);
  return p;
}

// What belongs in an empty place, pressed into it.
const belongings = {
  weapon: 'shuriken',
  ore: 'rock',
  helmet: 'spartan-helmet',
  shirt: 'chest-armor',
  gloves: 'gauntlet',
  shoes: 'leather-boot',
  spirit: 'sprout',
  treasure: 'magic-lamp',
  ring: 'big-diamond-ring',
  necklace: 'gem-pendant',
  health: 'health-potion',
  mana: 'round-potion',
  pet: 'paw',
  monster: 'imp-laugh',
  hero: 'ninja-head',
};
const coins = {
  gold: 'plain-crown',
  coin: 'anvil'
};
function placeFor(icon, isCoin) {
  const p = slot(0);
  const size = isCoin ? 42 : 70;
  for (const [y, color, opacity] of [[2, '#fff0d0', 0.7], [0, '#8a6238', 0.62]]) {
    if (isCoin)
      p.circle(
          50, 50 + y, 34,
          {fill: 'none', stroke: color, 'stroke-width': 5, 'stroke-opacity': opacity});
    p.path(outline(icon).d, {
      fill: color,
      'fill-opacity': opacity,
      transform: `translate(${50 - size / 2} ${50 - size / 2 + y}) scale(${size / 512})`
    });
  }
  return p;
}

function selection() {
  const p = new Picture(116, 116, {border: [40, 40, 40, 40]});
  for (const [width, opacity] of [[13, 0.18], [9, 0.3]]) {
    p.rect(
        8, 8, 100, 100, 14,
        {fill: 'none', stroke: '#fff27a', 'stroke-width': width, 'stroke-opacity': opacity});
  }
  p.rect(8, 8, 100, 100, 14, {fill: 'none', stroke: '#b25c0c', 'stroke-width': 6.5});
  p.rect(8, 8, 100, 100, 14, {fill: 'none', stroke: '#ffe95c', 'stroke-width': 4});
  return p;
}

function bubble() {
  const p = new Picture(220, 130, {border: [60, 40, 60, 60]});
  const shape =
      'M30 4H190C205 4 216 15 216 30V74C216 89 205 100 190 100H76L50 122L54 100H30C15 100 4 89 4 74V30C4 15 15 4 30 4Z';
  p.path(shape, {fill: '#2a1008', 'fill-opacity': 0.28, transform: 'translate(0 5)'});
  p.path(shape, {fill: cream, stroke: ink, 'stroke-width': 7, 'stroke-linejoin': 'round'});
  p.path(shape, {
    fill: p.linear({0: '#fffdf4', 0.8: '#ffefc9'}),
    stroke: gold[1],
    'stroke-width': 3,
    'stroke-linejoin': 'round'
  });
  return p;
}

function divider() {
  const p = new Picture(240, 16, {border: [20, 0, 20, 0]});
  const line = {0: ['#a9692b', 0], 0.2: ['#a9692b', 0.8], 0.8: ['#a9692b', 0.8], 1: ['#a9692b', 0]};
  p.rect(0, 7, 240, 2.5, 0, {fill: p.linear(line, [0, 0, 1, 0])});
  return p;
}

function counter() {
  const p = new Picture(120, 44, {border: [24, 20, 24, 20]});
  p.rect(0, 1, 120, 43, 21, {fill: '#2a1008', 'fill-opacity': 0.35});
  p.rect(0, 0, 120, 42, 21, {fill: '#f1c052'});
  p.rect(2, 2, 116, 38, 19, {fill: p.linear(['#2b1830', '#4a3050'])});
  return p;
}

function joystick() {
  const p = new Picture(220, 220);
  p.circle(
      110, 110, 108,
      {fill: p.radial({0: ['#2b1626', 0.25], 0.8: ['#2b1626', 0.45], 1: ['#2b1626', 0.5]})});
  p.circle(
      110, 110, 104, {fill: 'none', stroke: '#ffe2a0', 'stroke-width': 4, 'stroke-opacity': 0.75});
  for (const turn of [0, 90, 180, 270]) {
    p.path(
        'M110 16L124 34H96Z',
        {fill: '#ffe9b5', 'fill-opacity': 0.85, transform: `rotate(${turn} 110 110)`});
  }
  return p;
}

function spinner() {
  const p = new Picture(96, 96, {viewBox: [-48, -48, 96, 96]});
  for (let i = 0; i < 10; ++i) {
    const [a, t] = [(i * Math.PI) / 5, i / 9];
    const [x, y] = [Math.cos(a) * 34, Math.sin(a) * 34];
    p.circle(x, y, 4.5 + 5 * t, {fill: ink, 'fill-opacity': 0.3 + 0.7 * t});
    p.circle(
        x, y, 2.5 + 5 * t, {fill: mix('#d08a2c', '#fff0a0', t), 'fill-opacity': 0.3 + 0.7 * t});
  }
  return p;
}

function arrow() {
  const p = new Picture(72, 84);
  const shape =
      'M26 6H46C49 6 51 8 51 11V38H63C67 38 68 42 66 45L40 76C38 79 34 79 32 76L6 45C4 42 5 38 9 38H21V11C21 8 23 6 26 6Z';
  p.path(
      shape, {fill: '#7c2a06', stroke: '#7c2a06', 'stroke-width': 7, 'stroke-linejoin': 'round'});
  p.path(shape, {
    fill: p.linear(['#fff6a0', '#ffc21f', '#ff8a1e']),
    stroke: '#ffe9a0',
    'stroke-width': 2,
    'stroke-linejoin': 'round'
  });
  return p;
}

function hand() {
  const p = new Picture(110, 110);
  paint(p, 'pointing #fff4e4 #ffd8b0', {x: 55, y: 54, size: 94});
  return p;
}

// Dark around a round hole.
function keyhole() {
  const p = new Picture(40, 40);
  const hole = (r) => `M20 ${20 - r}a${r} ${r} 0 1 0 0 ${2 * r}a${r} ${r} 0 1 0 0 ${- 2 * r}z`;
  p.path(`M0 0H40V40H0Z${hole(19)}`, {fill: '#000000', 'fill-rule': 'evenodd'});
  p.circle(20, 20, 19.5, {fill: p.radial({0: ['#000000', 0], 0.8: ['#000000', 0], 1: '#000000'})});
  return p;
}

// White, to be tinted: for particles and for what shines.
function glow() {
  const p = new Picture(64, 64);
  p.circle(32, 32, 32, {fill: p.radial({0: '#ffffff', 0.3: ['#ffffff', 0.7], 1: ['#ffffff', 0]})});
  return p;
}
function spark() {
  const p = new Picture(48, 48, {viewBox: [-24, -24, 48, 48]});
  p.circle(0, 0, 15, {fill: p.radial([['#ffffff', 0.7], ['#ffffff', 0]])});
  p.path('M0 -23Q3 -3 23 0Q3 3 0 23Q-3 3 -23 0Q-3 -3 0 -23Z', {fill: '#ffffff'});
  return p;
}
function ripple() {
  const p = new Picture(96, 96);
  for (const [width, opacity] of [[9, 0.25], [4, 0.9]])
    p.circle(
        48, 48, 42,
        {fill: 'none', stroke: '#ffffff', 'stroke-width': width, 'stroke-opacity': opacity});
  return p;
}
// Behind a chart of five values, on dark ground: the first axis straight up, the greatest values at
// the outermost line.
function chart() {
  const p = new Picture(250, 250, {viewBox: [-125, -125, 250, 250]});
  const corner = (i, r) =>
      `${round(r * Math.sin(i * Math.PI * 0.4))} ${round(-r * Math.cos(i * Math.PI * 0.4))}`;
  const axes = [0, 1, 2, 3, 4];
  for (const part of [1, 0.75, 0.5, 0.25])
    p.path(`M${axes.map((i) => corner(i, 120 * part)).join('L')}Z`, {
      fill: part === 1 ? '#ffffff' : 'none',
      'fill-opacity': 0.08,
      stroke: '#ffffff',
      'stroke-opacity': part === 1 ? 0.7 : 0.25,
      'stroke-width': 2
    });
  p.path(
      axes.map((i) => `M0 0L${corner(i, 120)}`).join(''),
      {stroke: '#ffffff', 'stroke-opacity': 0.25, 'stroke-width': 2});
  return p;
}
// Turns behind a reward.
function rays() {
  const p = new Picture(640, 640, {viewBox: [-320, -320, 640, 640]});
  p.circle(
      0, 0, 318,
      {fill: p.radial({0: ['#fff2a8', 0.9], 0.4: ['#ffd84a', 0.35], 1: ['#ffb52a', 0]})});
  for (const [reach, first] of [[318, 0], [250, 1]]) {
    let beams = '';
    for (let i = first; i < 16; i += 2) {
      const at = (turn) => {
        const angle = (i * Math.PI) / 8 + turn;
        return `${round(Math.cos(angle) * reach)} ${round(Math.sin(angle) * reach)}`;
      };
      beams += `M0 0L${at(-0.11)}L${at(0.11)}Z`;
    }
    p.path(
        beams, {fill: p.radial({0: ['#fffbe0', 0.75], 0.6: ['#fffbe0', 0.2], 1: ['#fffbe0', 0]})});
  }
  return p;
}

// A small red flag for a word such as "new".
function tag() {
  const p = new Picture(96, 40, {border: [14, 0, 26, 0]});
  const shape = 'M4 4H92L80 19L92 34H4Z';
  const red = hues.red[3];
  p.path(shape, {
    fill: darker(red, 0.5),
    stroke: darker(red, 0.5),
    'stroke-width': 6,
    'stroke-linejoin': 'round'
  });
  p.path(shape, {fill: p.linear(['#ff8a62', '#e8402e'])});
  return p;
}

// A star that carries a number.
function numberStar(color) {
  const p = new Picture(64, 64, {viewBox: [-32, -32, 64, 64]});
  const edge = darker(color, 0.65);
  const line = {'stroke-linejoin': 'round'};
  p.path(starPath(25, 0.62), {...line, fill: edge, stroke: edge, 'stroke-width': 9});
  p.path(starPath(24, 0.62), {
    ...line,
    fill: p.linear([lighter(color, 0.6), color, darker(color, 0.25)]),
    stroke: lighter(color, 0.5),
    'stroke-width': 2.5
  });
  return p;
}

function vip() {
  const p = new Picture(84, 48);
  const shape = 'M10 14L22 20L42 4L62 20L74 14L68 44H16Z';
  p.path(shape, {fill: ink, stroke: ink, 'stroke-width': 7, 'stroke-linejoin': 'round'});
  p.path(shape, {fill: p.linear(gold)});
  p.rect(
      20, 24, 44, 18, 8, {fill: p.linear(['#a83ae0', '#5a1e9a']), stroke: ink, 'stroke-width': 2});
  return p;
}

function lock() {
  const p = new Picture(56, 64);
  p.path('M16 30V20C16 4 40 4 40 20V30', {fill: 'none', stroke: ink, 'stroke-width': 13});
  p.path('M16 30V20C16 4 40 4 40 20V30', {fill: 'none', stroke: '#c9d2da', 'stroke-width': 7});
  p.rect(5, 26, 46, 36, 10, {fill: ink});
  p.rect(7.5, 28.5, 41, 31, 7.5, {fill: p.linear(gold)});
  p.rect(11, 31, 34, 6, 3, {fill: '#ffffff', 'fill-opacity': 0.6});
  p.circle(28, 42, 5, {fill: ink});
  p.path('M28 42V52', {stroke: ink, 'stroke-width': 5, 'stroke-linecap': 'round'});
  return p;
}

export function* look() {
  yield ['window', window()];
  yield ['box', box()];
  yield ['panel', panel(['#f6dfb4', '#fbe8c5'], '#cfa263', '#8a5422')];
  yield ['panel_dark', panel([night[1], night[0]], '#1f1c42', '#0d0b26', gold[1])];
  yield ['ribbon', ribbon()];
  for (const [name, hue] of Object.entries(hues)) yield [`button_${name}`, button(hue)];
  yield ['tab_on', tab(true)];
  yield ['tab_off', tab(false)];
  yield ['cell', cell(false)];
  yield ['cell_on', cell(true)];
  const colors =
      {close: hues.red, plus: hues.green, minus: hues.yellow, back: hues.blue, next: hues.blue};
  for (const [name, hue] of Object.entries(colors)) yield [name, knob(name, hue)];
  yield ['help', help()];
  yield ['handle', handle()];
  yield ['bar', track()];
  const bars = {hp: '#f0433a', exp: '#ffb521', progress: '#5cc832'};
  for (const [name, color] of Object.entries(bars)) yield [`bar_${name}`, fill(color)];
  yield ['bar_plain', plainFill()];
  yield ['input', input()];
  yield ['check_box', checkBox()];
  yield ['tick', tick()];
  yield ['switch_on', toggle(true)];
  yield ['switch_off', toggle(false)];
  yield ['strip', strip(16, 0.72)];
  yield ['toast', toast()];
  yield ['stage', stage()];
  yield ['dusk_bottom', dusk([0, 0, 0, 1])];
  yield ['dusk_right', dusk([0, 0, 1, 0])];
  yield ['badge', badge()];
  yield ['dot', dot()];
  yield ['star', star('on')];
  yield ['star_off', star('off')];
  yield ['star_glow', star('glow')];
  yield ['slot', slot()];
  for (const [name, icon] of Object.entries(belongings))
    yield [`slot_${name}`, placeFor(icon, false)];
  for (const [name, icon] of Object.entries(coins)) yield [`slot_${name}`, placeFor(icon, true)];
  yield ['selection', selection()];
  yield ['bubble', bubble()];
  yield ['divider', divider()];
  yield ['medallion', medallion(88, ['#9fd8ff', '#3b7fd8', '#1f4a94'])];
  yield ['medallion_violet', medallion(88, ['#e0c4ff', '#8f56dc', '#4f2896'])];
  yield ['counter', counter()];
  yield ['joystick', joystick()];
  yield ['joystick_knob', medallion(96, ['#fff3c4', '#f0b04a', '#b3661f'])];
  yield ['spinner', spinner()];
  yield ['arrow', arrow()];
  yield ['lock', lock()];
  yield ['hand', hand()];
  yield ['keyhole', keyhole()];
  yield ['glow', glow()];
  yield ['spark', spark()];
  yield ['ripple', ripple()];
  yield ['chart', chart()];
  yield ['rays', rays()];
  yield ['tag', tag()];
  yield ['vip', vip()];
  yield ['number_star', numberStar('#4aaef0')];
  yield ['number_star_high', numberStar('#f5823a')];
}
