// Things drawn by hand, which recipes name as they do icons: "coin #ffc93a crown", "card #3f7be0
// broom". Each lies within 100 x 100, and its silhouette tells what it is on a phone, too.
import {openChest} from './effects.mjs';
import {wheel} from './events.mjs';
import {fit} from './heads.mjs';
import {closedBall} from './hunt.mjs';
import {circlePath, inked, line, starPath} from './nature.mjs';
import {outline} from './outline.mjs';
import {paint} from './painted.mjs';
import {gold} from './palette.mjs';
import {head} from './portraits.mjs';
import {darker, lighter, mix} from './svg.mjs';

const inkOf = (color) => darker(mix(color, '#5a1e3a', 0.25), 0.72);

// A solid piece, lit from the upper left.
function piece(p, d, color, width = 6) {
  const light =
      {0: lighter(color, 0.65), 0.35: lighter(color, 0.2), 0.6: color, 1: darker(color, 0.3)};
  inked(p, d, p.linear(light, [0.25, 0, 0.75, 1]), inkOf(color), width);
}
const shine = (p, d, width = 4, opacity = 0.85) => p.path(
    d,
    {...line, fill: 'none', stroke: '#ffffff', 'stroke-width': width, 'stroke-opacity': opacity});

// An icon of the package as a flat sign on something, struck into it.
function struck(p, icon, color, x, y, size) {
  const {d} = outline(icon);
  const place = (dy) => `translate(${x - size / 2} ${y - size / 2 + dy}) scale(${size / 512})`;
  p.path(d, {fill: lighter(color, 0.7), transform: place(1.6)});
  p.path(d, {fill: darker(color, 0.55), transform: place(0)});
}

const sparkle = 'M0 -12Q2 -2 12 0Q2 2 0 12Q-2 2 -12 0Q-2 -2 0 -12Z';

function coinBody(p, color) {
  piece(p, circlePath(50, 54, 43), darker(color, 0.3));
  piece(p, circlePath(50, 47, 43), color, 4);
  p.circle(50, 47, 34, {fill: p.linear([darker(color, 0.08), lighter(color, 0.4)])});
  p.circle(50, 47, 34, {fill: 'none', stroke: darker(color, 0.35), 'stroke-width': 2.4});
}

