// Writes pictures as plain SVG: shapes, gradients and transforms, which every renderer knows.

const hex = (n) => Math.round(Math.min(255, Math.max(0, n))).toString(16).padStart(2, '0');
const channels = (color) => [1, 3, 5].map((i) => parseInt(color.slice(i, i + 2), 16));

// Colours are "#rrggbb"; t 0 answers a, 1 answers b.
export function mix(a, b, t) {
  const [x, y] = [channels(a), channels(b)];
  return '#' + x.map((v, i) => hex(v + (y[i] - v) * t)).join('');
}
export const lighter = (color, t) => mix(color, '#fffbe8', t);
export const darker = (color, t) => mix(color, '#2a1420', t);

export const round = (n) => Math.round(n * 100) / 100;

const attributes = (values) =>
    Object.entries(values)
        .filter(([, value]) => value !== undefined)
        .map(([name, value]) => ` ${name}="${typeof value === 'number' ? round(value) : value}"`)
        .join('');

// Places in a gradient are per cents: some renderers take plain fractions for units.
const percent = (places) =>
    Object.fromEntries(Object.entries(places).map(([name, v]) => [name, `${round(v * 100)}%`]));

export class Picture {
  #shared = new Map();
  #body = [];  // a list within it is a part that can move
  motions = [];

  // `border`: left, top, right and bottom edges that keep their size when the picture is stretched.
  constructor(width, height, {border, viewBox} = {}) {
    this.width = width;
    this.height = height;
    this.border = border;
    this.viewBox = viewBox ?? [0, 0, width, height];
  }

  #gradient(kind, place, stops) {
    const list = Array.isArray(stops) ?
        stops.map((stop, i) => [i / (stops.length - 1), stop]) :
        Object.entries(stops).map(([at, stop]) => [Number(at), stop]).sort(([a], [b]) => a - b);
    const text =
        list.map(([at, stop]) => {
              const [color, opacity] = [stop].flat();
              return `<stop${
                  attributes({offset: at, 'stop-color': color, 'stop-opacity': opacity})}/>`;
            })
            .join('');
    const key = kind + attributes(percent(place)) + text;
    if (!this.#shared.has(key)) this.#shared.set(key, `g${this.#shared.size}`);
    return `url(#${this.#shared.get(key)})`;
  }

  // Paints for `fill` and `stroke`. Stops: colours or [colour, opacity], evenly placed, or by their
  // offset {0: ..., 0.4: ..., 1: ...}. A box is [x1, y1, x2, y2] within the shape, 0..1.
  linear(stops, [x1, y1, x2, y2] = [0, 0, 0, 1]) {
    return this.#gradient('linearGradient', {x1, y1, x2, y2}, stops);
  }
  radial(stops, [cx, cy, r] = [0.5, 0.5, 0.5]) {
    return this.#gradient('radialGradient', {cx, cy, r}, stops);
  }

  shape(tag, values) {
    this.#body.push(`<${tag}${attributes(values)}/>`);
    return this;
  }
  path(d, values = {}) {
    return this.shape('path', {d, ...values});
  }
  rect(x, y, width, height, rx, values = {}) {
    return this.shape('rect', {x, y, width, height, rx, ...values});
  }
  circle(cx, cy, r, values = {}) {
    return this.shape('circle', {cx, cy, r, ...values});
  }
  ellipse(cx, cy, rx, ry, values = {}) {
    return this.shape('ellipse', {cx, cy, rx, ry, ...values});
  }
  // What `draw` adds is moved together.
  group(transform, draw) {
    this.#body.push(`<g transform="${transform}">`);
    draw(this);
    this.#body.push('</g>');
    return this;
  }

  // What `draw` adds moves where the picture stands in the world; see life.mjs. With a box (left,
  // top, width, height) it is to be had as a picture of its own.
  alive(motion, draw = () => {}) {
    const body = this.#body;
    this.#body = [];
    draw(this);
    const own = this.#body.flat();
    this.#body = [...body, own];
    const [x, y, width, height] = motion.box ?? [];
    const part = motion.box && this.#with(own, width, height, [x, y, width, height]);
    this.motions.push({...motion, part});
    return this;
  }
  atRest() {
    return this.#with(this.#body.filter((part) => !Array.isArray(part)), this.width, this.height);
  }
  #with(body, width, height, viewBox) {
    const p = new Picture(width, height, {viewBox});
    p.#shared = this.#shared;
    p.#body = body;
    return p;
  }

  // What `draw` adds shows only within the shape.
  within(d, draw) {
    const clip = `clipPath<path${attributes({d})}/>`;
    if (!this.#shared.has(clip)) this.#shared.set(clip, `g${this.#shared.size}`);
    this.#body.push(`<g clip-path="url(#${this.#shared.get(clip)})">`);
    draw(this);
    this.#body.push('</g>');
    return this;
  }

  // Another picture within this one.
  add(picture, transform) {
    const ids = new Map([...picture.#shared].map(([key, id]) => {
      if (!this.#shared.has(key)) this.#shared.set(key, `g${this.#shared.size}`);
      return [id, this.#shared.get(key)];
    }));
    const own = picture.#body.flat().map(
        (text) => text.replace(/url\(#(g\d+)\)/g, (_, id) => `url(#${ids.get(id)})`));
    return this.group(transform, () => this.#body.push(...own));
  }

  // Its solid shapes in one colour, wider by `more` on every side.
  silhouette(color, more) {
    const p = new Picture(this.width, this.height);
    let hidden = 0;  // groups within one that is cut off
    for (const text of this.#body.flat()) {
      if (hidden || text.startsWith('<g clip')) {
        hidden += text === '</g>' ? -1 : text.startsWith('<g') ? 1 : 0;
      } else if (text.startsWith('<g') || text === '</g>') {
        p.#body.push(text);
      } else if (!/ fill="(url|none)/.test(text)) {
        const width = Number(text.match(/stroke-width="([^"]+)/)?.[1] ?? 0) + 2 * more;
        const look =
            {fill: color, stroke: color, 'stroke-width': width, 'stroke-linejoin': 'round'};
        p.#body.push(text.replace(/ (fill|stroke)[\w-]*="[^"]*"/g, '')
                         .replace('/>', `${attributes(look)}/>`));
      }
    }
    return p;
  }

  toString() {
    const body = this.#body.flat().join('\n');
    const used = new Set(body.match(/(?<=url\(#)g\d+/g));
    const shared = [...this.#shared].filter(([, id]) => used.has(id)).map(([key, id]) => {
      const kind = key.match(/^\w+/)[0];
      const split = key.indexOf('<');
      return `<${kind} id="${id}"${key.slice(kind.length, split)}>${key.slice(split)}</${kind}>`;
    });
    const size = attributes({
      width: this.width,
      height: this.height,
      viewBox: this.viewBox.map(round).join(' '),
      'data-border': this.border?.join(' '),
    });
    return (
        `<svg xmlns="http://www.w3.org/2000/svg"${size}>` +
        (shared.length ? `<defs>${shared.join('')}</defs>` : '') + body +
        '</svg>\n');
  }
}

export function scaled(drawing, factor) {
  const p = new Picture(drawing.width * factor, drawing.height * factor);
  return p.add(drawing, `scale(${factor})`);
}
