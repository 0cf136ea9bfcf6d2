import { createRandom } from './createRandom';
import { reuseMemory, SAMPLE_RATE } from './reuseMemory';

/** The tone lasts until the next one is played. */
type Play = (frequency: number, seconds: number) => Float32Array;

interface Overtone {
  ratio: number;
  level: number;
  /** Until it can't be heard any more. */
  seconds: number;
}

const harmonics = (count: number, level: (harmonic: number) => number) =>
  Array.from({ length: count }, (_, i) => level(i + 1));

const startTone = reuseMemory();

/** Whatever is struck or plucked: each partial dies away by itself, the high ones first. */
function ringing(partials: (frequency: number) => Overtone[], damping = 0.12): Play {
  return (frequency, seconds) => {
    const heard = partials(frequency).filter(({ ratio }) => ratio * frequency < 15_000);
    const longest = Math.max(...heard.map(partial => partial.seconds));
    const sound = startTone(Math.min(seconds + damping, longest));
    for (const partial of heard) {
      const angle = (2 * Math.PI * frequency * partial.ratio) / SAMPLE_RATE;
      const fade = 0.001 ** (1 / (partial.seconds * SAMPLE_RATE));
      // A sine that fades needs no sine for each sample: each follows from the two before it.
      const first = 2 * fade * Math.cos(angle);
      const second = -fade * fade;
      const end = Math.min(sound.length, Math.ceil(partial.seconds * SAMPLE_RATE));
      let before = 0;
      let now = partial.level * Math.sin(angle);
      for (let i = 0; i < end; i++) {
        sound[i]! += before;
        const after = first * now + second * before;
        before = now;
        now = after;
      }
    }
    return shape(sound, 0.002, damping);
  };
}

/** Whatever is bowed, blown or held: a few voices beside each other, slightly out of tune. */
function holding(levels: number[], attack: number, release: number, detune: number[], vibrato = 0): Play {
  const SIZE = 2048;
  const wave = new Float32Array(SIZE + 1);
  for (let i = 0; i <= SIZE; i++) {
    for (const [n, level] of levels.entries()) wave[i]! += level * Math.sin((2 * Math.PI * (n + 1) * i) / SIZE);
  }
  return (frequency, seconds) => {
    const sound = startTone(seconds + release);
    for (const [voice, cents] of detune.entries()) {
      const step = (SIZE * frequency * 2 ** (cents / 1200)) / SAMPLE_RATE;
      const sway = (2 * Math.PI * (4.8 + voice * 0.3)) / SAMPLE_RATE;
      let at = (voice * SIZE) / 3;
      for (let i = 0; i < sound.length; ) {
        const bent = step * (1 + vibrato * Math.sin(sway * i) * Math.min(1, i / SAMPLE_RATE));
        for (const end = Math.min(sound.length, i + 64); i < end; i++) {
          const cell = at | 0;
          const from = wave[cell]!;
          sound[i]! += (from + (wave[cell + 1]! - from) * (at - cell)) / detune.length;
          at += bent;
          if (at >= SIZE) at -= SIZE;
        }
      }
    }
    return shape(sound, Math.min(attack, seconds / 2), release);
  };
}

/** Swells at the start and dies away at the end, without a click. */
function shape(sound: Float32Array, attack: number, release: number): Float32Array {
  const rising = Math.min(sound.length, Math.ceil(attack * SAMPLE_RATE));
  for (let i = 0; i < rising; i++) sound[i]! *= i / rising;
  const falling = Math.min(sound.length, Math.ceil(release * SAMPLE_RATE));
  for (let i = 1; i <= falling; i++) sound[sound.length - i]! *= (i / falling) ** 2;
  return sound;
}

function drum(seconds: number, sampleAt: (time: number, noise: number) => number): Play {
  return () => {
    const random = createRandom('drum');
    const sound = startTone(seconds);
    for (let i = 0; i < sound.length; i++) sound[i] = sampleAt(i / SAMPLE_RATE, random.next() * 2 - 1);
    return shape(sound, 0.001, seconds / 4);
  };
}

/** Noise without its low part, by taking away what the samples before it have in common. */
function bright(share: number) {
  let low = 0;
  return (noise: number) => {
    low += share * (noise - low);
    return noise - low;
  };
}

