// The town's buildings. The lower edge of each picture stands on the ground.
import {hub, pointer, wheel} from './events.mjs';
import {awning, banner, beams, box, chimney, door, fire, flag, gable, lantern, masonry, pane, planks, plaster, roof, sign, solid} from './houses.mjs';
import {circlePath, foliage, groundShadow, line, random, stone} from './nature.mjs';
import {paint} from './painted.mjs';
import {elements, gold, ink} from './palette.mjs';
import {darker, lighter, Picture} from './svg.mjs';

function picture(width, height) {
  const p = new Picture(width, height);
  groundShadow(p, width / 2 + 10, height - 22, width * 0.5, 24);
  return p;
}

function house(color, wall, seed) {
  const [w, h, rnd] = [360, 360, random(seed)];
  const p = picture(w, h);
  const low = h - 18;
  chimney(p, rnd, 272, 44, 38, 70);
  plaster(p, 52, 190, 256, low - 190, wall);
  beams(p, 52, 190, 256, low - 190, 4);
  masonry(p, rnd, 48, low - 26, 264, 26);
  door(p, 180, low, 54, 88);
  for (const x of [104, 256]) pane(p, x, 252, 40, 42);
  roof(p, 180, 78, 206, 106, 166, color, {rows: 6, tiles: 10});
  for (const x of [76, 284]) foliage(p, rnd, x, low - 8, 30, 20, '#5fae3a', {heaps: 6, leaves: 8});
  return p;
}

function smithy() {
  const [w, h, rnd] = [520, 460, random(7)];
  const p = picture(w, h);
  const low = h - 20;
  chimney(p, rnd, 396, 60, 58, 120);
  masonry(p, rnd, 60, 236, 400, low - 236, '#b0a8a0');
  roof(p, 260, 96, 256, 140, 236, '#c2553a', {rows: 7, tiles: 13});
  gable(p, 200, 110, 246, 104, '#9a5a2c', p.linear(['#fdeecb', '#e8c890']));
  sign(p, 200, 204, 70, 'anvil #9ab0c8');
  door(p, 200, low, 70, 112);
  // The forge: an open arch with embers.
  const arch = `M310 ${low}v-92a56 56 0 0 1 112 0v92z`;
  solid(p, arch, p.linear(['#3a1a1a', '#7a2a14', '#ff9a2a']), 12);
  p.path(circlePath(366, low - 26, 40, 24), {fill: p.radial(['#fff6b0', '#ffb02a', '#e8501a'])});
  fire(p, '#ff9a2a', '#ffe880', {x: 366, y: low - 52, size: 74});
  paint(p, 'anvil #8a9ab0', {x: 470, y: low - 24, size: 74});
  lantern(p, 116, 322);
  return p;
}

function armory() {
  const [w, h, rnd] = [480, 440, random(11)];
  const p = picture(w, h);
  const low = h - 20;
  plaster(p, 64, 230, 352, low - 230, '#f4e4c4');
  beams(p, 64, 230, 352, low - 230, 5);
  masonry(p, rnd, 58, low - 34, 364, 34);
  roof(p, 240, 92, 250, 120, 214, '#3f7fc0', {rows: 7, tiles: 13});
  gable(p, 240, 108, 240, 104, '#8a5028', p.linear(['#fdeecb', '#e8c890']));
  sign(p, 240, 200, 70, 'chest-armor #c0ccdc #5a6a80');
  door(p, 240, low, 72, 112, '#8a5a3a');
  for (const x of [124, 356]) pane(p, x, 306, 46, 48);
  paint(p, 'crossed-swords #d8e0ec #f0b03a', {x: 40, y: low - 62, size: 74});
  paint(p, 'barrel #b87840 #8a5428', {x: 40, y: low - 24, size: 66});
  return p;
}

