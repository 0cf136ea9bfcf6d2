/*
 * Turns a composed song into mono samples. Each passage is mixed once from its notes and then
 * added to the whole at every second where it starts; weather or record noise and the fade-out
 * come last. Song and passage lie in reused memory, so a passage has to be added everywhere before
 * the next one is mixed.
 */
import type { Note, Song } from './composeSong';
import { createRandom } from './createRandom';
import { INSTRUMENTS } from './instruments';
import { reuseMemory, SAMPLE_RATE } from './reuseMemory';
import type { Style } from './Style';

/**
 * Song and passage need a memory each, as one is added into the other.
 */
const startSong = reuseMemory();
const startPassage = reuseMemory();

/** Plays a song for one ear, as 32-bit samples. They last until the next song is played. */
export function playSong(song: Song, air: Style['air']): Float32Array {
  const whole = startSong(song.seconds);
  for (const { notes, startsAtSeconds } of song.passages) {
    const passage = playNotes(notes);
    for (const seconds of startsAtSeconds) add(passage, 1, whole, seconds);
  }
  // Before the fade-out, so that the air dies away with the music.
  if (air) addAir(whole, air);
  fadeOut(whole);
  return whole;
}

const FADE_OUT_SECONDS = 3;

function fadeOut(sound: Float32Array): void {
  const length = FADE_OUT_SECONDS * SAMPLE_RATE;
  for (let i = 1; i <= length; i++) sound[sound.length - i]! *= i / length;
}

const LONGEST_TONE_SECONDS = 8;

function playNotes(notes: Note[]): Float32Array {
  const passage = startPassage(Math.max(...notes.map(({ atSeconds }) => atSeconds)) + LONGEST_TONE_SECONDS);
  const tones = new Map<string, Note[]>();
  for (const note of notes) {
    // Lengths are rounded up to twentieths of a second, so 0.41 and 0.44 both give 9 and share the
    // tone of whichever note comes first.
    const name = `${note.instrument} ${note.pitch} ${Math.ceil(note.seconds * 20)}`;
    tones.set(name, [...(tones.get(name) ?? []), note]);
  }
  for (const same of tones.values()) {
    const { instrument, pitch, seconds } = same[0]!;
    // Pitch 69 is 440 Hz and twelve steps double it: 81 gives 880.
    const tone = INSTRUMENTS[instrument](440 * 2 ** ((pitch - 69) / 12), seconds);
    for (const { level, atSeconds } of same) add(tone, level, passage, atSeconds);
  }
  return passage;
}

function add(sound: Float32Array, level: number, to: Float32Array, atSeconds: number): void {
  const start = Math.floor(atSeconds * SAMPLE_RATE);
  // Cuts what would run past the end; a start beyond it leaves nothing to add.
  const end = Math.min(sound.length, to.length - start);
  for (let i = 0; i < end; i++) to[start + i]! += sound[i]! * level;
}

const AIR_SECONDS = 6;
const airs = new Map<string, Float32Array>();

/** Some seconds of weather or of an old record, over and over. */
function addAir(to: Float32Array, air: NonNullable<Style['air']>): void {
  const sound = airs.get(air) ?? makeAir(air);
  airs.set(air, sound);
  for (let seconds = 0; seconds * SAMPLE_RATE < to.length; seconds += AIR_SECONDS) add(sound, 1, to, seconds);
}

function makeAir(air: NonNullable<Style['air']>): Float32Array {
  const random = createRandom(air);
  const [rarity, fade, level, hum] = air === 'rain' ? [0.9992, 0.985, 0.05, 0.025] : [0.9998, 0.8, 0.12, 0.006];
  let low = 0;
  let drop = 0;
  return new Float32Array(AIR_SECONDS * SAMPLE_RATE).map((_, i, { length }) => {
    const noise = random.next() * 2 - 1;
    if (air === 'sea') {
      low += 0.05 * (noise - low);
      // Falls to nothing at both ends, so that the loop has no audible seam.
      return low * 0.2 * Math.sin((Math.PI * i) / length) ** 2;
    }
    if (noise > rarity) drop = random.between(0.2, 1);
    drop *= fade;
    low += 0.3 * (noise - low);
    return low * hum + drop * noise * level;
  });
}
