// Buildings and furniture of the town: seen from the front and a little from above.
import {inked, line} from './nature.mjs';
import {paint} from './painted.mjs';
import {gold, ink} from './palette.mjs';
import {darker, lighter, mix, round} from './svg.mjs';

export const solid = (p, d, fill, width = 8) => inked(p, d, fill, ink, width);
export const box = (x, y, w, h, r = 0) => r ?
    `M${x + r} ${y}h${w - 2 * r}q${r} 0 ${r} ${r}v${h - 2 * r}q0 ${r} ${- r} ${r}h${
        - (w - 2 * r)}q${- r} 0 ${- r} ${- r}v${- (h - 2 * r)}q0 ${- r} ${r} ${- r}z` :
    `M${x} ${y}h${w}v${h}h${- w}z`;

// Rows of rounded tiles on a slope that narrows towards its ridge.
export function roof(p, x, top, bottom, halfTop, halfBottom, color, {rows = 8, tiles = 11} = {}) {
  const slope =
      `M${x - halfTop} ${top}H${x + halfTop}L${x + halfBottom} ${bottom}H${x - halfBottom}Z`;
  solid(p, slope, darker(color, 0.5), 12);
  const height = (bottom - top) / rows;
  for (let i = 0; i < rows; ++i) {
    const low = bottom - i * height;
    const half = halfBottom + ((halfTop - halfBottom) * i) / rows;
    const inner = halfBottom + ((halfTop - halfBottom) * (i + 1)) / rows;
    let row = '';
    for (let k = 0; k < tiles; ++k) {
      const at = (h, n) => round(x - h + (2 * h * n) / tiles);
      const [a, b, c, d] = [at(inner, k), at(inner, k + 1), at(half, k + 1), at(half, k)];
      row += `M${a} ${round(low - height * 1.15)}L${b} ${round(low - height * 1.15)}L${c} ${
          round(low - height * 0.25)}Q${round((c + d) / 2)} ${round(low + height * 0.42)} ${d} ${
          round(low - height * 0.25)}Z`;
    }
    const tone = mix(darker(color, 0.18), lighter(color, 0.22), i / rows);
    p.path(row, {
      ...line,
      fill: p.linear([darker(tone, 0.28), tone, lighter(tone, 0.3)]),
      stroke: darker(color, 0.55),
      'stroke-width': 2.2
    });
  }
  solid(
      p, box(x - halfTop - 10, top - 13, 2 * halfTop + 20, 20, 9),
      p.linear([lighter(color, 0.45), color, darker(color, 0.35)]), 7);
}

// Gables: a wall's pointed top under two beams.
export function gable(p, x, top, bottom, half, color, face) {
  solid(p, `M${x} ${top}L${x + half} ${bottom}H${x - half}Z`, face);
  const beam = `M${x} ${top - 16}L${x + half + 18} ${bottom + 6}L${x + half} ${bottom + 14}L${x} ${
      top + 14}L${x - half} ${bottom + 14}L${x - half - 18} ${bottom + 6}Z`;
  solid(p, beam, p.linear([lighter(color, 0.35), color, darker(color, 0.25)]), 6);
}

export function plaster(p, x, y, w, h, color = '#fdeecb') {
  solid(
      p, box(x, y, w, h), p.linear({0: darker(color, 0.35), 0.18: color, 1: lighter(color, 0.3)}));
}
// Beams over plaster.
export function beams(p, x, y, w, h, posts, color = '#8a5028') {
  const wood = p.linear([lighter(color, 0.25), color]);
  const edge = {...line, stroke: ink, 'stroke-width': 2.6};
  for (let i = 0; i <= posts; ++i)
    p.path(box(x + (i * (w - 14)) / posts, y, 14, h), {fill: wood, ...edge});
  p.path(box(x - 3, y + h - 16, w + 6, 16) + box(x - 3, y, w + 6, 12), {fill: wood, ...edge});
}

