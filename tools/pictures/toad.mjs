// The lord of the swamp: a toad who wears a water lily as his crown.
import {line} from './nature.mjs';
import {eye, form, lump, sided, stroke} from './sculpt.mjs';
import {darker, lighter} from './svg.mjs';

const skin = '#4f9a72', belly = '#f0e8a8', dark = '#12302a', pad = '#8ac83e';

const hind = (side) => (p) => {
  lump(
      p, sided(side, 'M40 -58C74 -72 104 -52 100 -24C98 -8 84 -2 66 -2C44 -4 30 -36 40 -58Z'), skin,
      7);
  lump(
      p,
      sided(side, 'M62 -12C80 -16 104 -12 114 -2C112 6 104 4 100 2C96 7 88 6 84 3C78 7 66 6 60 2Z'),
      lighter(skin, 0.12));
};
function body(p) {
  form(
      p,
      'M0 -112C44 -112 76 -80 74 -44C72 -12 44 -2 0 -2C-44 -2 -72 -12 -74 -44C-76 -80 -44 -112 0 -112Z',
      skin, {edge: 7, shade: 11, light: 3});
  p.path(
      'M0 -76C30 -76 46 -52 44 -34C42 -14 24 -7 0 -7C-24 -7 -42 -14 -44 -34C-46 -52 -30 -76 0 -76Z',
      {fill: p.linear([lighter(belly, 0.4), belly])});
  stroke(p, 'M-32 -30Q0 -22 32 -30M-26 -18Q0 -11 26 -18', darker(belly, 0.25), 3);
}
const fore = (side) => (p) => {
  lump(p, sided(side, 'M44 -74C62 -78 72 -62 68 -42L62 -8H42C46 -28 36 -50 44 -74Z'), skin);
  lump(
      p, sided(side, 'M38 -10C48 -16 66 -14 74 -4C72 5 66 4 62 2C58 7 52 6 49 3C44 7 34 5 34 0Z'),
      lighter(skin, 0.12));
};
const throat = (p) => form(
    p, 'M0 -92C34 -92 48 -78 44 -66C36 -48 -36 -48 -44 -66C-48 -78 -34 -92 0 -92Z', belly,
    {edge: 6, shade: 6, light: 2});

function head(p) {
  for (const x of [-40, 42])
    p.circle(x, -148, 23, {fill: skin, stroke: darker(skin, 0.82), 'stroke-width': 7});
  form(
      p,
      'M0 -156C50 -156 88 -136 86 -110C84 -86 48 -74 0 -74C-48 -74 -84 -86 -86 -110C-88 -136 -50 -156 0 -156Z',
      skin, {edge: 7, shade: 8, light: 3});
  for (const x of [-40, 42])
    eye(p, x, -148, 18, {iris: '#f0a81a', frown: darker(skin, 0.5), slit: true});
  p.path(
      'M-76 -112C-40 -98 40 -98 76 -112C68 -90 38 -82 0 -82C-38 -82 -68 -90 -76 -112Z',
      {...line, fill: '#7a1f3a', stroke: dark, 'stroke-width': 4});
  p.path(
      'M-52 -104L-44 -90L-37 -101ZM37 -101L44 -90L52 -104Z',
      {...line, fill: '#fff6dc', stroke: dark, 'stroke-width': 2});
  for (const x of [-8, 10]) p.ellipse(x, -120, 3, 2.4, {fill: dark});
  for (const [x, y, r] of [
           [-66, -126, 5], [-54, -134, 3.5], [64, -128, 5], [20, -136, 4], [-16, -132, 3.5]])
    p.circle(x, y, r, {fill: lighter(skin, 0.35), stroke: darker(skin, 0.5), 'stroke-width': 2});
}
function crown(p) {
  lump(p, 'M-40 -158C-30 -172 34 -172 44 -158C34 -148 -30 -148 -40 -158Z', pad);
  for (const [turn, color] of [
           [-62, '#f48ab8'], [62, '#f48ab8'], [-32, '#ffa8cc'], [32, '#ffa8cc'], [0, '#ffd0e2']])
    p.group(
        `translate(2 -160) rotate(${turn})`,
        () => lump(p, 'M0 4C-14 -6 -13 -22 0 -38C13 -22 14 -6 0 4Z', color, 5));
  p.circle(2, -164, 6, {fill: '#ffd84a', stroke: '#8a4a1a', 'stroke-width': 2.6});
}
function tongue(p) {
  for (const [color, width] of [[dark, 18], ['#f06a8a', 11]])
    p.path('M10 -94Q70 -86 132 -96', {...line, fill: 'none', stroke: color, 'stroke-width': width});
  p.circle(136, -96, 14, {fill: '#f06a8a', stroke: dark, 'stroke-width': 4});
  p.ellipse(132, -101, 4, 3, {fill: '#ffffff', 'fill-opacity': 0.8});
}

