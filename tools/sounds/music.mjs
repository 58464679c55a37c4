// Music that loops, by the name of its track.
//
// A tune has a step of the scale for each eighth: "-" holds the one before, "." is silent; "8" is
// the key an octave higher. Chords are steps too, one a bar.
import {pitch, Sound} from './synth.mjs';

const tracks = {
  home_music: {
    key: 261.63,
    scale: 'major',
    pace: 96,
    chords: '1 6 4 5 1 6 5 1 4 1 4 1 6 3 4 5',
    lead: 'flute',
    beat: 'soft',
    tune: [
      '3 - 5 - 6 5 3 -', '2 - 3 - 1 - - .', '6 - 8 - 6 5 3 -', '5 - - - . . . .', '3 - 5 - 6 5 8 -',
      '9 - 8 - 6 - - .', '6 5 3 - 2 - 3 -', '1 - - - . . . .', '8 - 6 - 8 9 8 -', '5 - 3 - 5 - - .',
      '6 - 8 - 9 8 6 -', '5 - - - . 3 5 .', '10 - 8 - 6 8 10 -', '10 - 9 - 7 - - .',
      '8 - 6 - 8 - 6 -', '2 - - - . . . .'
    ],
  },
  login_music: {
    key: 293.66,
    scale: 'major',
    pace: 76,
    chords: '1 5 6 4 1 5 4 4',
    lead: 'bell',
    tune: [
      '5 - - 3 5 - - -', '8 - - 7 5 - - -', '6 - - 5 3 - - -', '4 - 3 - 1 - - -', '5 - - 3 5 - - -',
      '8 - - 9 10 - - -', '8 - 6 - 5 - 3 -', '4 - - - . . . .'
    ],
  },
  'farm-music': {
    key: 196,
    scale: 'major',
    pace: 112,
    chords: '1 4 1 5 1 4 5 1',
    lead: 'pluck',
    beat: 'light',
    tune: [
      '8 . 10 . 12 . 10 .', '11 10 9 . 8 . 6 .', '8 . 10 . 12 . 10 .', '9 - - . 9 10 9 .',
      '8 . 10 . 12 . 10 .', '13 12 11 . 10 . 8 .', '9 . 9 10 11 . 9 .', '8 - - . . . . .'
    ],
  },
  clan_music: {
    key: 220,
    scale: 'minor',
    pace: 84,
    chords: '1 6 3 7 1 6 7 1',
    lead: 'horn',
    beat: 'soft',
    tune: [
      '5 - - - 8 - 7 -', '8 - 10 - 8 - - .', '7 - 5 - 3 - 5 -', '7 - - - . . . .',
      '5 - - - 8 - 7 -', '8 - 10 - 12 - - .', '11 - 9 - 7 - 9 -', '8 - - - . . . .'
    ],
  },
  campaign_music_1: {
    key: 220,
    scale: 'minor',
    pace: 100,
    chords: '1 7 6 7 1 7 6 5',
    lead: 'flute',
    beat: 'light',
    tune: [
      '5 - 8 - 9 10 9 -', '7 - 9 - 7 - - .', '6 - 8 - 10 9 8 -', '9 - 7 - 9 - - .',
      '5 - 8 - 9 10 12 -', '11 - 9 - 7 - - .', '10 9 8 - 6 - 8 -', '5 - - - . . . .'
    ],
  },
  campaign_music_2: {
    key: 174.61,
    scale: 'minor',
    pace: 88,
    chords: '1 4 1 7 6 3 7 1',
    lead: 'bell',
    beat: 'soft',
    tune: [
      '8 . . 10 . . 12 .', '11 . . 10 . . 8 .', '8 . . 10 . . 12 .', '9 - - . 7 - - .',
      '10 . . 8 . . 6 .', '7 . . 10 . . 12 .', '11 . . 9 . . 7 .', '8 - - - . . . .'
    ],
  },
  campaign_music_3: {
    key: 196,
    scale: 'minor',
    pace: 104,
    chords: '1 1 6 7 1 1 4 5',
    lead: 'horn',
    beat: 'march',
    tune: [
      '1 - 3 - 5 - - .', '5 6 5 3 5 - - .', '6 - 8 - 10 - 8 -', '9 - 7 - 5 - - .',
      '8 - 7 - 5 - - .', '5 6 5 3 8 - - .', '8 - 6 - 4 - 6 -', '5 - - - . . . .'
    ],
  },
  boss_music: {
    key: 146.83,
    scale: 'minor',
    pace: 132,
    chords: '1 1 6 7 1 1 6 5 4 4 1 1 6 7 5 5',
    lead: 'horn',
    beat: 'march',
    tune: [
      '8 . 8 9 10 - 9 8', '12 - - . 10 - 8 .', '13 - 12 - 10 - 8 -', '9 - - . 7 8 9 .',
      '8 . 8 9 10 - 9 8', '15 - - . 12 - 10 .', '13 12 10 8 10 - 8 -', '12 - - - . . . .',
      '11 . 11 12 13 - 12 11', '15 - - . 13 - 11 .', '12 - 10 - 8 - 10 -', '12 - - . 8 9 10 .',
      '13 . 13 12 10 - 8 10', '14 - - . 11 - 9 .', '12 11 9 11 12 - 9 -', '9 - - - . 5 7 .'
    ],
  },
  arena_music: {
    key: 164.81,
    scale: 'minor',
    pace: 124,
    chords: '1 3 7 1 6 3 7 5 6 7 1 1 4 1 7 5',
    lead: 'pluck',
    beat: 'march',
    tune: [
      '8 10 12 10 8 10 12 10', '10 12 14 12 10 - 12 -', '11 9 7 9 11 - 9 -', '8 - - . 8 9 10 .',
      '13 12 10 8 10 - 12 -', '12 10 7 10 12 - 10 -', '11 - 9 - 7 9 11 -', '12 - - - . . . .',
      '13 12 10 12 13 - 15 -', '14 12 11 12 14 - 11 -', '12 10 8 10 12 13 12 -',
      '10 - - . 8 9 10 .', '11 13 15 13 11 - 13 -', '12 10 8 10 12 - 10 -', '11 9 7 9 11 - 14 -',
      '12 - 9 - 12 - - .'
    ],
  },
  tower_music: {
    key: 185,
    scale: 'minor',
    pace: 92,
    chords: '1 6 4 5 1 6 4 5',
    lead: 'bell',
    beat: 'soft',
    tune: [
      '8 - 12 - 10 - - .', '8 - 13 - 12 - - .', '11 - 10 - 8 - 6 -', '9 - - - 7 - - .',
      '8 - 12 - 15 - - .', '13 - 12 - 10 - - .', '11 - 10 - 8 - 9 -', '9 - - - . . . .'
    ],
  },
};

