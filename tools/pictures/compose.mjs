// Draws every picture of the client below a folder: node compose.mjs FOLDER
import {mkdirSync, writeFileSync} from 'node:fs';
import {dirname, join} from 'node:path';

import {look} from './look.mjs';

const folder = process.argv[2];

function write(path, picture) {
  const file = join(folder, `${path}.svg`);
  mkdirSync(dirname(file), {recursive: true});
  writeFileSync(file, picture.toString());
}

for (const [name, picture] of look()) write(`Look/${name}`, picture);
