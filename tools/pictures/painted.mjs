// Paints icons of the package as solid, lit things: shadow, rim, ink line, body, edges of light.
import {paintHead} from './heads.mjs';
import {outline} from './outline.mjs';
import {rim as rimColor} from './palette.mjs';
import {darker, lighter, mix} from './svg.mjs';
import {paintThing} from './things.mjs';

const line = {
  'stroke-linejoin': 'round'
};

function body(p, d, color) {
  p.path(d, {fill: darker(color, 0.45), transform: 'translate(0 9)'});
  p.path(d, {fill: lighter(color, 0.75), transform: 'translate(0 -3)'});
  const light =
      {0: lighter(color, 0.5), 0.35: lighter(color, 0.12), 0.6: color, 1: darker(color, 0.3)};
  p.path(d, {fill: p.linear(light, [0.3, 0, 0.7, 1]), transform: 'translate(0 4)'});
}

// `recipe`: the icon's name, the colour of its body, the colour that shows through its holes (a
// darker body when absent; "none" leaves them open), and colours for single pieces by a point in
// them: "corn #ffd040 120,300#7ac040". Drawn into a square of the given centre and size. A light
// `rim` parts it from whatever lies behind.
export function paint(p, recipe, {x, y, size, turn = 0, rim = false}) {
  const [icon, color, ...rest] = recipe.split(' ');
  if (paintHead(p, icon, {x, y, size, rim})) return;
  if (paintThing(p, icon, [color, ...rest], {x, y, size, rim})) return;
  const inside = rest[0]?.includes(',') ? undefined : rest.shift();
  const {d, edge, piece} = outline(icon);
  const open = inside === 'none';
  const ink = darker(mix(color, '#5a1e3a', 0.25), 0.72);
  const scale = size / 512;
  const place = `translate(${x} ${y})` + (turn ? ` rotate(${turn})` : '') +
      ` scale(${scale}) translate(-256 -256)`;
  p.group(place, () => {
    const solid = open ? d : edge;
    const around = rim ? {stroke: rimColor, 'stroke-width': 58} : {
      stroke: '#1c0a14',
      'stroke-width': 34,
      'stroke-opacity': 0.3,
      transform: 'translate(0 20)'
    };
    p.path(solid, {...line, fill: 'none', ...around});
    p.path(solid, {...line, fill: open ? ink : 'none', stroke: ink, 'stroke-width': 30});
    if (!open) {
      const back = inside ?? darker(color, 0.35);
      p.path(edge, {fill: p.linear([lighter(back, 0.15), back, darker(back, 0.25)])});
    }
    const pieces = rest.map((text) => {
      const [, px, py, own] = text.match(/^(\d+),(\d+)(#\w{6})$/);
      return {...piece(Number(px), Number(py)), color: own};
    });
    for (const one of pieces.filter((one) => one.hole))
      p.path(one.edge, {fill: p.linear([lighter(one.color, 0.25), one.color])});
    body(p, d, color);
    for (const one of pieces.filter((one) => !one.hole)) body(p, one.d, one.color);
    const light =
        {0: ['#ffffff', 0.6], 0.45: ['#ffffff', 0], 0.5: ['#1c0a14', 0], 1: ['#1c0a14', 0.38]};
    p.path(solid, {fill: p.linear(light, [0.1, 0, 0.9, 1])});
  });
}
