import { mostAnswerBytes } from '../../common/mostAnswerBytes';
import type { ServerAnswer } from './ServerAnswer';

/** In memory, beside its bytes: else an answer in pieces of one byte would take a hundred times its size. */
const PART_COSTS_BYTES = 200;

/** An unpacked body that breaks off where it gets too long. */
export async function* limitBody(body: ServerAnswer['body'], mostBytes = mostAnswerBytes): AsyncGenerator<Uint8Array> {
  let left = mostBytes;
  for await (const part of body) {
    left -= part.length + PART_COSTS_BYTES;
    if (left < 0) throw new Error('The answer is too long');
    yield part;
  }
}
