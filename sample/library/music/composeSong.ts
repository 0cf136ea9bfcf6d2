import { createRandom, type Random } from './createRandom';
import type { Instrument } from './instruments';
import { BASS_PATTERNS, CHORD_PATTERNS, DRUM_PATTERNS, RHYTHMS, SCALES, type Style } from './Style';

export interface Song {
  passages: Passage[];
  seconds: number;
  /** Where a line of words would begin. */
  phrasesAtSeconds: number[];
}

/** Notes that a song repeats. */
interface Passage {
  notes: Note[];
  startsAtSeconds: number[];
}

export interface Note {
  instrument: Instrument;
  /** In half-tones; 69 is the A of a tuning fork. */
  pitch: number;
  atSeconds: number;
  seconds: number;
  level: number;
}

interface Section {
  /** A chord a bar, as steps of the scale. */
  chords: number[];
  tune?: Tune;
  instrument?: Instrument;
  hasDrums?: boolean;
}

/** Eight bars of melody: when each note begins, and on which step of the scale it lies. */
type Tune = { beat: number; beats: number; step: number }[];

const LONGEST_SONG_SECONDS = 100;
/** Small speakers don't play what lies below. */
const LOWEST_PITCH = 31;

/** A short song: the title alone decides on its key, speed and tune. */
export function composeSong(title: string, style: Style): Song {
  const random = createRandom(title);
  const beatsPerBar = style.beatsPerBar ?? 4;
  const secondsPerBeat = 60 / random.between(...style.beatsPerMinute);
  const secondsPerBar = beatsPerBar * secondsPerBeat;
  const key = 55 + Math.floor(random.between(-3, 4));

  const passages = new Map<string, Passage>();
  type Play = (instrument: Instrument, pitch: number, beat: number, beats: number, level: number) => void;
  const playAt = (bar: number, name: string, write: (play: Play) => void) => {
    let passage = passages.get(name);
    if (!passage) {
      const notes: Note[] = [];
      write((instrument, pitch, beat, beats, level) => {
        const swung = beat % 1 === 0.5 ? beat + (style.swing ?? 0) : beat;
        const atSeconds = swung * secondsPerBeat + random.next() * 0.008; // nobody plays like a clock
        const played = level * random.between(0.85, 1);
        notes.push({ instrument, pitch, atSeconds, seconds: beats * secondsPerBeat, level: played });
      });
      passage = { notes, startsAtSeconds: [] };
      passages.set(name, passage);
    }
    passage.startsAtSeconds.push(bar * secondsPerBar);
  };

  const pitchOf = (step: number, chord: number) => {
    const degree = mod7(step);
    // The fifth chord of a minor key leads home only with its third raised.
    const raised = style.scale === 'minor' && chord === 4 && degree === 6 ? 1 : 0;
    return key + 12 * Math.floor(step / 7) + SCALES[style.scale][degree]! + raised;
  };
  const playChords = (bar: number, chords: number[], pattern = style.chords.pattern) =>
    playAt(bar, `${pattern} ${chords}`, play => {
      for (const [i, chord] of chords.entries()) {
        const pitches = arrange(
          (style.seventhChords ? [0, 2, 4, 6] : [0, 2, 4]).map(step => pitchOf(chord + step, chord)),
          key + 5,
        );
        const start = i * beatsPerBar;
        for (const [beat, beats, chosen = [0, 1, 2, 3]] of CHORD_PATTERNS[pattern]!) {
          if (beat >= beatsPerBar) continue;
          for (const note of chosen) {
            play(style.chords.instrument, pitches[note]!, start + beat, beats, style.chords.level);
          }
        }
        for (const pitch of style.carpet ? pitches : []) {
          play(style.carpet!.instrument, pitch, start, beatsPerBar, style.carpet!.level);
        }
      }
    });
  const playBass = (bar: number, chords: number[]) => {
    const bass = style.bass;
    if (!bass) return;
    playAt(bar, `bass ${chords}`, play => {
      for (const [i, chord] of chords.entries()) {
        const lowest = chord > 4 ? chord - 7 : chord;
        for (const [beat, beats, step] of BASS_PATTERNS[bass.pattern]!) {
          if (beat >= beatsPerBar) continue;
          const pitch = pitchOf(lowest + step, chord) - 24;
          play(bass.instrument, pitch < LOWEST_PITCH ? pitch + 12 : pitch, i * beatsPerBar + beat, beats, bass.level);
        }
      }
    });
  };
  const playDrums = (bar: number) =>
    playAt(bar, 'drums', play => {
      for (const [beat, instrument, level] of DRUM_PATTERNS[style.drums!]!) play(instrument, 0, beat, 1, level);
    });
  const playTune = (bar: number, { chords, tune, instrument }: Required<Omit<Section, 'hasDrums'>>) =>
    playAt(bar, `tune ${chords}`, play => {
      for (const { beat, beats, step } of tune) {
        const pitch = pitchOf(step, chords[Math.floor(beat / beatsPerBar)]!) + 12;
        play(instrument, pitch, beat, beats, style.melody.level);
      }
    });

  const [verseChords, middleChords] = pickTwo(style.progressions, random).map(readProgression) as [number[], number[]];
  const verse = {
    chords: verseChords,
    tune: writeTune(verseChords, style, random),
    instrument: style.melody.instrument,
  };
  const middle = {
    chords: middleChords,
    tune: writeTune(middleChords, style, random),
    instrument: style.second ?? style.melody.instrument,
  };
  const sections: Section[] = [
    { chords: verseChords.slice(0, 4) },
    verse,
    { ...verse, hasDrums: true },
    { ...middle, hasDrums: true },
    { ...verse, hasDrums: true },
  ];
  const countBars = () => sections.reduce((bars, section) => bars + section.chords.length, 2);
  while (countBars() * secondsPerBar > LONGEST_SONG_SECONDS) sections.splice(1, 1);

  const phrasesAtSeconds: number[] = [];
  let bar = 0;
  for (const { chords, tune, instrument, hasDrums } of sections) {
    for (let i = 0; i < chords.length; i += 4) {
      playChords(bar + i, chords.slice(i, i + 4));
      if (tune) playBass(bar + i, chords.slice(i, i + 4));
    }
    if (tune && instrument) {
      playTune(bar, { chords, tune, instrument });
      for (let i = 0; i < chords.length; i += 2) phrasesAtSeconds.push((bar + i) * secondsPerBar);
    }
    for (const end = bar + chords.length; bar < end; bar++) {
      if (hasDrums && style.drums) playDrums(bar);
    }
  }
  playChords(bar, [0], 'held');
  return { passages: [...passages.values()], seconds: countBars() * secondsPerBar + 1, phrasesAtSeconds };
}

