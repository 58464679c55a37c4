// Draws every picture of the client below a folder: node compose.mjs FOLDER
import {mkdirSync, readFileSync, writeFileSync} from 'node:fs';
import {dirname, join} from 'node:path';

import {frames} from './frames.mjs';
import {icons} from './icons.mjs';
import {look} from './look.mjs';

const folder = process.argv[2];
const table = JSON.parse(readFileSync(new URL('../../assets/pictures.json', import.meta.url)));

function write([path, picture]) {
  const file = join(folder, `${path}.svg`);
  mkdirSync(dirname(file), {recursive: true});
  writeFileSync(file, picture.toString());
}

for (const [name, picture] of look()) write([`Look/${name}`, picture]);
for (const picture of frames()) write(picture);
for (const picture of icons(table)) write(picture);
