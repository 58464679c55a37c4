// Posters and cards of the welfare events: each shows what is to be had there.
import {openChest} from './effects.mjs';
import {openEyes, person} from './figures.mjs';
import {box} from './houses.mjs';
import {blob, groundShadow, line, posy, random, tufts} from './nature.mjs';
import {goldFrame, shadow} from './ornament.mjs';
import {paint} from './painted.mjs';
import {props, tree} from './props.mjs';
import {glow} from './sculpt.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// What `draw` shows lies within a golden frame.
function framed(width, height, draw) {
  const p = new Picture(width, height);
  shadow(p, 5, 4, width - 10, height - 12, 22, 5);
  const [x, y, w, h, r] = goldFrame(p, 4, 2, width - 8, height - 10, 22, 5);
  p.within(box(x, y, w, h, r), () => draw(p));
  return p;
}

function rays(p, x, y, reach) {
  let beams = '';
  for (let i = 0; i < 12; ++i) {
    const at = (turn) => {
      const a = (i * Math.PI) / 6 + turn;
      return `${(x + Math.cos(a) * reach).toFixed(1)} ${(y + Math.sin(a) * reach).toFixed(1)}`;
    };
    beams += `M${x} ${y}L${at(-0.12)}L${at(0.12)}Z`;
  }
  p.path(beams, {fill: p.radial([['#fffbe0', 0.6], ['#fffbe0', 0.05]])});
}

const card = (color) => framed(510, 318, (p) => {
  p.rect(0, 0, 510, 318, 0, {fill: p.linear([lighter(color, 0.35), color, darker(color, 0.45)])});
  rays(p, 88, 96, 150);
});

// A poster leaves room for a text or a button below.
const width = 270, height = 444;
const poster = (color, draw) => framed(width, height, (p) => {
  p.rect(
      0, 0, width, height, 0, {fill: p.linear([lighter(color, 0.35), color, darker(color, 0.5)])});
  draw(p);
});

function meadow(p, top, color) {
  const rnd = random(5);
  p.path(blob(rnd, 60, top + 90, 190, 100, 0.03), {fill: lighter(color, 0.25)});
  p.path(blob(rnd, 230, top + 120, 220, 110, 0.03), {fill: color});
  p.rect(0, top + 110, width, height, 0, {fill: p.linear([color, darker(color, 0.45)])});
  const places = Array.from({length: 26}, () => [rnd() * width, top + 40 + rnd() * 260]);
  p.path(tufts(rnd, places), {fill: darker(color, 0.35), 'fill-opacity': 0.6});
  for (const [x, y, petals] of [
           [26, 236, '#ffffff'], [244, 226, '#ff9ac0'], [226, 190, '#ffe04a'],
           [34, 196, '#ffe04a']])
    posy(p, x, top + y, 6, petals);
}
const stand = (p, picture, x, low, scale) => p.add(
    picture,
    `translate(${x - (picture.width * scale) / 2} ${low - picture.height * scale}) scale(${
        scale})`);

const confetti = (p, rnd, colors) => colors.forEach((color) => {
  let d = '';
  for (let i = 0; i < 7; ++i)
    d += `M${Math.round(rnd() * width)} ${Math.round(rnd() * 250)}l${
        rnd() < 0.5 ? 6 : -6} 5l-4 6l-6 -5z`;
  p.path(d, {fill: color});
});

const pile = (p, things) =>
    things.forEach(([x, y, size, recipe]) => paint(p, recipe, {x, y, size}));

function gifts(p) {
  rays(p, 135, 190, 320);
  confetti(p, random(3), ['#ffe04a', '#7fd8ff', '#ffffff', '#9ae05a']);
  groundShadow(p, 135, 318, 126, 20);
  pile(p, [
    [140, 190, 170, 'present #ffcf3a #e0404a'],
    [72, 264, 106, 'present #4fb0f8 #ffe04a'],
    [200, 268, 98, 'present #7fd05a #ff7ab0'],
    [128, 306, 34, 'coin #ffc93a plain-crown'],
    [152, 314, 34, 'coin #ffc93a plain-crown'],
  ]);
}

