// The pieces by which animals move, in the manner of people's: one sheet of 256 x 288 for each.
import {line} from './nature.mjs';
import {ink} from './palette.mjs';
import {solid} from './portraits.mjs';
import {darker, lighter, Picture} from './svg.mjs';

// Where each piece lies on its sheet, from the upper left: x, y, width, height.
export const pieces = {
  head: [0, 0, 128, 128],
  body: [128, 0, 80, 76],
  paw: [212, 0, 32, 52],
  foot: [212, 56, 44, 34],
  tail: [128, 80, 80, 80],
  wing: [0, 132, 60, 60],
  back: [0, 192, 144, 96],
  eyes: [64, 136, 64, 32],
};

// A head stands in a box of 100 x 100 like a person's, its eyes at the same height.
const ears = {
  floppy(p, {color, ear}) {
    for (const side of [1, -1]) {
      p.group(
          side > 0 ? '' : 'translate(100 0) scale(-1 1)',
          () => solid(
              p, 'M30 24C14 18 2 32 4 54C5 68 16 72 22 62C27 52 26 40 34 32Z', ear ?? color, 2.2));
    }
  },
  pointed(p, {color, inner}) {
    for (const side of [1, -1]) {
      p.group(side > 0 ? '' : 'translate(100 0) scale(-1 1)', () => {
        solid(p, 'M18 44C10 26 10 10 14 2C26 6 38 16 44 28Z', color, 2.2);
        p.path('M21 34C17 24 16 16 17 11C24 14 31 20 35 26Z', {fill: inner});
      });
    }
  },
  long(p, {color, inner}) {
    for (const side of [1, -1]) {
      p.group(side > 0 ? '' : 'translate(100 0) scale(-1 1)', () => {
        solid(p, 'M28 34C16 14 18 -12 28 -14C40 -14 46 10 45 30Z', color, 2.2);
        p.path('M32 26C26 12 26 -4 30 -6C36 -5 39 10 39 24Z', {fill: inner});
      });
    }
  },
  round(p, {color, ear, inner}) {
    for (const x of [21, 79]) {
      p.circle(x, 27, 15.6, {fill: darker(ear ?? color, 0.62)});
      p.circle(x, 27, 13, {fill: ear ?? color});
      p.circle(x, 28, 7.5, {fill: inner});
    }
  },
  none() {},
};

const marks = {
  patches(p, mark) {
    for (const [x, turn] of [[35, 24], [65, -24]])
      p.group(`rotate(${turn} ${x} 56)`, () => p.ellipse(x, 57, 11, 14, {fill: mark}));
  },
  mask(p, mark) {
    p.path(
        'M17 54C26 44 40 46 50 52C60 46 74 44 83 54C80 68 64 70 50 62C36 70 20 68 17 54Z',
        {fill: mark});
  },
  face(p, mark) {
    p.path(
        'M50 46C58 34 80 38 80 58C80 74 66 80 50 80C34 80 20 74 20 58C20 38 42 34 50 46Z',
        {fill: mark});
  },
  stripes(p, mark) {
    for (const d
             of ['M46 22L50 36L54 22Z', 'M33 25L39 37L43 23Z', 'M67 25L61 37L57 23Z',
                 'M13 56L27 60L14 63Z', 'M87 56L73 60L86 63Z', 'M17 68L29 69L20 75Z',
                 'M83 68L71 69L80 75Z'])
      p.path(d, {fill: mark});
  },
  horn(p, mark) {
    solid(p, 'M44 26L50 -12L56 26Z', mark, 2);
    for (const y of [2, 11, 19])
      p.path(
          `M${47 - y / 20} ${y}L${53 + y / 20} ${y - 4}`,
          {...line, stroke: darker(mark, 0.4), 'stroke-width': 2});
  },
  crest(p, mark) {
    for (const [x, y] of [[50, 12], [36, 17], [64, 17]])
      solid(p, `M${x - 7} ${y + 12}L${x} ${y - 12}L${x + 7} ${y + 12}Z`, mark, 1.8);
  },
  none() {},
};

