import type { ServerAnswer } from './ServerAnswer';

/** More than any answer needs that the app holds as a whole. */
const MOST_BYTES = 64 * 1024 ** 2;
/** In memory, beside its bytes: else an answer in pieces of one byte would take a hundred times its size. */
const PART_COSTS_BYTES = 200;

/** An unpacked body that breaks off where it gets too long: one without end would fill the memory. */
export async function* limitBody(body: ServerAnswer['body'], mostBytes = MOST_BYTES): AsyncGenerator<Uint8Array> {
  let left = mostBytes;
  for await (const part of body) {
    left -= part.length + PART_COSTS_BYTES;
    if (left < 0) throw new Error('The answer is too long');
    yield part;
  }
}