function market() {
  const [w, h] = [540, 400];
  const p = picture(w, h);
  const low = h - 20;
  planks(p, 70, 190, 400, low - 190, '#a8703e', 12);
  p.path(box(92, 214, 356, 92), {fill: p.linear(['#4a2418', '#8a4c28'])});
  const goods = [
    'tomato #f0403a', 'pumpkin #ff8f2a', 'pear #8ad04a', 'health-potion #f4504a #ffd0c0',
    'standing-potion #3f9bf0 #d8f0ff', 'banana-bunch #f5c83e'
  ];
  goods.forEach((one, i) => paint(p, one, {x: 126 + i * 58, y: 274, size: 50}));
  solid(p, box(60, 300, 420, 28, 6), p.linear(['#e0a868', '#a86a38']));
  planks(p, 74, 328, 392, low - 328, '#c08850', 10);
  awning(p, 270, 100, 470, 104, ['#f0503a', '#fff4dc'], 10);
  solid(p, box(64, 86, 412, 22, 10), p.linear(gold));
  sign(p, 270, 74, 72, 'two-coins #ffc93a #e08f1e');
  for (const x of [40, 500]) {
    solid(p, box(x - 30, low - 56, 60, 56, 5), p.linear(['#d8a060', '#9a6234']));
    p.path(
        `M${x - 30} ${low - 56}l60 56M${x + 30} ${low - 56}l-60 56`,
        {stroke: '#6a3c1a', 'stroke-width': 5});
    paint(
        p, x < 100 ? 'carrot #ff8a2e 121,76#4fae3a' : 'shiny-apple #f0403a #ffd0c0',
        {x, y: low - 70, size: 46});
  }
  lantern(p, 82, 226);
  lantern(p, 458, 226);
  return p;
}

function clanHall() {
  const [w, h, rnd] = [680, 600, random(21)];
  const p = picture(w, h);
  const low = h - 22;
  const stoneColor = '#c8c0b4';
  const tower = (x, top, width, color) => {
    masonry(p, rnd, x - width / 2, top + 90, width, low - top - 90, stoneColor);
    roof(p, x, top, top + 110, 8, width / 2 + 22, color, {rows: 6, tiles: 7});
    flag(p, x, top - 4, 62, '#f0503a');
    pane(p, x, top + 158, 30, 50);
  };
  masonry(p, rnd, 130, 280, 420, low - 280, stoneColor);
  roof(p, 340, 150, 300, 140, 238, '#4a6ac8', {rows: 6, tiles: 14});
  tower(110, 190, 120, '#e0583a');
  tower(570, 190, 120, '#e0583a');
  masonry(p, rnd, 254, 230, 172, low - 230, lighter(stoneColor, 0.25));
  roof(p, 340, 96, 246, 26, 112, '#e0583a', {rows: 6, tiles: 9});
  flag(p, 340, 92, 74, '#ffc93a');
  paint(p, 'crenulated-shield #ffc93a #e0404a', {x: 340, y: 304, size: 84});
  door(p, 340, low, 104, 160, '#8a5230');
  for (const x of [206, 474]) banner(p, x, 342, 54, 112, '#3f6ad0', 'crown #ffc93a #e0404a');
  for (const x of [270, 410]) lantern(p, x, 430);
  return p;
}

function arena() {
  const [w, h, rnd] = [620, 480, random(31)];
  const p = picture(w, h);
  const low = h - 22;
  masonry(p, rnd, 40, 170, 540, low - 170, '#e0c89a');
  solid(p, box(26, 148, 568, 30, 8), p.linear(['#fff0cc', '#d0a868']));
  for (let i = 0; i < 12; ++i)
    solid(p, box(34 + i * 47, 118, 30, 32, 3), p.linear(['#f4e0b4', '#c8a060']), 6);
  for (const x of [100, 186, 434, 520]) {
    solid(p, `M${x - 28} 300v-62a28 28 0 0 1 56 0v62z`, p.linear(['#5a3424', '#a0603a']), 7);
  }
  masonry(p, rnd, 216, 96, 188, low - 96, '#f0d8a8');
  solid(p, `M196 100L310 26L424 100Z`, p.linear(['#fff0cc', '#d8ac68']), 9);
  paint(p, 'crossed-swords #e4ecf8 #f0a03a', {x: 310, y: 152, size: 92});
  solid(p, `M246 ${low}v-136a64 64 0 0 1 128 0v136z`, p.linear(['#2a1424', '#6a3030']), 12);
  p.path(
      `M262 ${low}v-170M286 ${low}v-192M310 ${low}v-198M334 ${low}v-192M358 ${low}v-170M248 ${
          low - 60}h124M248 ${low - 120}h124`,
      {stroke: '#9aa4b4', 'stroke-width': 7, ...line});
  for (const x of [146, 474]) banner(p, x, 196, 50, 150, '#d83a3a', 'laurel-crown #ffc93a none');
  for (const x of [60, 540]) flag(p, x, 124, 72, '#f0503a');
  return p;
}

