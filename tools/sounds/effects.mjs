// Short sounds by their id. Phones play nothing below 500 Hz.
import {pitch, Sound} from './synth.mjs';

// A sound of which several are heard at once.
const often = (sound, times) => Object.assign(sound, {times});

const key = 523.25;  // C5
const at = (step) => pitch(key, 'major', step);

// Notes one after the other, from `start`: [step, ...], seconds between them.
function play(sound, voice, notes, start, gap, length = 0.25, loudness = 0.9) {
  notes.forEach((step, i) => {
    for (const one of [step].flat()) sound.note(voice, start + i * gap, at(one), length, loudness);
  });
}
function run(
    voice, notes, gap, {length = 0.25, seconds = gap * notes.length + 0.9, echo = 0.3} = {}) {
  const sound = new Sound(seconds);
  play(sound, voice, notes, 0, gap, length);
  return sound.echo(echo);
}
function click(step, {bend = 0, seconds = 0.22, brush = 0.25} = {}) {
  const sound = new Sound(seconds);
  sound.note('pluck', 0, at(step), 0.08, 0.8, bend);
  sound.brush(0, 0.03, brush, 0.5);
  return sound;
}
function coins(count) {
  const sound = new Sound(0.3 + count * 0.07);
  for (let i = 0; i < count; i++) {
    sound.note('bell', i * 0.07, at(12 + i % 2 * 2) * 1.26, 0.1, 0.5);
    sound.brush(i * 0.07, 0.02, 0.2, 0.8);
  }
  return sound.echo(0.2);
}
function sweep(steps, {voice = 'bell', whoosh = 0.5} = {}) {
  const sound = run(voice, steps, 0.07, {seconds: 0.07 * steps.length + 1.2});
  sound.brush(0, 0.6, whoosh, 0.12);
  return sound;
}
const finish = (steps) => [...steps, [steps.at(-1), steps.at(-1) + 2, steps.at(-1) + 4]];
const win = (...steps) => run('horn', finish(steps), 0.16, {length: 0.2, seconds: 1.8, echo: 0.4});
const lose = (...steps) => run('flute', steps, 0.28, {length: 0.3, seconds: 1.9, echo: 0.5});

// ---- Blows

function blow(
    sound, start,
    {voice = 'knock', pitch = 900, bend = -0.5, loudness = 1, brush = 1, length = 0.12}) {
  sound.note(voice, start, pitch, length, loudness, bend);
  sound.brush(start, length, brush, 0.5);
}
function hit(seconds, options) {
  const sound = new Sound(seconds);
  blow(sound, 0, options);
  return sound.echo(0.15);
}
function throwing() {
  const sound = new Sound(0.35);
  sound.wind(0, 0.25, 2, 0.3);
  sound.note('flute', 0, at(10), 0.16, 0.12, 0.6);
  return sound;
}

// ---- What runs with an animation, by the seconds of its parts

// The hammer falls three times.
function forge(isSuccess) {
  const sound = new Sound(isSuccess ? 2.6 : 2);
  const ring = {voice: 'anvil', pitch: 1150, bend: 0, brush: 0.8};
  blow(sound, 0.3, {...ring, loudness: 0.7});
  blow(sound, 0.8, {...ring, loudness: 0.7});
  if (isSuccess) {
    blow(sound, 1.25, ring);
    play(sound, 'bell', [8, 12, 15], 1.35, 0.1);
  } else {
    blow(sound, 1.25, {voice: 'dull', pitch: 640, bend: -0.25, length: 0.3});
    sound.wind(1.3, 0.5, 0.8, 0.4);
  }
  return sound.echo(0.3);
}

