// Draws every picture of the client below a folder: node compose.mjs FOLDER
import {mkdirSync, readFileSync, writeFileSync} from 'node:fs';
import {dirname, join} from 'node:path';

import {podium} from './arena.mjs';
import {backdrops} from './backdrops.mjs';
import {battle} from './battle.mjs';
import {battlegrounds} from './battlegrounds.mjs';
import {buildings} from './buildings.mjs';
import {plan as clanPlan, yard} from './clan.mjs';
import {digits} from './digits.mjs';
import {places} from './doors.mjs';
import {effects} from './effects.mjs';
import {elementWheel} from './elements.mjs';
import {events} from './events.mjs';
import {farm} from './farm.mjs';
import {figures} from './figures.mjs';
import {flags} from './flags.mjs';
import {frames} from './frames.mjs';
import {gate} from './gate.mjs';
import {hunt} from './hunt.mjs';
import {icons} from './icons.mjs';
import {template} from './layout.mjs';
import {life, moving} from './life.mjs';
import {look} from './look.mjs';
import {maps, mapTemplates} from './maps.mjs';
import {market} from './market.mjs';
import {lottery, quests} from './quests.mjs';
import {orders} from './orders.mjs';
import {props} from './props.mjs';
import {animals, rigs} from './rigs.mjs';
import {ruins} from './ruins.mjs';
import {signs} from './signs.mjs';
import {smithy} from './smithy.mjs';
import {scaled} from './svg.mjs';
import {tower} from './tower.mjs';
import {plan, town} from './town.mjs';
import {welfare} from './welfare.mjs';
import {lands, wildProps} from './wild.mjs';

const folder = process.argv[2];
const table = JSON.parse(readFileSync(new URL('../../assets/pictures.json', import.meta.url)));

function write(path, text) {
  const file = join(folder, path);
  mkdirSync(dirname(file), {recursive: true});
  writeFileSync(file, text.toString());
}
function writeAll(pictures, below = '') {
  for (const [path, picture] of pictures) write(`${below}${path}.svg`, picture);
}
const drawn = (drawings) => Object.entries(drawings).map(([path, draw]) => [path, draw()]);

writeAll(look(), 'Look/');
writeAll(frames());
writeAll(flags());
writeAll(digits());
writeAll(icons(table));
writeAll(figures(table));
writeAll(animals());
writeAll(effects(), 'Rigs/');
writeAll(moving());
writeAll(battle());
for (const [path, text] of rigs(table)) write(`${path}.rig`, text);
writeAll(drawn(backdrops));
write('_QVEX/Arena/Images/podium.svg', podium());
writeAll(maps());
writeAll(market());
writeAll(events());
writeAll(quests());
writeAll(lottery());
writeAll(welfare());
write('_QVEX/Stats/Images/elements.svg', elementWheel());
writeAll(orders());
writeAll(hunt());
writeAll(farm(table));
writeAll(tower());
writeAll(gate());
writeAll(smithy());

const home = '_QVEX/Home/Images';
const houses = drawn(buildings);
const things = [...houses, ...drawn({...props, ...wildProps, ...ruins})];
writeAll([...things, ...signs()], `${home}/`);
const standing = {heights: {}, life: {}};
for (const [thing, picture] of things) {
  const {files, elements} = life(`${home}/${thing}`, picture);
  for (const [path, text] of files) write(path, text);
  if (elements) standing.life[thing] = elements;
}
for (const [thing, picture] of houses) standing.heights[thing] = picture.height / 100;
// What announces a new feature, in a size that its screen multiplies.
const features = {
  shop: buildings.market,
  bat_pet: () => scaled(buildings.pet_hut(), 0.7),
  'tuong-meo': buildings.arena,
  'nong-trai': buildings.farm_gate,
  thap: buildings.tower,
  'vong-quay-may-man': () => scaled(buildings.lucky_wheel(), 0.7),
  Blue_House_3: buildings.clan_hall,
};
writeAll(drawn(features), '_QVEX/_Pack/MapHome/Sprites/');
writeAll(town.pictures(), `${home}/`);
write('_QVEX/Home/Prefabs/Town.xml', template('Town', town, plan, standing, home));
for (const [name, text] of places()) write(`_QVEX/Home/Prefabs/${name}.xml`, text);
const clan = '_QVEX/Clan/Images';
writeAll(yard.pictures(), `${clan}/`);
write('_QVEX/Clan/Prefabs/Yard.xml', template('Yard', yard, clanPlan, standing, clan, home));
function writeLands(lands, feature, begin) {
  for (const [number, {terrain, plan}] of Object.entries(lands)) {
    const name = `${begin}_${number}`;
    const images = `_QVEX/${feature}/Images/${name}`;
    writeAll(terrain.pictures(), `${images}/`);
    write(
        `_QVEX/${feature}/Prefabs/${name}.xml`,
        template(name, terrain, plan, standing, images, home));
  }
}
for (const [name, text] of mapTemplates(home)) write(`_QVEX/MiniMap/Prefabs/${name}.xml`, text);
writeLands(lands, 'Campaign', 'Land');
writeLands(battlegrounds, 'Battle', 'Ground');