function eye(p, x, color) {
  p.ellipse(x, 57, 7.4, 8.8, {fill: darker(color, 0.75)});
  p.ellipse(x, 59, 5.4, 6.2, {fill: p.linear([darker(color, 0.55), lighter(color, 0.15)])});
  p.ellipse(x, 57.5, 3, 4, {fill: '#1c0f1c'});
  p.circle(x - 2.6, 53.4, 2.8, {fill: '#ffffff'});
  p.circle(x + 2.6, 61.6, 1.4, {fill: '#ffffff', 'fill-opacity': 0.85});
}

export function openEyes(p, {eyes}) {
  for (const x of [34, 66]) eye(p, x, eyes);
}

// With closed eyes.
export function face(p, traits) {
  const {color, belly, beak} = traits, [mark, markColor] = traits.mark ?? ['none'];
  ears[traits.ears ?? 'none'](p, traits);
  if (mark === 'crest') marks.crest(p, markColor);
  solid(
      p, 'M50 18C78 18 90 38 90 56C90 76 72 86 50 86C28 86 10 76 10 56C10 38 22 18 50 18Z', color,
      2.6);
  if (mark !== 'crest') marks[mark](p, markColor);
  if (beak) {
    for (const x of [35, 65]) p.circle(x, 56, 17, {fill: belly});
  } else {
    p.ellipse(50, 72, 20, 12.5, {fill: belly});
  }
  const lid = /patches|mask/.test(mark) ? lighter(markColor, 0.5) : darker(color, 0.7);
  for (const x of [34, 66])
    p.path(
        `M${x - 5.4} 57Q${x} 62 ${x + 5.4} 57`,
        {...line, fill: 'none', stroke: lid, 'stroke-width': 2.8});
  for (const x of [20, 80]) p.ellipse(x, 70, 6, 3.6, {fill: '#ff8a8a', 'fill-opacity': 0.5});
  if (beak) {
    solid(p, 'M42 62Q50 56 58 62L50 76Z', beak, 1.6);
  } else {
    p.path('M44 64.5Q50 61.5 56 64.5Q54.5 70 50 70.5Q45.5 70 44 64.5Z', {fill: '#3a1c20'});
    p.path(
        'M50 70V73.5M42 73.5Q46 78.5 50 73.5Q54 78.5 58 73.5',
        {...line, fill: 'none', stroke: '#6a2a2a', 'stroke-width': 2.2});
  }
}

// Behind the animal, around (72, 48).
export const backs = {
  shell(p, color) {
    solid(
        p, 'M72 6C108 6 128 32 128 56C128 78 104 90 72 90C40 90 16 78 16 56C16 32 36 6 72 6Z',
        color, 4);
    p.path(
        'M72 8L52 34L20 40M72 8L92 34L124 40M52 34L44 88M92 34L100 88',
        {...line, fill: 'none', stroke: darker(color, 0.4), 'stroke-width': 4});
  },
  wings(p, color) {
    for (const side of [1, -1]) {
      p.group(side > 0 ? '' : 'translate(144 0) scale(-1 1)', () => {
        solid(
            p, 'M64 62C56 30 34 12 6 8C12 22 12 32 8 44L24 44L22 60L38 56L40 72L52 64Z', color,
            3.4);
        p.path(
            'M60 58C50 38 34 22 12 12M56 58C46 50 36 46 26 45',
            {...line, fill: 'none', stroke: darker(color, 0.4), 'stroke-width': 3});
      });
    }
  },
  none() {},
};

const tails = {
  curl(p, {color}) {
    p.path(
        'M14 66C40 70 62 58 62 36C62 18 42 16 40 30',
        {...line, fill: 'none', stroke: darker(color, 0.62), 'stroke-width': 19});
    p.path(
        'M14 66C40 70 62 58 62 36C62 18 42 16 40 30',
        {...line, fill: 'none', stroke: color, 'stroke-width': 13});
  },
  bushy(p, {color, belly}) {
    solid(
        p, 'M10 68C24 74 58 72 68 48C76 28 64 8 52 6C54 20 44 30 34 38C24 46 12 54 10 68Z', color,
        3);
    p.path('M52 6C64 8 74 24 70 40C62 36 52 30 50 22C53 16 53 11 52 6Z', {fill: belly});
  },
  puff(p, {belly}) {
    p.circle(26, 60, 16, {fill: darker(belly, 0.5)});
    p.circle(26, 60, 13, {fill: p.radial([lighter(belly, 0.6), belly])});
  },
  spiked(p, {color, ear}) {
    solid(p, 'M8 72C30 76 54 66 62 42L52 44L64 18L76 42L69 42C66 66 40 80 8 76Z', color, 2.6);
    p.path('M64 18L76 42H54Z', {fill: ear ?? color});
  },
  none() {},
};

