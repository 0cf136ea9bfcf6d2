import type { Instrument } from './instruments';

/** How the songs of an album are made: what plays, how fast, over which chords. */
export interface Style {
  beatsPerMinute: [slowest: number, fastest: number];
  beatsPerBar?: 3;
  /** By how much of a beat every second eighth comes late. */
  swing?: number;
  scale: keyof typeof SCALES;
  /** Steps of the scale, a chord a bar; a song takes one for its verse and another for its middle part. */
  progressions: string[];
  seventhChords?: boolean;
  chords: { instrument: Instrument; pattern: keyof typeof CHORD_PATTERNS; level: number };
  melody: { instrument: Instrument; rhythms: keyof typeof RHYTHMS; level: number; octave?: number };
  /** Plays the melody of the middle part. */
  second?: Instrument;
  bass?: { instrument: Instrument; pattern: keyof typeof BASS_PATTERNS; level: number };
  drums?: keyof typeof DRUM_PATTERNS;
  /** Lies under everything, one chord a bar. */
  carpet?: { instrument: Instrument; level: number };
  /** How much of the room is heard, from 0 to 1. */
  room: number;
  air?: 'rain' | 'sea' | 'crackle';
}

/** Half-tones above the key's first note. */
export const SCALES = {
  major: [0, 2, 4, 5, 7, 9, 11],
  minor: [0, 2, 3, 5, 7, 8, 10],
  dorian: [0, 2, 3, 5, 7, 9, 10],
  phrygian: [0, 1, 3, 5, 7, 8, 10],
  lydian: [0, 2, 4, 6, 7, 9, 11],
};

/** Beat within the bar, length in beats, notes of the chord from below (none named: all of them). */
export const CHORD_PATTERNS: Record<string, [beat: number, beats: number, notes?: number[]][]> = {
  held: [[0, 4]],
  halves: [
    [0, 2],
    [2, 2],
  ],
  pulse: [
    [0, 1],
    [1, 1],
    [2, 1],
    [3, 1],
  ],
  offBeat: [
    [0.5, 0.5],
    [1.5, 0.5],
    [2.5, 0.5],
    [3.5, 0.5],
  ],
  comping: [
    [0, 1.2],
    [1.5, 0.4],
    [3.5, 0.5],
  ],
  picking: [
    [0, 2, [0]],
    [0.5, 1.5, [2]],
    [1, 1.5, [1]],
    [1.5, 1.5, [3]],
    [2, 2, [0]],
    [2.5, 1.5, [2]],
    [3, 1, [1]],
    [3.5, 1, [3]],
  ],
  rolling: [
    [0, 4, [0]],
    [0.5, 3.5, [1]],
    [1, 3, [2]],
    [1.5, 2.5, [3]],
    [2, 2, [2]],
    [2.5, 1.5, [1]],
    [3, 1, [3]],
    [3.5, 1, [2]],
  ],
  strumming: [
    [0, 1.5],
    [1.5, 0.5, [1, 2, 3]],
    [2, 0.5],
    [2.5, 0.5, [1, 2, 3]],
    [3, 0.5],
    [3.5, 0.5, [1, 2, 3]],
  ],
  waltz: [
    [0, 3, [0]],
    [1, 0.8, [1, 2, 3]],
    [2, 0.8, [1, 2, 3]],
  ],
};

/** Two bars each, in beats: where the melody's notes begin. */
export const RHYTHMS: Record<string, number[][]> = {
  calm: [
    [0, 2, 3, 4, 6],
    [0, 1.5, 2, 4, 7],
    [0, 3, 4, 6, 7],
    [1, 2, 3, 4],
  ],
  singing: [
    [0, 1, 1.5, 2.5, 4, 5, 6],
    [0.5, 1, 2, 3, 3.5, 4.5, 6],
    [0, 1.5, 2, 3, 4, 5.5, 6],
    [0, 0.5, 1, 2.5, 3.5, 4, 6],
  ],
  lively: [
    [0, 0.5, 1, 2, 2.5, 3, 4, 4.5, 5, 6],
    [0, 1, 1.5, 2, 3, 3.5, 4, 5, 5.5, 6, 7],
    [0.5, 1, 1.5, 2.5, 3, 4, 4.5, 5.5, 6],
    [0, 0.5, 1.5, 2, 2.5, 3.5, 4.5, 5, 6.5],
  ],
  waltz: [
    [0, 2, 3, 4, 5],
    [0, 1, 2, 3, 5],
    [0, 1.5, 2, 3],
  ],
};

/** Beat, length, steps of the scale above the chord's own. */
export const BASS_PATTERNS: Record<string, [beat: number, beats: number, step: number][]> = {
  held: [[0, 3.8, 0]],
  fifths: [
    [0, 1.4, 0],
    [1.5, 0.4, 0],
    [2, 1.8, 4],
  ],
  walking: [
    [0, 0.95, 0],
    [1, 0.95, 2],
    [2, 0.95, 4],
    [3, 0.95, 5],
  ],
  eighths: [0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5].map(beat => [beat, 0.42, 0]),
  syncopated: [
    [0, 0.7, 0],
    [0.75, 0.5, 0],
    [2.5, 0.5, 4],
    [3.5, 0.4, 7],
  ],
};

/** Beat, instrument, how loud. */
export const DRUM_PATTERNS: Record<string, [beat: number, instrument: Instrument, level: number][]> = {
  brushes: [
    [0, 'brush', 0.16],
    [1, 'hat', 0.12],
    [1.5, 'hat', 0.07],
    [2, 'brush', 0.16],
    [3, 'hat', 0.12],
    [3.5, 'hat', 0.07],
    [0, 'kick', 0.16],
  ],
  pop: [
    [0, 'kick', 0.5],
    [1, 'snare', 0.32],
    [2, 'kick', 0.45],
    [2.5, 'kick', 0.3],
    [3, 'snare', 0.34],
    ...[0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5].map(
      beat => [beat, 'hat', beat % 1 ? 0.07 : 0.12] as [number, Instrument, number],
    ),
  ],
  dance: [
    [0, 'kick', 0.55],
    [1, 'kick', 0.55],
    [1, 'clap', 0.22],
    [2, 'kick', 0.55],
    [3, 'kick', 0.55],
    [3, 'clap', 0.22],
    ...[0.5, 1.5, 2.5, 3.5].map(beat => [beat, 'hat', 0.16] as [number, Instrument, number]),
  ],
  lazy: [
    [0, 'kick', 0.45],
    [1, 'snare', 0.22],
    [1.75, 'kick', 0.25],
    [2.5, 'kick', 0.38],
    [3, 'snare', 0.24],
    ...[0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5].map(
      beat => [beat, 'hat', beat % 1 ? 0.06 : 0.1] as [number, Instrument, number],
    ),
  ],
  shaker: [
    ...[0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5].map(
      beat => [beat, 'shaker', beat % 2 === 1 ? 0.14 : 0.07] as [number, Instrument, number],
    ),
    [0, 'kick', 0.22],
    [2.5, 'kick', 0.16],
  ],
};
