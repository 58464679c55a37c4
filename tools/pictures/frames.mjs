// Grounds and frames in the colours of the ranks and elements.
import {corners, gem, goldFrame, shadow, sunken} from './ornament.mjs';
import {elements, gold, ink, ranks, rim} from './palette.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// The ground of an item's cell: higher ranks shine and are set with stones.
function ground(rank, width = 100, height = 100) {
  const color = ranks[rank - 1];
  const p = new Picture(width, height);
  const noble = rank >= 4;
  p.rect(0, 0, width, height, 17, {fill: darker(color, 0.72)});
  p.rect(2.5, 2.5, width - 5, height - 5, 14.5, {
    fill: noble ? p.linear([gold[0], gold[1], gold[2]]) :
                  p.linear([lighter(color, 0.6), darker(color, 0.12)]),
  });
  p.rect(6.5, 6.5, width - 13, height - 13, 11, {fill: darker(color, 0.66)});
  const [x, y, w, h] = [8, 8, width - 16, height - 16];
  p.rect(x, y, w, h, 9.5, {
    fill:
        p.radial([darker(color, 0.15), darker(color, 0.42), darker(color, 0.68)], [0.5, 0.42, 0.74])
  });
  if (noble) {
    for (let i = 0; i < 12; ++i) {
      const at = (turn) =>
          `${width / 2 + Math.cos(turn) * w * 0.48} ${height / 2 + Math.sin(turn) * h * 0.48}`;
      const turn = (i * Math.PI) / 6;
      p.path(
          `M${width / 2} ${height / 2}L${at(turn - 0.1)}L${at(turn + 0.1)}Z`,
          {fill: '#ffffff', 'fill-opacity': 0.13});
    }
  }
  p.rect(x + 3, y + 2, w - 6, h * 0.2, 7, {fill: p.linear([['#ffffff', 0.5], ['#ffffff', 0.04]])});
  sunken(p, x, y, w, h, 9.5, '#1c0a1c', 0.4, 6);
  if (noble) {
    for (const [gx, gy] of [[9, 9], [width - 9, 9], [9, height - 9], [width - 9, height - 9]])
      gem(p, gx, gy, rank >= 6 ? 4.6 : 3.4, color);
  }
  return p;
}

// Tells the rank of a pet or monster: a stone on a shield, which wears a crown from the fourth on.
function rankShield(rank) {
  const color = ranks[rank - 1];
  const p = new Picture(48, 54);
  const line = {'stroke-linejoin': 'round'};
  const crown = 'M10 16L8 3L17 9L24 1L31 9L40 3L38 16Z';
  const shield = 'M6 14Q24 8 42 14V30Q42 44 24 51Q6 44 6 30Z';
  for (const shape of rank >= 4 ? [crown, shield] : [shield]) {
    p.path(shape, {...line, fill: ink, stroke: ink, 'stroke-width': 5});
    p.path(shape, {...line, fill: p.linear(gold)});
  }
  p.path(
      'M10 17Q24 12.5 38 17V30Q38 41 24 46.5Q10 41 10 30Z',
      {fill: p.linear([darker(color, 0.25), darker(color, 0.6)])});
  gem(p, 24, 29, 8, color);
  return p;
}

// Around an avatar of 100 x 100.
function avatarFrame(color, jewelled) {
  const p = new Picture(128, 128);
  const ring = (inset, radius, width, stroke) => p.rect(
      inset, inset, 128 - 2 * inset, 128 - 2 * inset, radius,
      {fill: 'none', stroke, 'stroke-width': width});
  ring(10, 20, 15, ink);
  ring(10, 20, 10.5, p.linear([lighter(color, 0.6), color, darker(color, 0.35)]));
  ring(7.5, 22, 1.8, lighter(color, 0.8));
  if (jewelled) {
    for (const [x, y] of [[14, 14], [114, 14], [14, 114], [114, 114]])
      gem(p, x, y, 7, color === gold[1] ? '#e23d4f' : '#ffc93a');
    const crest = 'M40 16L48 4L56 10L64 0L72 10L80 4L88 16C76 22 52 22 40 16Z';
    p.path(crest, {fill: ink, stroke: ink, 'stroke-width': 5, 'stroke-linejoin': 'round'});
    p.path(crest, {fill: p.linear(gold)});
  }
  return p;
}