function tower() {
  const [w, h, rnd] = [340, 610, random(41)];
  const p = picture(w, h);
  const low = h - 20;
  masonry(p, rnd, 92, 236, 156, low - 236, '#b8b4d0');
  masonry(p, rnd, 70, low - 90, 200, 90, '#a8a4c0');
  solid(p, box(62, 218, 216, 34, 8), p.linear(['#e4e0f8', '#9a94b8']));
  masonry(p, rnd, 82, 150, 176, 74, '#c8c4e0');
  roof(p, 170, 22, 170, 6, 122, '#8a4ad0', {rows: 7, tiles: 9});
  solid(p, circlePath(170, 18, 13), p.radial(['#ffffff', '#8ae8ff', '#3a8ae0']), 6);
  for (const [x, y] of [[170, 196], [134, 318], [206, 404]]) pane(p, x, y, 32, 46);
  door(p, 170, low, 66, 108, '#6a4a9a');
  for (const x of [98, 242]) lantern(p, x, low - 112);
  return p;
}

function altar() {
  const [w, h, rnd] = [440, 440, random(51)];
  const p = picture(w, h);
  const low = h - 18;
  const step = (y, rx, ry, color) => {
    solid(p, `M${220 - rx} ${y}v22a${rx} ${ry} 0 0 0 ${2 * rx} 0v-22z`, darker(color, 0.35), 8);
    p.path(
        circlePath(220, y, rx, ry),
        {fill: p.linear([lighter(color, 0.4), color]), stroke: ink, 'stroke-width': 3.5});
  };
  step(low - 76, 200, 52, '#a8a4bc');
  step(low - 104, 150, 38, '#bcb8d0');
  p.path(circlePath(220, low - 104, 118, 28), {fill: 'none', stroke: '#8af0ff', 'stroke-width': 6});
  p.path(
      circlePath(220, low - 104, 104, 24),
      {fill: p.radial([['#e8ffff', 0.95], ['#5ac8ff', 0.75], ['#5a7af0', 0.35]])});
  p.path(
      `M150 ${low - 104}L176 40H264L290 ${low - 104}Z`,
      {fill: p.linear([['#b8f4ff', 0], ['#8ae8ff', 0.55]])});
  paint(p, 'floating-crystal #7fd8ff #3a8ae0', {x: 220, y: 196, size: 190});
  for (const [x, top] of [[44, 206], [396, 206]]) {
    masonry(p, rnd, x - 24, top, 48, low - 56 - top, '#b0acc8');
    solid(p, box(x - 32, top - 14, 64, 18, 5), p.linear(['#e0dcf4', '#a09cbc']), 6);
    fire(p, '#5ac8ff', '#e8ffff', {x, y: top - 42, size: 66});
  }
  for (const [x, y, s] of [[130, 110, 22], [312, 84, 26], [336, 190, 18], [116, 220, 16]]) {
    p.path(
        `M${x} ${y - s}q${s * 0.14} ${s * 0.86} ${s} ${s}q${- s * 0.86} ${s * 0.14} ${- s} ${s}q${
            - s * 0.14} ${- s * 0.86} ${- s} ${- s}q${s * 0.86} ${- s * 0.14} ${s} ${- s}z`,
        {fill: '#ffffff'});
  }
  return p;
}

