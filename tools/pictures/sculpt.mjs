// Bodies with weight: an ink line, strong light from the upper left, and a shade that follows the
// form.
import {inked, line} from './nature.mjs';
import {darker, lighter, round} from './svg.mjs';

const everything = 'M-900 -900H900V900H-900Z';

// `shade` and `light`: how far the dark and the bright edge reach in.
export function form(p, d, color, {edge = 8, shade = 9, light = 4} = {}) {
  const lit = p.linear([lighter(color, 0.18), color, darker(color, 0.25)], [0, 0, 0.7, 1]);
  inked(p, d, lit, darker(color, 0.82), edge);
  p.within(d, () => {
    const rest = (x, y) => ({'fill-rule': 'evenodd', transform: `translate(${x} ${y})`});
    p.path(
        everything + d,
        {fill: darker(color, 0.85), 'fill-opacity': 0.45, ...rest(-shade * 0.75, -shade)});
    p.path(
        everything + d,
        {fill: lighter(color, 0.75), 'fill-opacity': 0.75, ...rest(light * 0.75, light)});
  });
}

// The same for what is small, in half the shapes.
export function lump(p, d, color, edge = 6) {
  const light =
      {0: lighter(color, 0.55), 0.3: lighter(color, 0.08), 0.6: color, 1: darker(color, 0.4)};
  inked(p, d, p.linear(light, [0.2, 0, 0.8, 1]), darker(color, 0.82), edge);
}

// A path of M, L, H, C, Q and Z as seen in a mirror at x = 0; the light stays where it is.
export const mirrored = (d) => d.replace(/([MLHCQ])([^A-Z]*)/g, (_, letter, text) => {
  const numbers = text.match(/-?[\d.]+/g);
  return letter + numbers.map((n, i) => i % 2 && letter !== 'H' ? n : round(-n)).join(' ');
});
export const both = (d) => [d, mirrored(d)];

export const sided = (side, d) => side > 0 ? d : mirrored(d);

export const stroke = (p, d, color, width) =>
    p.path(d, {...line, fill: 'none', stroke: color, 'stroke-width': width});

// A limb along a line of places, each with half its width there.
export function tube(spine) {
  const side = (way) => spine.map(([x, y, half], i) => {
    const [[ax, ay], [bx, by]] =
        [spine[Math.max(i - 1, 0)], spine[Math.min(i + 1, spine.length - 1)]];
    const length = Math.hypot(bx - ax, by - ay);
    return [x - way * half * (by - ay) / length, y + way * half * (bx - ax) / length];
  });
  const edge = [...side(1), ...side(-1).reverse()];
  return edge.reduce(
             (d, [x, y], i) => {
               const [nx, ny] = edge[(i + 1) % edge.length];
               return `${d}Q${round(x)} ${round(y)} ${round((x + nx) / 2)} ${round((y + ny) / 2)}`;
             },
             `M${round((edge.at(-1)[0] + edge[0][0]) / 2)} ${
                 round((edge.at(-1)[1] + edge[0][1]) / 2)}`) +
      'Z';
}

// Something that shines by itself.
export function glow(p, x, y, rx, ry, color) {
  p.ellipse(
      x, y, rx, ry,
      {fill: p.radial({0: [lighter(color, 0.6), 0.9], 0.35: [color, 0.5], 1: [color, 0]})});
}

// An eye that looks a little to the viewer's right. It is round, or with a `frown` cut by its brow;
// `slit` narrows the pupil.
export function eye(p, x, y, r, {iris = '#e8902a', white = '#fffbe8', frown, slit}) {
  const dark = darker(iris, 0.85), out = x < 0 ? -1 : 1;
  const place = (px, py) => `${round(x + px * out * r)} ${round(y + py * r)}`;
  const d = frown ?
      `M${place(-0.95, 0)}L${place(1, -0.75)}C${place(1.15, 0.4)} ${place(0.7, 0.95)} ${
          place(0, 0.95)}C${place(-0.7, 0.95)} ${place(-1, 0.5)} ${place(-0.95, 0)}Z` :
      undefined;
  const edge = {...line, fill: white, stroke: dark, 'stroke-width': r * 0.26};
  if (d)
    p.path(d, edge);
  else
    p.ellipse(x, y, r * 0.9, r, edge);
  const [ix, iy] = [x + r * 0.1, y + r * (frown ? 0.22 : 0.08)];
  p.ellipse(
      ix, iy, r * 0.62, r * (frown ? 0.6 : 0.74),
      {fill: p.linear([darker(iris, 0.5), iris, lighter(iris, 0.5)])});
  p.ellipse(ix, iy, r * (slit ? 0.16 : 0.34), r * (frown ? 0.5 : 0.48), {fill: '#1c0f1c'});
  p.circle(ix - r * 0.26, iy - r * 0.3, r * 0.24, {fill: '#ffffff'});
  if (frown) stroke(p, `M${place(-1.15, 0)}L${place(1.15, -0.85)}`, frown, r * 0.46);
}