function pieceDrawings(traits) {
  const {color, belly, foot = color, back = ['none']} = traits;
  return {
    head: (p) => p.group('translate(6 20) scale(1.16)', () => face(p, traits)),
    eyes: (p) => p.group('translate(-26 -50) scale(1.16)', () => openEyes(p, traits)),
    body(p) {
      solid(
          p, 'M40 6C58 6 68 26 69 46C70 64 56 71 40 71C24 71 10 64 11 46C12 26 22 6 40 6Z', color,
          3);
      p.path(
          'M40 22C52 22 58 36 58 48C58 60 50 66 40 66C30 66 22 60 22 48C22 36 28 22 40 22Z',
          {fill: p.linear([lighter(belly, 0.35), belly])});
    },
    paw(p) {
      solid(p, 'M16 5C25 5 28 20 28 34C28 44 23 48 16 48C9 48 4 44 4 34C4 20 7 5 16 5Z', color, 3);
    },
    foot(p) {
      solid(p, 'M22 5C34 5 41 14 41 22C41 28 36 30 22 30C8 30 3 28 3 22C3 14 10 5 22 5Z', foot, 3);
      p.path(
          'M15 22V27M22 23V28M29 22V27', {...line, stroke: darker(foot, 0.5), 'stroke-width': 2.2});
    },
    tail: (p) => tails[traits.tail ?? 'none'](p, traits),
    back: (p) => backs[back[0]](p, back[1]),
    wing(p) {
      solid(
          p, 'M52 6C56 24 50 46 30 56L28 47L18 52L19 42L8 42C16 24 32 8 52 6Z', darker(color, 0.12),
          3);
      p.path(
          'M44 18C40 30 32 38 24 42M48 26C45 36 38 44 32 47',
          {...line, fill: 'none', stroke: ink, 'stroke-opacity': 0.4, 'stroke-width': 2.4});
    },
  };
}

// `traits`: the colours color, belly, eyes, inner (of the ears), and where they differ ear, foot
// and beak; the kinds of ears and tail; mark and back: [kind, colour].
export function animal(traits) {
  const p = new Picture(256, 288);
  const drawings = pieceDrawings(traits);
  for (const [name, [x, y]] of Object.entries(pieces))
    p.group(`translate(${x} ${y})`, () => drawings[name](p));
  return p;
}

// One that lies asleep: the body, and the head to lay before it.
export const asleep = {
  body(traits) {
    const {color, belly, foot, inner} = traits;
    const p = new Picture(200, 130);
    p.ellipse(104, 118, 94, 11, {fill: '#2a1420', 'fill-opacity': 0.16});
    solid(p, 'M30 116C20 62 70 30 120 32C170 34 196 76 186 116Z', color, 3.4);
    p.path(
        'M104 116C100 84 134 66 158 84C178 98 176 112 172 116Z',
        {fill: p.linear([lighter(belly, 0.6), darker(color, 0.12)])});
    solid(p, 'M124 119C120 96 138 84 156 86C178 88 190 104 188 119Z', foot, 3.4);
    solid(p, 'M132 119C130 106 140 102 148 104C158 106 160 114 158 119Z', inner, 2.4);
    solid(p, 'M8 119C4 104 20 98 44 100H82C100 102 102 119 92 119Z', foot, 3.4);
    return p;
  },
  head(traits) {
    const p = new Picture(116, 96);
    p.group('rotate(-7 58 48) translate(3 -4) scale(1.1)', () => face(p, traits));
    return p;
  },
  breath() {
    const p = new Picture(32, 36);
    for (const [stroke, width] of [['#3f5fa8', 11], ['#cfe4ff', 5]])
      p.path('M7 7H25L7 29H25', {...line, fill: 'none', stroke, 'stroke-width': width});
    return p;
  },
};
