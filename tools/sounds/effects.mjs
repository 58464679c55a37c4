// Short sounds by their id.
import {pitch, Sound} from './synth.mjs';

const key = 523.25;  // C5
const at = (step) => pitch(key, 'major', step);

// Notes one after the other: [step, ...], seconds between them.
function run(
    voice, notes, gap, {length = 0.25, seconds = gap * notes.length + 0.9, echo = 0.3} = {}) {
  const sound = new Sound(seconds);
  notes.forEach((step, i) => {
    for (const one of [step].flat()) sound.note(voice, i * gap, at(one), length, 0.9);
  });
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
  const breath = new Sound(0.7);
  breath.brush(0, 0.6, whoosh, 0.12);
  breath.samples.forEach((s, i) => sound.samples[i] += s);
  return sound;
}
const win = (...steps) =>
    run('horn', [...steps, [steps.at(-1), steps.at(-1) + 2, steps.at(-1) + 4]], 0.16,
        {length: 0.2, seconds: 1.8, echo: 0.4});
const lose = (...steps) =>
    run('flute', steps.map((s) => s - 7), 0.28, {length: 0.3, seconds: 1.9, echo: 0.5});
function spin() {
  const sound = new Sound(3);
  for (let t = 0, gap = 0.05; t < 2.6; t += gap, gap *= 1.075) {
    sound.note('pluck', t, at(8), 0.03, 0.5);
    sound.brush(t, 0.015, 0.3, 0.6);
  }
  return sound;
}
function thump(step, brush) {
  const sound = new Sound(0.5);
  sound.drum(0, 1, 110);
  sound.brush(0, 0.16, brush, 0.35);
  sound.note('pluck', 0.01, at(step - 7), 0.1, 0.4, -0.4);
  return sound.echo(0.15);
}
function throwing() {
  const sound = new Sound(0.35);
  sound.brush(0, 0.25, 1, 0.25);
  sound.note('flute', 0, at(10), 0.16, 0.12, 0.6);
  return sound;
}

export const effects = {
  click_back: () => click(3, {bend: -0.25}),
  switchTab: () => click(8, {seconds: 0.16, brush: 0.15}),
  click_delete: () => click(1, {bend: -0.5, brush: 0.5}),
  click_change_ball: () => click(6, {bend: 0.3}),
  click_buy: () => coins(2),
  click_equip: () => thump(8, 0.8),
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
  smithy_success: () => {
    const sound = run('bell', [8, 8, 12, 15], 0.11, {seconds: 1.5});
    for (const t of [0, 0.11]) sound.brush(t, 0.05, 0.8, 0.7);
    return sound;
  },
  smithy_fail: () => thump(2, 1),
  summonx1: () => sweep([1, 5, 8, 12, 15]),
  summonx10: () => sweep([1, 3, 5, 8, 10, 12, 15, 17, 19], {whoosh: 0.9}),
  summonx1next: () => run('bell', [12, 15], 0.07),
  summonx10next: () => run('bell', [10, 12, 15], 0.06),
  lucky_spin: spin,
  phanra: () => sweep([12, 10, 8, 5, 3], {voice: 'pluck', whoosh: 0.9}),
  Seeds: () => run('pluck', [3, 5], 0.07, {seconds: 0.6, echo: 0.1}),
  Ripe: () => run('pluck', [5, 8, 10], 0.08),
  Harvest: () => run('pluck', [5, 8, 10, 12], 0.05),
  Pluck: () => click(5, {bend: 0.4, brush: 0.6, seconds: 0.3}),
  pet_hunt_success: () => win(5, 6, 8),
  pet_hunt_lose: () => lose(3, 1),
  pet_hunt_lose_1: () => lose(4, 2, 1),
  shuriken: throwing,
  player_be_hit: () => thump(4, 0.6),
  player_revival: () => sweep([1, 5, 8, 12]),
};