// The way out into the wild: a gate of stone with a swirling passage.
function campaignGate() {
  const [w, h, rnd] = [520, 520, random(61)];
  const p = picture(w, h);
  const low = h - 20;
  masonry(p, rnd, 46, 150, 96, low - 150, '#a89c90');
  masonry(p, rnd, 378, 150, 96, low - 150, '#a89c90');
  solid(
      p, `M130 ${low}V230a130 130 0 0 1 260 0V${low}Z`,
      p.radial({0: '#fff8d0', 0.3: '#ffc86a', 0.7: '#f0603a', 1: '#7a1e3a'}, [0.5, 0.5, 0.62]), 10);
  for (const [r, turn] of [[108, 0], [78, 70], [48, 150]]) {
    p.path(`M${260 - r} 0a${r} ${r} 0 0 1 ${r} ${- r}M${260 + r} 0a${r} ${r} 0 0 1 ${- r} ${r}`, {
      ...line,
      fill: 'none',
      stroke: '#fff4c0',
      'stroke-width': 9,
      'stroke-opacity': 0.75,
      transform: `translate(0 300) rotate(${turn} 260 0)`
    });
  }
  solid(
      p, 'M46 176C60 60 180 20 260 20C340 20 460 60 474 176L390 236A130 130 0 0 0 130 236Z',
      p.linear(['#d8ccc0', '#9a8c80']), 10);
  for (let i = 0; i < 9; ++i) {
    const a = Math.PI * (0.94 - (i + 0.5) * 0.098);
    p.path(
        `M${260 + Math.cos(a) * 136} ${230 - Math.sin(a) * 136}L${260 + Math.cos(a) * 206} ${
            226 - Math.sin(a) * 190}`,
        {stroke: '#6a5c54', 'stroke-width': 5});
  }
  paint(p, 'dragon-head #f0603a #ffe0a0', {x: 260, y: 64, size: 104});
  for (const x of [94, 426]) {
    banner(p, x, 230, 54, 120, '#a82a3a', 'crossed-swords #e4ecf8 #f0a03a');
    fire(p, '#ff9a2a', '#ffe880', {x, y: 128, size: 72});
  }
  return p;
}

function farmGate() {
  const [w, h] = [560, 420];
  const p = picture(w, h);
  const low = h - 20;
  planks(p, 300, 186, 210, low - 186, '#d0503a', 8);
  gable(p, 405, 84, 196, 116, '#f8ead0', '#c84a34');
  pane(p, 405, 160, 40, 36);
  solid(p, box(352, low - 118, 106, 118), p.linear(['#a83a28', '#d8583e']), 6);
  p.path(
      `M352 ${low - 118}l106 118M458 ${low - 118}l-106 118M352 ${low - 118}h106v118h-106z`,
      {...line, fill: 'none', stroke: '#f8ead0', 'stroke-width': 8});
  for (const x of [52, 250])
    solid(p, box(x - 13, 150, 26, low - 150, 5), p.linear(['#c08a50', '#8a5628'], [0, 0, 1, 0]));
  solid(p, 'M22 130Q151 88 280 130V166Q151 126 22 166Z', p.linear(['#e0a868', '#a86a38']));
  paint(p, 'wheat #ffc93a', {x: 152, y: 122, size: 92});
  const fence = (from, to) => {
    p.path(
        box(from, low - 58, to - from, 12) + box(from, low - 30, to - from, 12),
        {fill: '#c89058', stroke: ink, 'stroke-width': 3.5});
    for (let x = from; x <= to; x += 34)
      solid(p, `M${x - 8} ${low}v-66l8 -12l8 12v66z`, p.linear(['#e8b478', '#a86c3a']), 5);
  };
  fence(274, 340);
  paint(p, 'pumpkin #ff8f2a 246,107#4f9a3a', {x: 92, y: low - 24, size: 62});
  paint(p, 'round-straw-bale #f0c04a #c08a2a', {x: 506, y: low - 36, size: 88});
  return p;
}

