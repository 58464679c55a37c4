// Draws every picture of the client below a folder: node compose.mjs FOLDER
import {mkdirSync, readFileSync, writeFileSync} from 'node:fs';
import {dirname, join} from 'node:path';

import {backdrops} from './backdrops.mjs';
import {buildings} from './buildings.mjs';
import {digits} from './digits.mjs';
import {figures} from './figures.mjs';
import {frames} from './frames.mjs';
import {icons} from './icons.mjs';
import {look} from './look.mjs';
import {props} from './props.mjs';
import {town} from './town.mjs';

const folder = process.argv[2];
const table = JSON.parse(readFileSync(new URL('../../assets/pictures.json', import.meta.url)));

function write([path, picture]) {
  const file = join(folder, `${path}.svg`);
  mkdirSync(dirname(file), {recursive: true});
  writeFileSync(file, picture.toString());
}

for (const [name, picture] of look()) write([`Look/${name}`, picture]);
for (const picture of frames()) write(picture);
for (const picture of digits()) write(picture);
for (const picture of icons(table)) write(picture);
for (const picture of figures(table)) write(picture);
for (const [name, draw] of Object.entries({...buildings, ...props}))
  write([`_QVEX/Home/Images/${name}`, draw()]);
for (const [name, picture] of town.pictures()) write([`_QVEX/Home/Images/${name}`, picture]);
for (const [path, draw] of Object.entries(backdrops)) write([path, draw()]);