function hoard(p) {
  glow(p, 135, 142, 190, 190, '#ffd85a');
  rays(p, 135, 142, 320);
  groundShadow(p, 135, 258, 130, 20);
  p.group('translate(24 50) scale(1.2)', openChest);
  pile(p, [
    [38, 252, 50, 'cut-diamond #4fc8f8 #2f86d8'],
    [232, 256, 46, 'emerald #f0405a #c0203a'],
    [196, 266, 36, 'coin #ffc93a plain-crown'],
    [76, 268, 36, 'coin #ffc93a plain-crown'],
    [136, 270, 40, 'rupee #7fd84a #4a9a2a'],
  ]);
}

function diamonds(p) {
  glow(p, 135, 210, 200, 230, '#a8ecff');
  rays(p, 135, 200, 330);
  groundShadow(p, 135, 356, 130, 22);
  pile(p, [
    [70, 188, 104, 'crystal-growth #8ad0ff #5aa0f0'],
    [204, 196, 104, 'crystal-growth #a88af8 #7a5ad8'],
    [136, 176, 168, 'cut-diamond #5ad0ff #2f86d8'],
    [62, 282, 96, 'cut-diamond #8ae8ff #3f9be0'],
    [210, 286, 92, 'cut-diamond #4fb8f8 #2f72c8'],
    [136, 308, 112, 'cut-diamond #7ae0ff #2f86d8'],
    [88, 342, 44, 'rupee #f06aa8 #c03a78'],
    [190, 344, 44, 'rupee #7fd84a #4a9a2a'],
  ]);
}

// The more one has grown, the richer the tree.
function growth(p) {
  glow(p, 200, 70, 150, 130, '#fff0a0');
  meadow(p, 170, '#7ab83a');
  stand(p, tree('#6ab83a', 8), 196, 276, 0.78);
  for (const [x, y] of [[160, 84], [204, 60], [236, 104], [186, 126], [226, 146]])
    paint(p, 'cut-diamond #5ad0ff #2f86d8', {x, y, size: 36});
  stand(p, tree('#8ac84a', 3), 92, 284, 0.42);
  for (const [x, y] of [[80, 190], [106, 206]])
    paint(p, 'cut-diamond #5ad0ff #2f86d8', {x, y, size: 24});
  paint(p, 'sprout #9ae05a', {x: 34, y: 268, size: 44});
}

const farmHand = 'short #7a4a24 #f0c090 #5a9a4a hat#e8c060 #5a7a3a + watering-can #4fa8f0';
function farm(p) {
  p.rect(0, 0, width, 260, 0, {fill: p.linear(['#5ab8f8', '#d8f4ff'])});
  glow(p, 50, 54, 90, 90, '#fff6c0');
  meadow(p, 150, '#7ac04a');
  paint(p, 'barn #e0504a #fff0d0', {x: 62, y: 176, size: 128});
  stand(p, props.tree_apple(), 232, 264, 0.42);
  for (const y of [318, 366, 414]) {
    p.path(
        `M-10 ${y}Q135 ${y - 14} 280 ${y}`,
        {...line, fill: 'none', stroke: '#8a5a34', 'stroke-width': 22});
    const places = Array.from({length: 7}, (_, i) => [14 + i * 42, y - 4]);
    p.path(tufts(random(y), places, 20), {fill: '#3f9a2e', stroke: '#c8f08a', 'stroke-width': 1.5});
  }
  const scale = 1.5, [x, y] = [135 - 80 * scale, 400 - 190 * scale];
  p.add(person(farmHand), `translate(${x} ${y}) scale(${scale})`);
  p.add(openEyes(farmHand), `translate(${x + 48 * scale} ${y + 65 * scale}) scale(${scale})`);
}

export function* welfare() {
  const folder = '_QVEX/_Event2/Welfare/Images/_Pack';
  yield [`${folder}/banner_daily`, poster('#e8604a', gifts)];
  yield [`${folder}/banner_recharge`, poster('#8a5ad8', hoard)];
  yield [`${folder}/banner_limited`, poster('#3f8fe0', diamonds)];
  yield [`${folder}/banner_farm`, poster('#5aa83a', farm)];
  yield [`${folder}/banner_fund`, poster('#e0963a', (p) => p.group('translate(0 -40)', growth))];
  yield [`${folder}/event_card_1`, card('#e0963a')];
  yield [`${folder}/event_card_2`, card('#4a8ad8')];
}