const beats = {
  soft: {drum: [0], brush: [2, 6]},
  light: {drum: [0, 4], brush: [2, 3, 6, 7]},
  march: {drum: [0, 3, 4], brush: [2, 6, 7]},
};

function compose({key, scale, pace, chords, lead, beat, tune}) {
  const eighth = 30 / pace, bar = eighth * 8;
  const roots = chords.split(' ').map(Number);
  const sound = new Sound(bar * roots.length, true);
  const at = (step) => pitch(key, scale, step);
  roots.forEach((root, i) => {
    const start = i * bar;
    for (const step of [root, root + 2, root + 4])
      sound.note('pad', start, at(step), bar * 0.9, 0.28);
    for (const n of [0, 3, 6])
      sound.note('bass', start + n * eighth, at(root) / 2, eighth * 2, n ? 0.45 : 0.8);
    [0, 2, 4, 2, 7, 4, 2, 4].forEach(
        (up, n) => sound.note('pluck', start + n * eighth, at(root + up), eighth, 0.2));
    if (!beat) return;
    for (const n of beats[beat].drum) sound.drum(start + n * eighth, 0.5);
    for (const n of beats[beat].brush) sound.brush(start + n * eighth, 0.09, 0.22, 0.6);
  });
  const eighths = tune.join(' ').split(' ');
  eighths.forEach((step, i) => {
    if (!Number(step)) return;
    let held = 1;
    while (eighths[i + held] === '-') held++;
    const tone = at(Number(step)) * (key < 200 ? 1 : 2), length = held * eighth * 0.92;
    sound.note(lead, i * eighth, tone, length, 0.62);
    // A phone plays hardly anything of a deep tune but this.
    if (key < 200) sound.note(lead, i * eighth, tone * 2, length, 0.3);
  });
  return sound.echo(0.35);
}

export const music =
    Object.fromEntries(Object.entries(tracks).map(([name, track]) => [name, () => compose(track)]));
