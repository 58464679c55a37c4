// Bodies with weight: an ink line, strong light from the upper left, and a shade that follows the
// form.
import {line} from './nature.mjs';
import {darker, lighter, round} from './svg.mjs';

const everything = 'M-900 -900H900V900H-900Z';

// `shade` and `light`: how far the dark and the bright edge reach in.
export function form(p, d, color, {edge = 8, shade = 9, light = 4} = {}) {
  const ink = darker(color, 0.82);
  p.path(d, {...line, fill: ink, stroke: ink, 'stroke-width': edge});
  p.path(d, {fill: p.linear([lighter(color, 0.18), color, darker(color, 0.25)], [0, 0, 0.7, 1])});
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
