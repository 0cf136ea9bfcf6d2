type ReadBytes = (from: number, count: number) => Promise<{ bytes: DataView; fileLength: number }>;

const LONGEST_HEADER = 16;
/** Whole films have fewer parts at their top. */
const MOST_PARTS = 100;
const MATROSKA = 0x1a45dfa3;
const MP4 = 0x66747970; // "ftyp"
const TRANSPORT_STREAM = 0x47;

/**
 * Whether the file is as long as it says itself. A film that ends too soon is either cut off, or only its subtitles go on
 * for longer. False, where nobody knows.
 */
export async function hasWholeFile(read: ReadBytes): Promise<boolean> {
  let measure: ((part: DataView) => number | undefined) | undefined;
  for (let [at, count] = [0, 0]; count < MOST_PARTS; count++) {
    const { bytes, fileLength } = await read(at, LONGEST_HEADER);
    // It says nothing, and its length is guessed from its last piece: only a clock that began anew ends it too soon.
    if (at === 0 && bytes.getUint8(0) === TRANSPORT_STREAM) return true;
    measure ??= bytes.getUint32(0) === MATROSKA ? measureElement : bytes.getUint32(4) === MP4 ? measureBox : undefined;
    const length = measure?.(bytes);
    if (!length) return false;
    at += length;
    if (at >= fileLength) return at === fileLength;
  }
  return false;
}

/** Matroska: the name has four bytes here. How many the length has, tell the zeros that it begins with. */
function measureElement(part: DataView): number | undefined {
  const bytes = Math.clz32(part.getUint8(4)) - 23;
  if (bytes > 8) return undefined;
  const marked = part.getBigUint64(4) >> BigInt(64 - 8 * bytes);
  const mark = 1n << BigInt(7 * bytes);
  const isUnknown = marked === 2n * mark - 1n; // it was written while it was sent
  return isUnknown ? undefined : 4 + bytes + Number(marked - mark);
}

/** MP4: long boxes have their length behind the name. */
function measureBox(part: DataView): number | undefined {
  const length = part.getUint32(0);
  return length === 1 ? Number(part.getBigUint64(8)) : length;
}
