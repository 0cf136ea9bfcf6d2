import { setImmediate } from 'node:timers/promises';
import type { Note, Song } from './composeSong.ts';
import { createRandom } from './createRandom.ts';
import { INSTRUMENTS, SAMPLE_RATE } from './instruments.ts';
import type { Style } from './Style.ts';

/** Plays a song: 32-bit samples, left and right in turn. Others get their turn in between. */
export async function playSong(song: Song, { room, air }: Pick<Style, 'room' | 'air'>): Promise<Float32Array> {
  const whole = new Float32Array(Math.ceil(song.seconds * SAMPLE_RATE));
  const tones = new Map<string, Float32Array>();
  for (const { notes, startsAtSeconds } of song.passages) {
    const passage = playNotes(notes, tones);
    for (const seconds of startsAtSeconds) add(passage, 1, whole, seconds);
    await setImmediate();
  }
  if (air) addAir(whole, air);
  return placeInRoom(whole, room);
}

function playNotes(notes: Note[], tones: Map<string, Float32Array>): Float32Array {
  const played = notes.map(note => {
    const seconds = Math.ceil(note.seconds * 20) / 20;
    const name = `${note.instrument} ${note.pitch} ${seconds}`;
    const tone = tones.get(name) ?? INSTRUMENTS[note.instrument](440 * 2 ** ((note.pitch - 69) / 12), seconds);
    tones.set(name, tone);
    return { ...note, tone };
  });
  const end = Math.max(...played.map(({ atSeconds, tone }) => atSeconds * SAMPLE_RATE + tone.length));
  const sound = new Float32Array(Math.ceil(end));
  for (const { tone, atSeconds, level } of played) add(tone, level, sound, atSeconds);
  return sound;
}

function add(sound: Float32Array, level: number, to: Float32Array, atSeconds: number): void {
  const start = Math.floor(atSeconds * SAMPLE_RATE);
  const end = Math.min(sound.length, to.length - start);
  for (let i = 0; i < end; i++) to[start + i]! += sound[i]! * level;
}

/** Four delays that feed each other: what a room does with a sound, a little different for each ear. */
function placeInRoom(sound: Float32Array, share: number): Float32Array {
  const heard = new Float32Array(2 * sound.length);
  const a = new Float32Array(1557);
  const b = new Float32Array(1973);
  const c = new Float32Array(2441);
  const d = new Float32Array(3067);
  const kept = 0.36 + 0.12 * share; // of each of the four, and every one hears all
  let [atA, atB, atC, atD] = [0, 0, 0, 0];
  let [dullA, dullB, dullC, dullD] = [0, 0, 0, 0];
  for (let i = 0; i < sound.length; i++) {
    dullA += 0.45 * (a[atA]! - dullA);
    dullB += 0.45 * (b[atB]! - dullB);
    dullC += 0.45 * (c[atC]! - dullC);
    dullD += 0.45 * (d[atD]! - dullD);
    const now = sound[i]! + 1e-9; // keeps the tail away from numbers so small that they are slow
    a[atA] = now + kept * (dullA + dullB + dullC + dullD);
    b[atB] = now + kept * (dullA - dullB + dullC - dullD);
    c[atC] = now + kept * (dullA + dullB - dullC - dullD);
    d[atD] = now + kept * (dullA - dullB - dullC + dullD);
    if (++atA === a.length) atA = 0;
    if (++atB === b.length) atB = 0;
    if (++atC === c.length) atC = 0;
    if (++atD === d.length) atD = 0;
    heard[2 * i] = now + share * (dullA + dullC);
    heard[2 * i + 1] = now + share * (dullB + dullD);
  }
  return heard;
}

const WAVE_SECONDS = 6;

/** Some seconds of weather, over and over. */
function addAir(to: Float32Array, air: NonNullable<Style['air']>): void {
  const random = createRandom(air);
  const sound = new Float32Array(WAVE_SECONDS * SAMPLE_RATE);
  let low = 0;
  let drop = 0;
  for (let i = 0; i < sound.length; i++) {
    const noise = random.next() * 2 - 1;
    if (air === 'sea') {
      low += 0.05 * (noise - low);
      sound[i] = low * 0.2 * Math.sin((Math.PI * i) / sound.length) ** 2;
    } else {
      const [rarity, fade, level, hum] = air === 'rain' ? [0.9996, 0.992, 0.05, 0.025] : [0.9999, 0.9, 0.12, 0.006];
      if (noise > rarity) drop = random.between(0.2, 1);
      drop *= fade;
      low += 0.3 * (noise - low);
      sound[i] = low * hum + drop * noise * level;
    }
  }
  for (let seconds = 0; seconds * SAMPLE_RATE < to.length; seconds += WAVE_SECONDS) add(sound, 1, to, seconds);
}