function lotteryTent() {
  const [w, h] = [440, 440];
  const p = picture(w, h);
  const low = h - 20;
  const colors = ['#f0503a', '#fff4dc'];
  for (let i = 0; i < 8; ++i) {
    const [a, b] = [70 + i * 37.5, 70 + (i + 1) * 37.5];
    p.path(`M${a} 226H${b}V${low}H${a}Z`, {
      fill: p.linear([darker(colors[i % 2], 0.3), colors[i % 2]]),
      stroke: ink,
      'stroke-width': 3
    });
  }
  solid(
      p, `M220 232C200 300 178 ${low - 30} 160 ${low}H280C262 ${low - 30} 240 300 220 232Z`,
      p.linear(['#3a1424', '#8a2a3a']), 7);
  for (let i = 0; i < 10; ++i) {
    const [a, b] = [30 + i * 38, 30 + (i + 1) * 38];
    const color = colors[i % 2];
    p.path(`M220 56Q${(a + 220) / 2} 150 ${a} 226a19 15 0 0 0 38 0Q${(b + 220) / 2} 150 220 56Z`, {
      ...line,
      fill: p.linear([lighter(color, 0.3), color, darker(color, 0.2)]),
      stroke: ink,
      'stroke-width': 4
    });
  }
  flag(p, 220, 62, 46, '#ffc93a');
  paint(p, 'ticket #ffc93a #fff4dc', {x: 220, y: 206, size: 92});
  for (const x of [78, 362]) paint(p, 'balloons #5aa8f0 #d8f0ff', {x, y: 330, size: 86});
  return p;
}

function luckyWheel() {
  const [w, h] = [380, 440];
  const p = picture(w, h);
  const low = h - 20;
  solid(
      p, `M150 250L96 ${low}H134L190 300L246 ${low}H284L230 250Z`,
      p.linear(['#d89a58', '#8a5628']));
  solid(p, box(70, low - 20, 240, 20, 7), p.linear(['#e0a868', '#a06434']));
  p.alive({rig: 'Wheel', x: 190, y: 178, box: [26, 14, 328, 328]}, () => {
    wheel(p, 190, 178, 160);
    const prizes = [
      'cut-diamond #4fc8f8', 'two-coins #ffc93a', 'hearts #ff5a6a', 'chest #c07a3a #ffd23e',
      'shamrock #5ac04a', 'cut-diamond #f0405a', 'star-formation #ffe04a', 'present #f0505a #ffd23e'
    ];
    prizes.forEach((one, i) => {
      const a = ((i + 0.5) * Math.PI) / 4;
      paint(p, one, {x: 190 + Math.cos(a) * 92, y: 178 + Math.sin(a) * 92, size: 50});
    });
    hub(p, 190, 178);
  });
  p.alive({}, () => pointer(p, 190, 2));  // part of the wheel's skeleton
  return p;
}

function noticeBoard() {
  const [w, h] = [300, 280];
  const p = picture(w, h);
  const low = h - 16;
  for (const x of [56, 244])
    solid(p, box(x - 10, 70, 20, low - 70, 4), p.linear(['#c08a50', '#8a5628'], [0, 0, 1, 0]));
  solid(p, box(30, 74, 240, 134, 8), p.linear(['#d89a58', '#a86a34']));
  p.path(box(42, 86, 216, 110, 5), {fill: p.linear(['#8a5028', '#b07440'])});
  for (const [x, y, width, height, turn] of [
           [54, 94, 56, 66, -4], [120, 90, 60, 50, 3], [190, 98, 52, 72, 5],
           [122, 146, 58, 44, -3]]) {
    p.group(`rotate(${turn} ${x + width / 2} ${y + height / 2})`, () => {
      p.path(box(x, y, width, height, 2), {fill: '#fff6dc', stroke: '#7a4a24', 'stroke-width': 2});
      const rows = Array
                       .from(
                           {length: Math.floor(height / 11) - 1},
                           (_, i) => `M${x + 8} ${y + 14 + i * 10}h${width - 16 - (i % 3) * 8}`)
                       .join('');
      p.path(rows, {stroke: '#b08a60', 'stroke-width': 3});
      p.circle(x + width / 2, y + 4, 4, {fill: '#f0503a', stroke: ink, 'stroke-width': 1.5});
    });
  }
  roof(p, 150, 34, 82, 96, 140, '#c2553a', {rows: 3, tiles: 10});
  return p;
}