// A speech box in a player's own colours, and its sign in the wardrobe.
function chatBox(color) {
  const p = new Picture(240, 96, {border: [36, 34, 36, 42]});
  const shape =
      'M26 4H214C227 4 236 13 236 26V56C236 69 227 78 214 78H62L44 92L46 78H26C13 78 4 69 4 56V26C4 13 13 4 26 4Z';
  p.path(shape, {
    fill: darker(color, 0.6),
    stroke: darker(color, 0.6),
    'stroke-width': 6,
    'stroke-linejoin': 'round'
  });
  p.path(shape, {
    fill: p.linear([lighter(color, 0.92), lighter(color, 0.7)]),
    stroke: color,
    'stroke-width': 3,
    'stroke-linejoin': 'round'
  });
  return p;
}
function chatIcon(color) {
  const p = new Picture(96, 96);
  const shape =
      'M22 16H74C84 16 90 23 90 32V54C90 64 84 70 74 70H46L26 86L29 70H22C12 70 6 64 6 54V32C6 23 12 16 22 16Z';
  for (const [stroke, width] of [[rim, 13], [darker(color, 0.6), 8]])
    p.path(shape, {fill: stroke, stroke, 'stroke-width': width, 'stroke-linejoin': 'round'});
  p.path(shape, {
    fill: p.linear([lighter(color, 0.92), lighter(color, 0.55)]),
    stroke: color,
    'stroke-width': 3.5,
    'stroke-linejoin': 'round'
  });
  for (const x of [30, 48, 66]) p.circle(x, 43, 5, {fill: darker(color, 0.25)});
  return p;
}

// The plate behind the name of a group of weapons.
function titlePlate(rank) {
  const color = ranks[rank - 1];
  const p = new Picture(260, 52, {border: [40, 0, 40, 0]});
  const shape = 'M24 3H236L256 26L236 49H24L4 26Z';
  p.path(shape, {
    fill: darker(color, 0.65),
    stroke: darker(color, 0.65),
    'stroke-width': 5,
    'stroke-linejoin': 'round'
  });
  p.path(shape, {fill: p.linear(gold)});
  p.path(
      'M27 8H233L249 26L233 44H27L11 26Z',
      {fill: p.linear([darker(color, 0.3), darker(color, 0.55)])});
  return p;
}

function statusDot(color) {
  const p = new Picture(26, 26);
  p.circle(13, 13, 12.5, {fill: darker(color, 0.65)});
  p.circle(
      13, 13, 10,
      {fill: p.radial([lighter(color, 0.75), color, darker(color, 0.3)], [0.4, 0.32, 0.75])});
  return p;
}

// The frame of a boss's picture, in the colour of its element.
function bossFrame(color) {
  const p = new Picture(320, 400, {border: [80, 80, 80, 130]});
  shadow(p, 10, 10, 300, 380, 36, 8);
  const [x, y, w, h, r] = goldFrame(p, 8, 6, 304, 386, 36, 10);
  p.rect(
      x, y, w, h, r,
      {fill: p.radial([lighter(color, 0.45), color, darker(color, 0.62)], [0.5, 0.4, 0.75])});
  const floor = y + h - 112;  // under the feet of each god
  p.path(
      `M${x} ${floor}H${x + w}V${y + h - r}q0 ${r} ${- r} ${r}H${x + r}q${- r} 0 ${- r} ${- r}Z`, {
        fill: p.linear([lighter(color, 0.25), darker(color, 0.5)]),
        stroke: darker(color, 0.6),
        'stroke-width': 3
      });
  sunken(p, x, y, w, h, r, '#1c0a1c', 0.5, 12);
  p.group('translate(3 1)', () => corners(p, 314, 396, color));
  return p;
}

const pack = '_QVEX/_Pack';
const atlas = `${pack}/SpriteAtlasPack/atlas_`;
const chatColors = ['#c8a878', '#7ab84a', '#4fa8e8', '#f0703a', '#f07aa8', '#f0b030'];

export function* frames() {
  for (const rank of ranks.keys()) {
    yield [`${pack}/BgrRankEquip/${rank + 1}`, ground(rank + 1)];
    yield [`${pack}/BgrRankEquip/cell_summon_${rank + 1}`, ground(rank + 1, 132, 160)];
    yield [`_QVEX/Monster/Image/cell_pet_${rank + 1}`, ground(rank + 1, 190, 236)];
    yield [`_QVEX/Monster/Image/rank_pet_${rank + 1}`, rankShield(rank + 1)];
    yield [`${atlas}ItemInfo/faction_frame_${rank + 1}`, titlePlate(rank + 1)];
  }
  yield [`${pack}/BgrRankEquip/999`, ground(1)];  // without a rank
  const metals = ['#a8703c', '#d8904a', '#c8d0da', gold[1], '#f07aa8', '#f0603a'];
  for (const [i, color] of metals.entries())
    yield [`${pack}/Avatar/Frame/${i + 1}`, avatarFrame(color, i > 2)];
  for (const [i, color] of chatColors.entries()) {
    yield [`${pack}/ItemChat/chat_box_${i + 1}`, chatBox(color)];
    yield [`${pack}/ItemChat/chat_icon_${i + 1}`, chatIcon(color)];
  }
  for (const [i, color] of elements.entries())
    yield [`${atlas}Boss/frame_${i + 1}`, bossFrame(color)];
  const dots = {green: '#4ad02a', yellow: '#ffc81e', red: '#f0402a', grey: '#9aa0a8'};
  for (const [name, color] of Object.entries(dots)) {
    yield [`${atlas}ImgCommon/icon_dot_${name}`, statusDot(color)];
    yield [`_QVEX/_Common/Images/Icon/icon_dot_${name}`, statusDot(color)];
  }
}
