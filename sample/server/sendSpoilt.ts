import type { ServerResponse } from 'node:http';
import { setImmediate } from 'node:timers/promises';
import type { Misbehaviour } from './Misbehaviour';

/** What people read. */
const TEXTS =
  /^((Series|Season|Sort)?Name|(Original|Display|Episode)?Title|Album(Artist)?|Artists|Overview|Taglines|Genres|Tags|Role|OfficialRating)$/;
const LETTERS = [...'abcdefghijklmnopqrstuvwxyzåçéñöüßŁΩж'];

/** Sends an answer as the misbehaviour has it. */
export async function sendSpoilt(response: ServerResponse, answer: unknown, misbehaviour: Misbehaviour): Promise<void> {
  const text = JSON.stringify(answer, (key, value) => spoil(key, value, misbehaviour));
  if (!misbehaviour.dribbles) return void response.end(text);
  for (const byte of Buffer.from(text)) {
    if (response.destroyed) return;
    response.write(Uint8Array.of(byte));
    await setImmediate();
  }
  response.end();
}

function spoil(key: string, value: unknown, { listLength, wordLength }: Misbehaviour): unknown {
  const isList = Array.isArray(value) && value.length > 0;
  if (wordLength && TEXTS.test(key)) {
    if (typeof value === 'string') return makeWord(value, wordLength);
    if (isList) return value.map(each => (typeof each === 'string' ? makeWord(each, wordLength) : each));
  }
  if (!listLength || !isList || !['', 'Items'].includes(key)) return value;
  return Array.from({ length: listLength }, (_, index) => value[index % value.length]);
}

/** Begins like the text, so that people find it again. */
function makeWord(text: string, length: number): string {
  const start = text.replace(/\s/g, '');
  const rest = Array.from({ length }, (_, index) => LETTERS[(index * index + start.length * index) % LETTERS.length]);
  return (start + rest.join('')).slice(0, length);
}
