import { mostAnswerBytes } from '../../common/mostAnswerBytes';

type Parts = readonly Uint8Array<ArrayBuffer>[];

/** The whole body of an answer. */
export const readBytes = async (response: Response): Promise<Uint8Array<ArrayBuffer>> =>
  joinParts(await readParts(response));

/**
 * The whole body, as it comes. The browser's own `text` and `arrayBuffer` take thirty times as long for a body that comes
 * from a script, and keep to themselves why one broke off.
 */
export async function readParts({ body }: Response): Promise<Parts> {
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let length = 0;
  for await (const part of body ?? []) {
    parts.push(part);
    length += part.length;
    if (length > mostAnswerBytes) throw new Error('The answer is too long');
  }
  return parts;
}

export const lengthOf = (parts: Parts): number => parts.reduce((length, part) => length + part.length, 0);

export function joinParts(parts: Parts): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(lengthOf(parts));
  let length = 0;
  for (const part of parts) {
    bytes.set(part, length);
    length += part.length;
  }
  return bytes;
}