export function masonry(p, rnd, x, y, w, h, color = '#b8b2a8') {
  solid(p, box(x, y, w, h), p.linear([darker(color, 0.42), darker(color, 0.28)]));
  const rows = Math.round(h / 24);
  const tones = ['', '', ''];
  for (let i = 0; i < rows; ++i) {
    for (let at = x + 2 - (i % 2 ? rnd.between(8, 22) : 0); at < x + w - 3;) {
      const width = rnd.between(26, 44);
      const [from, to] = [Math.max(at, x + 2), Math.min(at + width, x + w - 2)];
      if (to - from > 6)
        tones[Math.floor(rnd() * 3)] +=
            box(round(from), round(y + (i * h) / rows + 1.5), round(to - from - 2.5),
                round(h / rows - 3), 4);
      at += width;
    }
  }
  tones.forEach(
      (d, i) => d && p.path(d, {fill: lighter(mix(color, '#c8a890', i * 0.18), 0.1 + i * 0.12)}));
  p.path(box(x, y, w, 16), {fill: p.linear([['#2a1420', 0.5], ['#2a1420', 0]])});
}

export function planks(p, x, y, w, h, color = '#b87c48', count = 6) {
  solid(p, box(x, y, w, h), p.linear([darker(color, 0.25), color, lighter(color, 0.15)]));
  const seams = Array
                    .from(
                        {length: count - 1},
                        (_, i) => `M${round(x + ((i + 1) * w) / count)} ${y + 2}v${h - 4}`)
                    .join('');
  p.path(seams, {fill: 'none', stroke: darker(color, 0.5), 'stroke-width': 2.6});
}

export function door(p, x, bottom, w, h, color = '#a0602e') {
  const d = `M${x - w / 2} ${bottom}v${- (h - w / 2)}a${w / 2} ${w / 2} 0 0 1 ${w} 0v${h - w / 2}z`;
  p.path(d, {...line, fill: ink, stroke: ink, 'stroke-width': 20});
  p.path(d, {...line, fill: 'none', stroke: '#d8c4a0', 'stroke-width': 12});
  solid(p, d, p.linear([darker(color, 0.25), color, lighter(color, 0.2)]), 5);
  for (const at of [-0.2, 0.2])
    p.path(
        `M${x + at * w} ${bottom}v${- (h - w * 0.08)}`,
        {stroke: darker(color, 0.5), 'stroke-width': 2.6});
  p.path(
      `M${x - w / 2} ${bottom - h * 0.22}h${w * 0.6}M${x - w / 2} ${bottom - h * 0.62}h${w * 0.6}`,
      {stroke: '#4a4a5a', 'stroke-width': 5, ...line});
  p.circle(x + w * 0.3, bottom - h * 0.4, 4.5, {fill: gold[1], stroke: ink, 'stroke-width': 2});
}

export function pane(p, x, y, w, h, light = true) {
  p.path(box(x - w / 2 - 6, y - h / 2 - 6, w + 12, h + 12, 5), {fill: ink});
  p.path(
      box(x - w / 2 - 3.5, y - h / 2 - 3.5, w + 7, h + 7, 4),
      {fill: p.linear(['#c88a50', '#8a5028'])});
  p.path(
      box(x - w / 2, y - h / 2, w, h, 2),
      {fill: p.linear(light ? ['#fff8c8', '#ffd060', '#f0943a'] : ['#b8e4ff', '#5aa0d8'])});
  p.path(`M${x} ${y - h / 2}v${h}M${x - w / 2} ${y}h${w}`, {stroke: '#7a4420', 'stroke-width': 4});
  p.path(
      box(x - w / 2 - 9, y + h / 2 + 4, w + 18, 8, 3),
      {fill: '#a86a38', stroke: ink, 'stroke-width': 2.4});
}

export function chimney(p, rnd, x, y, w, h) {
  masonry(p, rnd, x - w / 2, y, w, h, '#b87860');
  solid(p, box(x - w / 2 - 6, y - 10, w + 12, 16, 4), '#8a6a60', 5);
  p.alive({rig: 'Smoke', x, y: y - 10});
}

