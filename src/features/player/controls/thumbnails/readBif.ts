/** What lies in a BIF file: a picture for each moment, one after the other. */
export interface PictureFile {
  readonly intervalMs: number;
  /** JPEG files, by how many intervals have passed. */
  readonly pictures: ReadonlyMap<number, Uint8Array<ArrayBuffer>>;
}

const MAGIC = [0x89, 0x42, 0x49, 0x46, 0x0d, 0x0a, 0x1a, 0x0a];
const INDEX_AT = 64;
const ENTRY_BYTES = 8;
const USUAL_INTERVAL_MS = 1000;
/** One a second, for a day. */
const MOST_PICTURES = 24 * 60 * 60;

/** Nothing, where the file is of another kind or version, or where its index leads astray. */
export function readBif(bytes: Uint8Array<ArrayBuffer>): PictureFile | undefined {
  if (bytes.length < INDEX_AT || MAGIC.some((byte, place) => bytes[place] !== byte)) return undefined;
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  const read = (place: number) => view.getUint32(place, true);
  const [version, count, intervalMs] = [read(8), read(12), read(16) || USUAL_INTERVAL_MS];
  const indexEnd = INDEX_AT + count * ENTRY_BYTES;
  if (version !== 0 || count === 0 || count > MOST_PICTURES || indexEnd > bytes.length) return undefined;

  const pictures = new Map<number, Uint8Array<ArrayBuffer>>();
  let end = bytes.length;
  for (let entry = indexEnd - ENTRY_BYTES; entry >= INDEX_AT; entry -= ENTRY_BYTES) {
    const [moment, start] = [read(entry), read(entry + 4)];
    if (start < indexEnd || start > end) return undefined;
    if (!pictures.has(moment)) pictures.set(moment, bytes.subarray(start, end));
    end = start;
  }
  return { intervalMs, pictures };
}