// It flies, touches the ground and opens.
function ball(sound, start) {
  sound.wind(start, 0.3, 1.6, 0.3);
  sound.note('flute', start, at(8), 0.28, 0.15, 0.7);
  blow(sound, start + 0.3, {pitch: 1100, loudness: 0.5, brush: 0.4});
  play(sound, 'bell', [12, 15], start + 0.41, 0.05, 0.1, 0.35);
}
function hunt(isCaught) {
  const sound = new Sound(isCaught ? 4.8 : 4);
  sound.wind(0, 0.7, 0.5, 0.3);
  ball(sound, 0.7);
  sound.note('flute', 1.3, at(5), 0.3, 0.3, 1.2);  // the pet is drawn in
  sound.wind(1.6, 0.2, 1.2, 0.4);                  // the lid falls
  blow(sound, 1.8, {pitch: 1500, loudness: 1, brush: 1});
  const shakes = isCaught ? [2.2, 2.3, 2.7, 2.8] : [2.08, 2.16, 2.24, 2.32];
  for (const t of shakes) blow(sound, t, {pitch: 1250, loudness: 0.45, brush: 0.3});
  if (isCaught) {
    play(sound, 'horn', finish([5, 6, 8]), 3, 0.14, 0.18);
    play(sound, 'bell', [15, 17, 19], 3, 0.1, 0.2, 0.3);
  } else {
    blow(sound, 2.4, {pitch: 800, bend: 0.8, loudness: 1, brush: 2});
    sound.wind(2.4, 0.5, 1.5, 0.3);
    play(sound, 'flute', [4, 2, 1], 2.65, 0.24, 0.26);
  }
  return sound.echo(0.35);
}
function miss() {
  const sound = new Sound(1.9);
  ball(sound, 0);
  play(sound, 'flute', [3, 1], 0.55, 0.28, 0.3);
  return sound.echo(0.4);
}

// The elements gather, ever faster, until they burst.
function summon(steps) {
  const burst = 1.7, sound = new Sound(3.2);
  steps.forEach((step, i) => {
    const part = i / steps.length;
    sound.note('bell', burst * (1 - (1 - part) ** 1.5), at(step), 0.2, 0.4 + 0.4 * part);
  });
  sound.wind(0, 2 * burst, 0.9, 0.3);
  sound.brush(burst, 0.7, 1.6, 0.5);
  const last = steps.at(-1);
  play(sound, 'bell', [[last - 7, last - 5, last - 3, last]], burst, 0);
  return sound.echo(0.35);
}

export const effects = {
  click_back: () => click(5, {bend: -0.25}),
  switchTab: () => click(8, {seconds: 0.16, brush: 0.15}),
  click_delete: () => click(4, {bend: -0.4, brush: 0.5}),
  click_change_ball: () => click(6, {bend: 0.3}),
  click_buy: () => coins(2),
  click_equip: () => {
    const sound = hit(0.5, {pitch: 1000, brush: 0.6});
    sound.note('anvil', 0.08, 2100, 0.1, 0.5);
    return sound;
  },
  click_receive: () => run('bell', [5, 8, 10], 0.06),
  giao_hang: () => coins(4),
  notify: () => run('bell', [10, 8], 0.12),
  open_popup_bonus: () => sweep([1, 3, 5, 8, 10, 12]),
  tower_win: () => win(1, 3, 5),
  arena_win: () => win(3, 5, 6),
  boss_win: () => win(1, 5, 8),
  tower_lose: () => lose(5, 4, 2),
  arena_lose: () => lose(6, 4, 1),
  boss_lose: () => lose(5, 3, 1),
  smithy_success: () => forge(true),
  smithy_fail: () => forge(false),
  summonx1: () => summon([1, 3, 5, 8, 10, 12, 15]),
  summonx10: () => summon([1, 3, 5, 6, 8, 5, 8, 10, 12, 13, 12, 15, 17, 19]),
  summonx1next: () => run('bell', [12, 15], 0.07),
  summonx10next: () => run('bell', [10, 12, 15], 0.06),
  lucky_spin: () => {
    const sound = new Sound(0.6);
    sound.wind(0, 0.5, 1, 0.2);
    return sound;
  },
  lucky_tick: () => often(click(8, {seconds: 0.1, brush: 0.5}), 4),
  phanra: () => sweep([12, 10, 8, 5, 3], {voice: 'pluck', whoosh: 0.9}),
  Seeds: () => run('pluck', [3, 5], 0.07, {seconds: 0.6, echo: 0.1}),
  Ripe: () => run('pluck', [5, 8, 10], 0.08),
  Harvest: () => run('pluck', [5, 8, 10, 12], 0.05),
  Pluck: () => click(5, {bend: 0.4, brush: 0.6, seconds: 0.3}),
  pet_hunt_success: () => hunt(true),
  pet_hunt_lose: miss,
  pet_hunt_lose_1: () => hunt(false),
  shuriken: throwing,
  be_hit: () => often(hit(0.3, {pitch: 1500, bend: -0.3, length: 0.16}), 2),
  player_be_hit: () => hit(0.45, {voice: 'dull', pitch: 880, bend: -0.6, length: 0.25, brush: 0.7}),
  player_revival: () => sweep([1, 5, 8, 12]),
};