function petHut() {
  const [w, h, rnd] = [420, 400, random(81)];
  const p = picture(w, h);
  const low = h - 20;
  planks(p, 80, 216, 260, low - 216, '#c08850', 9);
  const thatch =
      'M210 50C130 56 60 140 26 236C60 256 110 250 150 258C190 250 230 250 270 258C310 250 360 256 394 236C360 140 290 56 210 50Z';
  solid(p, thatch, p.linear(['#ffe08a', '#e8b040', '#b07a24']), 12);
  let straw = '';
  for (let i = 0; i < 90; ++i) {
    const t = rnd.between(-1, 1);
    const s = rnd.between(0.25, 0.92);
    straw +=
        `M${(210 + t * 178 * s).toFixed(0)} ${(56 + s * 176).toFixed(0)}l${(t * 10).toFixed(0)} 20`;
  }
  p.path(straw, {...line, stroke: '#a0701e', 'stroke-width': 3, 'stroke-opacity': 0.6});
  door(p, 210, low, 78, 100, '#8a5a34');
  sign(p, 210, 196, 78, 'paw #ff9a6a #a8442a');
  for (const x of [120, 300]) pane(p, x, 308, 38, 36);
  paint(p, 'bird-cage #d8a84a none', {x: 48, y: low - 42, size: 88});
  return p;
}

// A god's shrine: a great stone in its element's light, with its beast.
function shrine(element, recipe) {
  const [w, h, rnd] = [320, 400, random(90 + element)];
  const color = elements[element - 1];
  const p = picture(w, h);
  const low = h - 18;
  solid(p, `M30 ${low - 40}v24a130 30 0 0 0 260 0v-24z`, darker('#a8a09c', 0.35));
  p.path(
      circlePath(160, low - 40, 130, 32),
      {fill: p.linear(['#d8d0c8', '#a8a09c']), stroke: ink, 'stroke-width': 3.5});
  solid(
      p,
      `M82 ${low - 44}L66 150C64 96 110 40 160 22C210 40 256 96 254 150L238 ${low - 44}Q160 ${
          low - 20} 82 ${low - 44}Z`,
      p.linear([lighter('#9a9498', 0.35), '#8a8488', '#5a5460']), 11);
  p.path(
      `M104 ${low - 70}L90 152C90 112 124 68 160 52C196 68 230 112 230 152L216 ${low - 70}Q160 ${
          low - 54} 104 ${low - 70}Z`,
      {
        fill: p.radial([lighter(color, 0.6), color, darker(color, 0.6)], [0.5, 0.45, 0.7]),
        stroke: ink,
        'stroke-width': 4
      });
  paint(p, recipe, {x: 160, y: 196, size: 178});
  for (const x of [52, 268]) stone(p, rnd, x, low - 26, 26, 18);
  for (const x of [36, 284]) fire(p, color, '#ffffff', {x, y: low - 84, size: 54});
  return p;
}

// File below _QVEX/Home/Images, and the drawing.
export const buildings = {
  house_red: () => house('#d8583e', '#fdeecb', 1),
  house_blue: () => house('#4a86c8', '#f4ecd8', 2),
  house_green: () => house('#5aa04a', '#fbe4b8', 3),
  smithy,
  armory,
  market,
  clan_hall: clanHall,
  arena,
  tower,
  altar,
  campaign_gate: campaignGate,
  farm_gate: farmGate,
  lottery: lotteryTent,
  lucky_wheel: luckyWheel,
  notice_board: noticeBoard,
  pet_hut: petHut,
  shrine_metal: () => shrine(1, 'god-21'),
  shrine_water: () => shrine(3, 'god-22'),
  shrine_fire: () => shrine(4, 'god-23'),
  shrine_earth: () => shrine(5, 'god-24'),
};
