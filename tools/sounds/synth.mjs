// Soft tones, mixed into a piece of sound. One that loops carries its echoes over from end to
// start.

export const rate = 44100;

// Harmonics as [times the pitch, loudness, seconds to fade; none: lasts], and the edges of the
// note.
const voices = {
  pluck: {harmonics: [[1, 1, 0.5], [2, 0.4, 0.3], [3, 0.18, 0.18], [4, 0.08, 0.1]], attack: 0.004},
  bell: {
    harmonics: [[1, 1, 0.9], [2, 0.35, 0.6], [3.01, 0.22, 0.35], [5.4, 0.1, 0.12]],
    attack: 0.002
  },
  flute: {harmonics: [[1, 1], [2, 0.22], [3, 0.07]], attack: 0.05, release: 0.12, vibrato: 0.004},
  pad: {harmonics: [[0.998, 0.6], [1.002, 0.6], [2, 0.2], [3, 0.06]], attack: 0.45, release: 0.7},
  bass: {harmonics: [[1, 1, 0.7], [2, 0.35, 0.4], [3, 0.08, 0.2]], attack: 0.012},
  horn: {harmonics: [[1, 1], [2, 0.55], [3, 0.3], [4, 0.12]], attack: 0.04, release: 0.15},
};

let seed = 1;
const noise = () => (seed = (seed * 48271) % 2147483647) / 1073741824 - 1;

export class Sound {
  constructor(seconds, loops = false) {
    this.samples = new Float32Array(Math.round(seconds * rate));
    this.loops = loops;
  }

  #put(at, length, sample) {
    const {samples, loops} = this, start = Math.round(at * rate);
    const end = start + Math.round(length * rate);
    for (let i = start; i < end; i++) {
      if (i >= samples.length && !loops) break;
      samples[i % samples.length] += sample((i - start) / rate);
    }
  }

  // `bend`: octaves by which the pitch has moved at the end.
  note(voice, at, pitch, length, loudness = 1, bend = 0) {
    const {harmonics, attack, release = 0.05, vibrato = 0} = voices[voice];
    const fades = harmonics[0][2] !== undefined;
    const whole = fades ? Math.max(length, harmonics[0][2] * 4) : length + release;
    const phases = harmonics.map(() => 0);
    this.#put(at, whole, (t) => {
      const now = pitch * 2 ** (bend * Math.min(t / length, 1)) *
          (1 + vibrato * Math.sin(2 * Math.PI * 5 * t) * Math.min(t * 3, 1));
      const edge = Math.min(t / attack, 1) * Math.min((whole - t) / release, 1);
      let sum = 0;
      harmonics.forEach(([times, loud, fade], n) => {
        phases[n] += now * times / rate;
        sum += loud * Math.sin(2 * Math.PI * phases[n]) * (fade ? Math.exp(-t / fade) : 1);
      });
      return sum * edge * loudness * 0.2;
    });
  }

  // A breath of noise; `bright` 0..1.
  brush(at, length, loudness = 1, bright = 0.3) {
    let low = 0;
    this.#put(at, length, (t) => {
      low += (noise() - low) * bright;
      return low * Math.min(t / 0.003, 1) * Math.exp(-5 * t / length) * loudness * 0.3;
    });
  }

  drum(at, loudness = 1, pitch = 70) {
    this.#put(
        at, 0.35,
        (t) => Math.sin(2 * Math.PI * (pitch * t + 4 * (1 - Math.exp(-t * 30)))) *
            Math.min(t / 0.002, 1) * Math.exp(-t * 11) * loudness * 0.4);
  }

  // The sound in a small hall.
  echo(share = 0.25) {
    const delays =
        [0.0297, 0.0371, 0.0411, 0.0437].map((s) => new Float32Array(Math.round(s * rate)));
    const dry = this.samples.slice();
    for (let turn = this.loops ? 0 : 1; turn < 2; turn++) {
      dry.forEach((sample, i) => {
        let wet = 0;
        for (const line of delays) {
          const place = (i + turn * dry.length) % line.length;
          wet += line[place];
          line[place] = sample + line[place] * 0.78;
        }
        this.samples[i] = sample + wet * share * 0.25;
      });
    }
    return this;
  }

  // A file of 16 bits a sample whose loudest one is `peak`.
  file(peak) {
    const loudest = this.samples.reduce((most, s) => Math.max(most, Math.abs(s)), 0);
    const fade = this.loops ? 0 : 0.03 * rate;
    const data = Buffer.alloc(44 + this.samples.length * 2);
    data.write('RIFF');
    data.writeUInt32LE(data.length - 8, 4);
    data.write('WAVEfmt ', 8);
    data.writeUInt32LE(16, 16);
    data.writeUInt16LE(1, 20);
    data.writeUInt16LE(1, 22);
    data.writeUInt32LE(rate, 24);
    data.writeUInt32LE(rate * 2, 28);
    data.writeUInt16LE(2, 32);
    data.writeUInt16LE(16, 34);
    data.write('data', 36);
    data.writeUInt32LE(data.length - 44, 40);
    this.samples.forEach((sample, i) => {
      const edge = fade ? Math.min((this.samples.length - i) / fade, 1) : 1;
      data.writeInt16LE(Math.round(sample / loudest * peak * edge * 32767), 44 + i * 2);
    });
    return data;
  }
}

const steps = {
  major: [0, 2, 4, 5, 7, 9, 11],
  minor: [0, 2, 3, 5, 7, 8, 10]
};
// The pitch of a step of the scale, 1 for the key's first; 8 is an octave higher.
export function pitch(key, scale, step) {
  const octave = Math.floor((step - 1) / 7);
  return key * 2 ** ((steps[scale][step - 1 - octave * 7] + 12 * octave) / 12);
}