const mod7 = (step: number) => ((step % 7) + 7) % 7;

/** "1564" for four bars is played twice; a longer one fills the eight bars by itself. */
function readProgression(text: string): number[] {
  const chords = [...text].map(step => Number(step) - 1);
  return chords.length === 8 ? chords : [...chords, ...chords];
}

function pickTwo(choices: string[], random: Random): [string, string] {
  const first = random.pick(choices);
  return [first, random.pick(choices.filter(choice => choice !== first))];
}

/** Moves each note to the place nearest to the middle, so that chords follow each other smoothly; four notes in all. */
function arrange(pitches: number[], middle: number): number[] {
  const near = pitches.map(pitch => pitch - 12 * Math.round((pitch - middle) / 12)).sort((a, b) => a - b);
  return near.length === 4 ? near : [...near, near[0]! + 12];
}

/**
 * Two bars make a motif. It is answered, comes back, and ends on a note of the chord: what returns is what makes a
 * tune of notes.
 */
function writeTune(chords: number[], style: Style, random: Random): Tune {
  const beatsPerBar = style.beatsPerBar ?? 4;
  const motif = random.pick(RHYTHMS[style.melody.rhythms]!);
  const answer = random.pick(RHYTHMS[style.melody.rhythms]!).filter(beat => beat < 1.5 * beatsPerBar);
  const moves = Array.from({ length: 12 }, () => random.pick([-2, -1, -1, 1, 1, 2]));
  const firstStep = random.pick([2, 4, 7]);
  const tune: Tune = [];
  let step = firstStep;
  for (let part = 0; part < 4; part++) {
    const isAnswer = part % 2 === 1;
    const beats = isAnswer ? answer : motif;
    if (!isAnswer) step = firstStep;
    for (const [i, beat] of beats.entries()) {
      const at = part * 2 * beatsPerBar + beat;
      const isLast = isAnswer && i === beats.length - 1;
      if (i || isAnswer) step += moves[(i + part) % moves.length]!; // the second answer is another one
      if (step > 10) step -= 3;
      if (step < 0) step += 3;
      if (beat % 2 === 0 || isLast) step = moveIntoChord(step, chords[Math.floor(at / beatsPerBar)]!);
      const until = beats[i + 1] ?? 2 * beatsPerBar;
      tune.push({ beat: at, beats: Math.min(until - beat, isLast ? 3 : 2) * 0.95, step });
    }
  }
  return tune;
}

function moveIntoChord(step: number, chord: number): number {
  return [0, 1, -1].map(move => step + move).find(near => [0, 2, 4].includes(mod7(near - chord)))!;
}
