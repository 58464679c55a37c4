// Makes the client's sounds anew after a change here: node tools/sounds/compose.mjs
// Needs oggenc, of the package vorbis-tools.
import {execFileSync} from 'node:child_process';
import {copyFileSync, mkdirSync} from 'node:fs';
import {dirname, join} from 'node:path';
import {fileURLToPath} from 'node:url';

import {effects} from './effects.mjs';
import {music} from './music.mjs';

const assets = join(dirname(fileURLToPath(import.meta.url)), '../../assets');
const sounds = join(assets, '_QVEX/_Pack/Sounds');
mkdirSync(sounds, {recursive: true});
mkdirSync(join(assets, 'Sounds'), {recursive: true});

function write(name, sound, loudness, quality) {
  execFileSync(
      'oggenc', ['--quiet', '--serial', '1', '-q', quality, '-o', join(sounds, `${name}.ogg`), '-'],
      {input: sound.file(loudness, 0.8)});
}
for (const [name, make] of Object.entries(effects)) write(name, make(), -14, '2');
for (const [name, make] of Object.entries(music)) write(name, make(), -20, '1');

// Tracks that the client also knows by a path of their own.
copyFileSync(join(sounds, 'login_music.ogg'), join(assets, 'Sounds/sdk_song.ogg'));
copyFileSync(join(sounds, 'home_music.ogg'), join(assets, 'Sounds/theme_home2.ogg'));