const things = {
  energy(p, color) {
    const d = 'M60 2L15 55H42L30 98L87 39H56L73 2Z';
    piece(p, d, color, 7);
    p.path('M60 4L18 54H28L66 4Z', {fill: '#ffffff', 'fill-opacity': 0.7});
  },
  // What one has learned takes one up.
  experience(p, color) {
    p.group('translate(50 53)', () => {
      piece(p, starPath(47, 0.62), color, 11);
      p.path(
          starPath(47, 0.62),
          {...line, fill: 'none', stroke: lighter(color, 0.35), 'stroke-width': 3});
    });
    piece(p, 'M50 25L71 49H59V73H41V49H29Z', '#ffffff', 5);
  },
  coin(p, color, sign) {
    coinBody(p, color);
    struck(p, sign, color, 50, 47, 54);
    shine(p, 'M16 36Q22 20 38 13');
  },
  'wheel-coin'(p, color) {
    coinBody(p, color);
    wheel(p, 50, 47, 34, {turn: 0.5, light: 0.3});
    p.circle(50, 47, 8, {fill: gold[1], stroke: inkOf(color), 'stroke-width': 3});
    shine(p, 'M12 36Q19 17 36 9', 3.4);
  },
  card(p, color, ...sign) {
    p.group('rotate(-7 50 50)', () => {
      piece(p, 'M24 3H76Q85 3 85 12V88Q85 97 76 97H24Q15 97 15 88V12Q15 3 24 3Z', gold[1]);
      p.path('M27 11H73Q77 11 77 15V85Q77 89 73 89H27Q23 89 23 85V15Q23 11 27 11Z', {
        fill: p.radial([lighter(color, 0.6), color, darker(color, 0.35)]),
        stroke: darker(color, 0.5),
        'stroke-width': 2
      });
    });
    paint(p, sign.join(' '), {x: 50, y: 50, size: 72, rim: true});
  },
  // Paper with a spell in red ink, which calls something.
  'spell-paper'(p, color) {
    p.group('rotate(9 50 50)', () => {
      piece(p, 'M26 12H74V92L66 86L58 93L50 87L42 93L34 86L26 92Z', '#ffe9a8');
      piece(p, 'M20 4H80V20H20Z', color);
      const ink = {...line, fill: 'none', stroke: '#c8281e', 'stroke-width': 4.6};
      p.path('M50 47C55 41 61 49 55 55C46 63 35 53 40 42C47 28 70 33 67 52', ink);
      p.path('M36 70Q43 64 50 70T64 70M40 80Q45 75 50 80T60 80', ink);
      shine(p, 'M25 9H54', 3);
    });
    for (const place of ['translate(14 40)', 'translate(88 72)'])
      p.path(
          sparkle,
          {...line, fill: '#ffffff', stroke: inkOf(color), 'stroke-width': 2.4, transform: place});
  },
  'lucky-clover'(p, color) {
    piece(p, 'M47 52Q54 78 70 95L77 90Q60 74 54 52Z', darker(color, 0.15));
    const leaf = 'M50 50C28 44 20 22 32 12C40 6 48 10 50 17C52 10 60 6 68 12C80 22 72 44 50 50Z';
    for (const turn of [45, 135, 225, 315])
      p.group(`translate(0 -3) rotate(${turn} 50 50)`, () => {
        piece(p, leaf, color, 5);
        p.path(
            'M50 46V26', {...line, fill: 'none', stroke: lighter(color, 0.6), 'stroke-width': 3});
      });
  },
  // A closed ball of the hunt.
  ball(p, color, weave) {
    p.circle(50, 50, 48, {fill: inkOf(color)});
    p.group('translate(-2.8 -2.8) scale(0.66)', () => closedBall(p, color, weave));
  },
  // Lets one in; the sign tells where.
  pass(p, color, ...sign) {
    p.group('rotate(-24 50 50)', () => {
      piece(
          p,
          'M8 25H92Q97 25 97 30V41Q87 42 87 50Q87 58 97 59V70Q97 75 92 75H8Q3 75 3 70V59Q13 58 13 50Q13 42 3 41V30Q3 25 8 25Z',
          color);
      p.path('M22 32V68M78 32V68', {
        ...line,
        fill: 'none',
        stroke: lighter(color, 0.75),
        'stroke-width': 3,
        'stroke-dasharray': '3 6'
      });
    });
    paint(p, sign.join(' '), {x: 50, y: 50, size: 54});
  },
  // Tells how fast something is.
  dial(p, color) {
    piece(p, circlePath(50, 50, 45), color);
    p.circle(50, 50, 34, {fill: '#fffdf2', stroke: inkOf(color), 'stroke-width': 4});
    const arc = (stroke, d) => p.path(d, {fill: 'none', stroke, 'stroke-width': 9});
    arc('#5ac83a', 'M28 62A25 25 0 0 1 38 28');
    arc('#ffb52a', 'M40 27A25 25 0 0 1 60 27');
    arc('#f0503a', 'M62 28A25 25 0 0 1 72 62');
    piece(p, 'M44 56L72 32L56 64Z', '#e0402a', 5);
  },
  // Somebody's head, by the traits of a portrait.
  helper: (p, ...traits) => head(p, traits.join(' ')),
  flask(p, color, ...sign) {
    piece(
        p, 'M39 20H61V38C80 44 90 56 90 68C90 86 76 96 50 96C24 96 10 86 10 68C10 56 20 44 39 38Z',
        '#dcecf4');
    p.path(
        'M17 60Q50 50 83 60Q86 64 84 72C82 84 70 90 50 90C30 90 18 84 16 72Q14 64 17 60Z',
        {fill: p.linear([lighter(color, 0.35), color, darker(color, 0.3)])});
    piece(p, 'M36 5H64V21H36Z', '#c08a50');
    paint(p, sign.join(' '), {x: 50, y: 70, size: 44});
    shine(p, 'M21 62Q24 52 34 47', 4.4);
  },
  hoard: (p) => p.group('translate(1 0) scale(0.53)', openChest),
  // On its leaf.
  'roast-hen'(p, color) {
    piece(
        p, 'M3 72C14 52 34 58 50 62C68 56 88 54 97 70C86 92 66 94 50 88C32 95 14 92 3 72Z',
        '#5ab03a');
    piece(
        p,
        'M10 57C10 34 30 20 50 24C60 18 74 22 78 34C90 40 94 54 86 64C76 76 60 78 46 78C26 78 10 74 10 57Z',
        color);
    piece(p, 'M68 26L82 10C80 3 88 1 90 7C97 8 96 16 90 16L76 32Z', '#fff4dc', 5);
    piece(
        p, 'M40 56C38 42 50 30 64 28C76 26 82 36 76 46C70 58 60 68 50 68C44 68 41 63 40 56Z',
        lighter(color, 0.1), 5);
    shine(p, 'M18 50Q20 38 32 33M54 39Q60 34 66 34');
  },
  'rice-ball'(p) {
    piece(
        p,
        'M50 6C62 6 68 14 76 30C86 48 95 64 95 76C95 90 86 94 74 94H26C14 94 5 90 5 76C5 64 14 48 24 30C32 14 38 6 50 6Z',
        '#fffaf0');
    piece(p, 'M31 58H69V95H31Z', '#35543c', 3);
    const grains =
        'M38 22l5 -3M56 18l5 3M26 46l4 -4M44 38l5 2M62 42l5 -3M18 70l4 4M78 62l4 4M80 80l5 -3M18 84l5 2';
    p.path(grains, {...line, fill: 'none', stroke: '#c8b898', 'stroke-width': 3});
  },
};

// Whether there is one of that name.
export function paintThing(p, name, colors, place) {
  if (!Object.hasOwn(things, name)) return false;
  fit(p, (drawing) => things[name](drawing, ...colors), [0, 0, 100, 100], place);
  return true;
}
