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
  anvil: {
    harmonics:
        [[1, 1, 0.3], [1.47, 0.7, 0.22], [2.09, 0.6, 0.16], [2.56, 0.5, 0.1], [3.9, 0.4, 0.05]],
    attack: 0.001
  },
  knock: {harmonics: [[1, 1, 0.09], [1.59, 0.7, 0.07], [2.4, 0.4, 0.04]], attack: 0.001},
  dull: {harmonics: [[1, 1, 0.16], [1.34, 0.8, 0.12], [1.87, 0.5, 0.08]], attack: 0.002},
};

let seed = 1;
const noise = () => (seed = (seed * 48271) % 2147483647) / 1073741824 - 1;

export class Sound {
  constructor(seconds, loops = false) {
    this.samples = new Float32Array(Math.round(seconds * rate));
    this.loops = loops;
    this.times = 1;  // that it is heard within 400 ms
    seed = 1;        // whatever was made before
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

  // Air that swells and passes.
  wind(at, length, loudness = 1, bright = 0.3) {
    let low = 0, deep = 0;
    this.#put(at, length, (t) => {
      low += (noise() - low) * bright;
      deep += (low - deep) * 0.08;  // what a small speaker wouldn't play
      return (low - deep) * Math.sin(Math.PI * t / length) ** 2 * loudness * 0.3;
    });
  }

  drum(at, loudness = 1) {
    this.#put(
        at, 0.35,
        (t) => Math.sin(2 * Math.PI * (70 * t + 4 * (1 - Math.exp(-t * 30)))) *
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

  // Its loudest 400 ms in LUFS, after ITU-R BS.1770, as two speakers play it.
  #loudness() {
    const heard = filter(filter(this.samples, shelf), rumble), span = Math.round(0.4 * rate);
    let sum = 0, most = 0;
    for (let i = 0; i < heard.length; i++) {
      sum += heard[i] ** 2 - (i < span ? 0 : heard[i - span] ** 2);
      most = Math.max(most, sum);
    }
    return 10 * Math.log10(2 * most * this.times / span) - 0.691;
  }

  // A file of 16 bits a sample, so many LUFS loud where its peaks allow that.
  file(loudness, peak) {
    const loudest = this.samples.reduce((most, s) => Math.max(most, Math.abs(s)), 0);
    const gain = Math.min(10 ** ((loudness - this.#loudness()) / 20), peak / loudest);
    const fade = this.loops ? 0 : 0.15 * this.samples.length;
    const data = Buffer.alloc(44 + this.samples.length * 4);
    data.write('RIFF');
    data.writeUInt32LE(data.length - 8, 4);
    data.write('WAVEfmt ', 8);
    data.writeUInt32LE(16, 16);
    data.writeUInt16LE(1, 20);
    data.writeUInt16LE(2, 22);
    data.writeUInt32LE(rate, 24);
    data.writeUInt32LE(rate * 4, 28);
    data.writeUInt16LE(4, 32);
    data.writeUInt16LE(16, 34);
    data.write('data', 36);
    data.writeUInt32LE(data.length - 44, 40);
    this.samples.forEach((sample, i) => {
      const edge = fade ? Math.min((this.samples.length - i) / fade, 1) : 1;
      const value = Math.round(sample * gain * edge * 32767);
      data.writeInt16LE(value, 44 + i * 4);
      data.writeInt16LE(value, 46 + i * 4);
    });
    return data;
  }
}

// How ears weigh what they hear: b0 b1 b2 a1 a2.
function weigh(pitch, width, top, middle, bottom) {
  const k = Math.tan(Math.PI * pitch / rate), whole = 1 + k / width + k * k;
  return [
    (top + middle * k / width + bottom * k * k) / whole, 2 * (bottom * k * k - top) / whole,
    (top - middle * k / width + bottom * k * k) / whole, 2 * (k * k - 1) / whole,
    (1 - k / width + k * k) / whole
  ];
}
const shelf = weigh(1681.97, 0.70718, 1.58486, 1.25872, 1);
const rumble = weigh(38.1355, 0.50033, 1, 0, 0);
function filter(samples, [b0, b1, b2, a1, a2]) {
  let x1 = 0, x2 = 0, y1 = 0, y2 = 0;
  return samples.map((x) => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    return y;
  });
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