const hiss = bright(0.7);
const rattle = bright(0.35);

const plucked = (place: number, seconds: number, darkness: number) => (frequency: number) =>
  harmonics(14, n => n).map(n => ({
    ratio: n,
    level: Math.abs(Math.sin(Math.PI * n * place)) / n ** darkness,
    seconds: (seconds * (220 / frequency) ** 0.4) / (1 + 0.35 * (n - 1)),
  }));

export const INSTRUMENTS = {
  piano: ringing(frequency =>
    harmonics(9, n => n).flatMap(n => {
      const ratio = n * Math.sqrt(1 + 0.0004 * n * n); // stiff strings: the higher, the sharper
      const seconds = (7 * (220 / frequency) ** 0.5) / (1 + 0.6 * (n - 1));
      const level = 0.55 / n ** (frequency > 500 ? 1.9 : 1.5);
      return [
        { ratio, level, seconds },
        { ratio: ratio * 1.0007, level: level * 0.6, seconds: seconds * 1.2 },
      ];
    }),
  ),
  electricPiano: ringing(() => [
    { ratio: 1, level: 0.8, seconds: 4.5 },
    { ratio: 2, level: 0.18, seconds: 2.4 },
    { ratio: 3, level: 0.1, seconds: 1.2 },
    { ratio: 7.1, level: 0.06, seconds: 0.4 },
  ]),
  vibraphone: ringing(
    () => [
      { ratio: 1, level: 0.8, seconds: 5 },
      { ratio: 1.002, level: 0.3, seconds: 5 },
      { ratio: 4, level: 0.16, seconds: 1.6 },
      { ratio: 10, level: 0.04, seconds: 0.3 },
    ],
    0.5,
  ),
  bell: ringing(
    () => [
      { ratio: 1, level: 0.6, seconds: 6 },
      { ratio: 2.01, level: 0.25, seconds: 4 },
      { ratio: 3.02, level: 0.12, seconds: 2.5 },
      { ratio: 5.4, level: 0.05, seconds: 1 },
    ],
    1.2,
  ),
  nylonGuitar: ringing(plucked(0.28, 3.2, 1.7), 0.2),
  steelGuitar: ringing(plucked(0.17, 4, 1.3), 0.15),
  uprightBass: ringing(plucked(0.35, 2.2, 1.9), 0.08),
  strings: holding(
    harmonics(12, n => 0.6 / n ** 1.25),
    0.12,
    0.25,
    [-5, 0, 6],
    0.0035,
  ),
  pad: holding(
    harmonics(7, n => 0.7 / n ** 1.8),
    0.9,
    1.4,
    [-8, 0, 7],
    0.001,
  ),
  flute: holding([0.4, 0.08, 0.05, 0.015], 0.06, 0.12, [0], 0.004),
  synth: holding(
    harmonics(9, n => (n % 2 ? 0.7 / n ** 1.4 : 0.15 / n)),
    0.01,
    0.18,
    [-4, 4],
    0.002,
  ),
  synthBass: holding([0.85, 0.3, 0.14, 0.06], 0.006, 0.06, [0]),
  kick: drum(0.35, time => Math.sin(2 * Math.PI * (48 * time + 7 * (1 - Math.exp(-time * 32)))) * Math.exp(-time * 11)),
  snare: drum(
    0.22,
    (time, noise) => rattle(noise) * 1.4 * Math.exp(-time * 18) + Math.sin(1200 * time) * 0.3 * Math.exp(-time * 30),
  ),
  hat: drum(0.07, (time, noise) => 3 * hiss(noise) * Math.exp(-time * 60)),
  brush: drum(0.2, (time, noise) => rattle(noise) * Math.sin(Math.min(1, time * 12) * Math.PI) * 1.5),
  shaker: drum(0.09, (time, noise) => 3 * hiss(noise) * Math.sin(Math.min(1, time / 0.09) * Math.PI)),
  clap: drum(0.18, (time, noise) => 2.5 * rattle(noise) * Math.exp(-((time * 1000) % 11) / 6) * Math.exp(-time * 24)),
} satisfies Record<string, Play>;

export type Instrument = keyof typeof INSTRUMENTS;
