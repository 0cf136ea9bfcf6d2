/** A value begins with its kind. */
const KINDS = {
  ...{ nothing: 0, yes: 1, no: 2, int: 3, long: 4, fraction: 6, text: 7, list: 12, map: 13 },
  entry: 128,
};
/** In place of a short length, these announce one of two and one of four bytes. */
const SHORT_FOLLOWS = 254;
const INT_FOLLOWS = 255;
const FRACTION_BYTES = 8;

/** Travels as one that may have digits after the point, also where it has none. */
export class Fraction {
  constructor(readonly value: number) {}
}
/** What the system is to play or to show, as a list of facts. */
export class Entry {
  constructor(readonly facts: readonly unknown[]) {}
}

/** Takes null, truth values, whole numbers, texts, lists, and the two above. */
export function writeBytes(message: unknown): Uint8Array {
  const bytes: number[] = [];
  write(message);
  return Uint8Array.from(bytes);

  function write(value: unknown): void {
    if (typeof value === 'boolean') bytes.push(value ? KINDS.yes : KINDS.no);
    else if (typeof value === 'number') {
      const isShort = value === (value | 0);
      bytes.push(isShort ? KINDS.int : KINDS.long);
      add(isShort ? Int32Array.of(value) : BigInt64Array.of(BigInt(value)));
    } else if (value instanceof Fraction) {
      bytes.push(KINDS.fraction);
      while (bytes.length % FRACTION_BYTES > 0) bytes.push(0);
      add(Float64Array.of(value.value));
    } else if (typeof value === 'string') {
      const text = new TextEncoder().encode(value);
      bytes.push(KINDS.text);
      writeLength(text.length);
      add(text);
    } else if (Array.isArray(value)) {
      bytes.push(KINDS.list);
      writeLength(value.length);
      for (const each of value) write(each);
    } else if (value instanceof Entry) {
      bytes.push(KINDS.entry);
      write(value.facts);
    } else bytes.push(KINDS.nothing);
  }

  function writeLength(length: number): void {
    if (length < SHORT_FOLLOWS) return void bytes.push(length);
    const isShort = length < 2 ** 16;
    bytes.push(isShort ? SHORT_FOLLOWS : INT_FOLLOWS);
    add(isShort ? Uint16Array.of(length) : Uint32Array.of(length));
  }

  function add({ buffer }: { buffer: ArrayBufferLike }): void {
    for (const byte of new Uint8Array(buffer)) bytes.push(byte);
  }
}

/** Fails where the bytes are no message. */
export function readBytes(bytes: Uint8Array): unknown {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  let place = 0;
  const readers: Record<number, () => unknown> = {
    [KINDS.nothing]: () => null,
    [KINDS.yes]: () => true,
    [KINDS.no]: () => false,
    [KINDS.int]: () => view.getInt32(take(4), true),
    [KINDS.long]: () => Number(view.getBigInt64(take(8), true)),
    [KINDS.fraction]() {
      place = Math.ceil(place / FRACTION_BYTES) * FRACTION_BYTES;
      return view.getFloat64(take(FRACTION_BYTES), true);
    },
    [KINDS.text]() {
      const length = readLength();
      return new TextDecoder().decode(new DataView(bytes.buffer, bytes.byteOffset + take(length), length));
    },
    [KINDS.list]: () => Array.from({ length: readLength() }, read),
    [KINDS.map]: () => new Map(Array.from({ length: readLength() }, () => [read(), read()])),
    [KINDS.entry]: () => new Entry(read() as unknown[]),
  };
  return read();

  function read(): unknown {
    const kind = view.getUint8(take(1));
    const readValue = readers[kind];
    if (!readValue) throw new Error(`The message has a value of the unknown kind ${kind}`);
    return readValue();
  }

  function readLength(): number {
    const length = view.getUint8(take(1));
    if (length === SHORT_FOLLOWS) return view.getUint16(take(2), true);
    return length === INT_FOLLOWS ? view.getUint32(take(4), true) : length;
  }

  /** The answer is where they begin. */
  function take(count: number): number {
    place += count;
    return place - count;
  }
}