export const toad = {
  height: 200,
  scale: 1.2,
  shadow: [200, 40],
  pieces: [
    ['hindLeft', 'all', [-60, -30], hind(-1), -1],
    ['hindRight', 'all', [60, -30], hind(1), -1],
    ['body', 'all', [0, -4], body],
    ['foreLeft', 'all', [-54, -66], fore(-1), 1],
    ['foreRight', 'all', [54, -66], fore(1), 1],
    ['throat', 'body', [0, -84], throat, 1],
    ['head', 'body', [0, -92], head, 2],
    ['crown', 'head', [2, -156], crown, 3],
    ['tongue', 'head', [10, -94], tongue, 3],
  ],
  face: ['head', 'crown'],
  moves: `
<animation name="idle Idle animation" seconds="2.4">
  <body scaleY="0:1 1.2:1.03 2.4:1"/>
  <throat scale="0:1 0.5:1 0.9:1.22 1.3:1 1.7:1.22 2.1:1"/>
  <head y="0:0 0.9:3 1.3:0 1.7:3 2.1:0"/> <crown turn="0:-3 1.2:3 2.4:-3"/>
  <tongue alpha="0"/>
</animation>
<animation name="run Run" seconds="0.7">
  <all y="0:0 0.1:0 0.38:34 0.62:0 0.7:0" scaleY="0:0.9 0.16:1.06 0.5:1.04 0.7:0.9" turn="0:0 0.2:6 0.55:-5 0.7:0"/>
  <hindLeft turn="0:0 0.3:34 0.62:0"/> <hindRight turn="0:0 0.3:-34 0.62:0"/>
  <foreLeft turn="0:0 0.3:-24 0.62:0"/> <foreRight turn="0:0 0.3:24 0.62:0"/>
  <crown y="0:0 0.5:8 0.7:0"/> <tongue alpha="0"/>
  <shadow scale="0:1 0.38:0.75 0.7:1"/>
</animation>
<animation name="attack Skill" seconds="0.7">
  <all x="0:0 0.22:-8 0.34:10 0.7:0" turn="0:0 0.22:6 0.34:-6 0.7:0"/>
  <throat scale="0:1 0.22:1.4 0.34:0.9 0.7:1"/>
  <head turn="0:0 0.22:8 0.34:-6 0.7:0" scale="0:1 0.34:1.07 0.7:1"/>
  <tongue scaleX="0:0.1 0.26:0.1 0.36:1 0.46:1 0.56:0.1" alpha="0:0 0.25:0 0.26:1 0.56:1 0.57:0"/>
</animation>`,
  hit: '<head turn="0:0 0.1:8 0.36:0"/> <crown y="0:0 0.12:12 0.3:0"/> <tongue alpha="0"/>',
  fall:
      `<all turn="0:0 0.5:170" y="0:0 0.2:30 0.5:110" alpha="0:1 0.55:1 0.8:0"/> <tongue alpha="0"/>
  <hindLeft turn="0:0 0.5:30"/> <hindRight turn="0:0 0.5:-30"/>`,
};
