/*
 * Computes music from formulas, without any recordings. The notes of a mood's chords become
 * frequencies, each chord becomes one expression for the left ear and one for the right, and the
 * chords are joined and softened in a single filter graph. The text of that graph is also the key
 * under which the result is kept, so a change to a note or an effect changes the key.
 */
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';

const CHORD_SECONDS = 8;
/** Enough for soft notes, and far sooner done than 44,100 samples a second. */
const CALCULATED_AT = 16_000;

/** Chords by their notes, and how many of them are plucked in a second. */
const MOODS = {
  sea: {
    chords: [
      [45, 52, 57, 60, 64],
      [41, 53, 57, 60, 64],
      [48, 55, 59, 64, 67],
      [43, 50, 59, 62, 69],
    ],
    plucks: 1,
  },
  piano: {
    chords: [
      [48, 55, 60, 64, 71],
      [45, 52, 60, 64, 67],
      [41, 53, 57, 64, 69],
      [43, 50, 59, 62, 67],
    ],
    plucks: 2,
  },
  space: {
    chords: [
      [38, 45, 57, 64, 65],
      [34, 46, 58, 62, 69],
      [36, 48, 55, 63, 67],
      [33, 45, 57, 61, 68],
    ],
    plucks: 0.5,
  },
  playful: {
    chords: [
      [48, 60, 64, 67, 72],
      [50, 57, 65, 69, 74],
      [43, 59, 62, 67, 71],
      [48, 55, 64, 67, 76],
    ],
    plucks: 4,
  },
  jazz: {
    chords: [
      [50, 57, 60, 65, 72],
      [43, 59, 65, 69, 74],
      [48, 59, 64, 67, 71],
      [45, 55, 61, 64, 70],
    ],
    plucks: 3,
  },
  waltz: {
    chords: [
      [45, 57, 60, 64, 69],
      [50, 57, 62, 65, 69],
      [40, 56, 59, 64, 68],
      [45, 57, 60, 64, 72],
    ],
    plucks: 3,
  },
  western: {
    chords: [
      [43, 55, 59, 62, 67],
      [45, 57, 60, 64, 67],
      [41, 53, 57, 60, 69],
      [43, 50, 59, 62, 74],
    ],
    plucks: 2,
  },
  neon: {
    chords: [
      [40, 52, 59, 64, 67],
      [36, 55, 60, 64, 67],
      [43, 55, 59, 62, 66],
      [38, 54, 57, 62, 69],
    ],
    plucks: 4,
  },
} as const;

export type Mood = keyof typeof MOODS;

/** Soft music without an end: half a minute that can be repeated. `steps` moves all notes. */
export function makeSoundtrack(workshop: Workshop, mood: Mood, steps = 0): Promise<string> {
  const { chords, plucks } = MOODS[mood];
  const sources = chords.map((notes, index) => {
    // Note 69 is 440 Hz and twelve steps double it, so 57 gives 220 Hz.
    const tones = notes.map(note => 440 * 2 ** ((note + steps - 69) / 12));
    return `aevalsrc=${sing(tones, -1, plucks)}|${sing(tones, 1, plucks)}:s=${CALCULATED_AT}:d=${CHORD_SECONDS}[chord${index}]`;
  });
  const joined = `${chords.map((_, index) => `[chord${index}]`).join('')}concat=n=${chords.length}:v=0:a=1`;
  // Resampling comes last, so the filter and the echo still work on the lower rate.
  const graph = `${sources.join(';')};${joined},lowpass=f=3200,aecho=0.8:0.7:90|170|310:0.3|0.22|0.15,volume=1.6,aresample=44100`;
  return workshop.keep('soundtrack.flac', graph, file =>
    runProgram('ffmpeg', ['-v', 'error', '-y', '-filter_complex', graph, '-sample_fmt', 's16', file]),
  );
}

/** A chord that swells and fades, and its upper notes plucked in turn. `side` is -1 for the left ear. */
function sing(tones: number[], side: number, plucks: number): string {
  // Rises over 1.5 seconds and falls over the last 1.2. It is zero at both ends, so chords meet
  // without a click.
  const swell = `min(1,min(t/1.5,(${CHORD_SECONDS}-t)/1.2))`;
  // The ears are half a hertz apart, 219.75 and 220.25 for 220, which makes the tone drift slowly
  // between them. `index` shifts the phases, so the waves don't all start at zero.
  const held = tones.map((tone, index) => `sin(${round(2 * Math.PI * (tone + side * 0.25))}*t+${index})`).join('+');
  // The two lowest notes are only held, not plucked.
  const [, , ...upper] = tones;
  const since = `mod(t,${round(1 / plucks)})`;
  // Which upper note has its turn: with two plucks a second, 1.7 seconds give floor(3.4) = 3, and
  // 3 mod 3 is note 0 again.
  const turn = `mod(floor(t*${plucks}),${upper.length})`;
  // 4π in place of 2π plucks each note an octave higher than it is held.
  const plucked = upper
    .map((tone, index) => `eq(${turn},${index})*sin(${round(4 * Math.PI * tone)}*${since})`)
    .join('+');
  // A steep start without a click, then a decay that is quicker the more plucks there are.
  const loudness = `(1-exp(-300*${since}))*exp(-${round(2 + plucks)}*${since})`;
  // A bare comma would end the filter in the graph, so they are masked once the expression is
  // complete.
  return `(0.05*${swell}*(${held})+0.16*${loudness}*min(1,(${CHORD_SECONDS}-t)*4)*(${plucked}))`.replaceAll(',', '\\,');
}

function round(value: number): number {
  return Math.round(value * 1000) / 1000;
}