export function fire(p, color, tip, {x, y, size}) {
  const box = [x - size * 0.6, y - size * 0.6, size * 1.2, size * 1.2];
  p.alive({rig: 'Fire', x, y, box}, () => paint(p, `small-fire ${color} ${tip}`, {x, y, size}));
}

// A wooden sign with a picture, hung on two chains.
export function sign(p, x, y, size, recipe) {
  p.path(
      `M${x - size * 0.36} ${y - size * 0.75}v${size * 0.4}M${x + size * 0.36} ${y - size * 0.75}v${
          size * 0.4}`,
      {stroke: ink, 'stroke-width': 5});
  solid(
      p, box(x - size * 0.6, y - size * 0.48, size * 1.2, size * 0.96, 12),
      p.linear(['#d89a58', '#a86a34']), 8);
  p.path(
      box(x - size * 0.52, y - size * 0.4, size * 1.04, size * 0.8, 8),
      {fill: '#f8e0b0', stroke: '#7a4a20', 'stroke-width': 2.5});
  paint(p, recipe, {x, y, size: size * 0.74});
}

export function awning(p, x, y, w, h, colors, stripes = 8) {
  const width = w / stripes;
  for (let i = 0; i < stripes; ++i) {
    const left = x - w / 2 + i * width;
    const [a, b] = [x + (left - x) * 0.86, x + (left + width - x) * 0.86];
    const d = `M${round(a)} ${y}L${round(b)} ${y}L${round(left + width)} ${y + h}a${
        round(width / 2)} ${round(width * 0.42)} 0 0 1 ${round(-width)} 0Z`;
    const color = colors[i % colors.length];
    p.path(d, {
      ...line,
      fill: p.linear([lighter(color, 0.3), color, darker(color, 0.22)]),
      stroke: ink,
      'stroke-width': 4
    });
  }
}

export function banner(p, x, y, w, h, color, recipe) {
  solid(
      p, `M${x - w / 2} ${y}h${w}v${h}l${- w / 2} ${- w * 0.35}l${- w / 2} ${w * 0.35}z`,
      p.linear([lighter(color, 0.2), color, darker(color, 0.3)]), 6);
  p.path(
      `M${x - w / 2 + 5} ${y + 4}v${h - 14}M${x + w / 2 - 5} ${y + 4}v${h - 14}`,
      {stroke: gold[1], 'stroke-width': 3});
  solid(p, box(x - w / 2 - 7, y - 8, w + 14, 11, 5), p.linear(gold), 4);
  if (recipe) paint(p, recipe, {x, y: y + h * 0.4, size: w * 0.72});
}

export function flag(p, x, y, height, color) {
  p.path(`M${x} ${y}v${- height}`, {...line, stroke: ink, 'stroke-width': 9});
  p.path(`M${x} ${y}v${- height}`, {...line, stroke: '#c88a50', 'stroke-width': 4.5});
  p.alive({rig: 'Flag', x: x + 3, y: y - height, tint: color}, () => {
    solid(
        p, `M${x + 3} ${y - height}q18 -8 30 2t30 0l-10 17l10 17q-18 8 -30 -2t-30 2z`,
        p.linear([lighter(color, 0.25), color]), 5);
  });
  p.circle(x, y - height - 3, 6, {fill: gold[1], stroke: ink, 'stroke-width': 2.5});
}

export function lantern(p, x, y) {
  p.circle(x, y, 34, {fill: p.radial({0: ['#fff2a0', 0.75], 1: ['#ffd040', 0]})});
  solid(p, box(x - 10, y - 13, 20, 26, 7), p.linear(['#fffbd0', '#ffc840', '#f08a2a']), 5);
  p.path(
      `M${x - 8} ${y - 14}h16M${x - 8} ${y + 14}h16`,
      {stroke: '#5a2a14', 'stroke-width': 5, ...line});
}
