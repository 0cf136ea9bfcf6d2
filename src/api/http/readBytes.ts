import { mostAnswerBytes } from '../../common/mostAnswerBytes';

/**
 * The whole body of an answer. The browser's own `text` and `arrayBuffer` take thirty times as long for a body that
 * comes from a script, and keep to themselves why one broke off.
 */
export async function readBytes({ body }: Response): Promise<Uint8Array<ArrayBuffer>> {
  const parts: Uint8Array[] = [];
  let length = 0;
  for await (const part of body ?? []) {
    parts.push(part);
    length += part.length;
    if (length > mostAnswerBytes) throw new Error('The answer is too long');
  }
  const bytes = new Uint8Array(length);
  for (const part of parts.reverse()) {
    length -= part.length;
    bytes.set(part, length);
  }
  return bytes;
}
