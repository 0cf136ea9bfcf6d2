/** A call that programs of a Linux desktop send each other over the session's bus. */
export interface BusCall {
  destination: string;
  path: string;
  interface: string;
  member: string;
  /** The types of what `body` holds. */
  signature?: string;
  body?: BusWriter;
}

export interface BusMessage {
  kind: 'call' | 'answer' | 'failure' | 'signal';
  /** Of a signal, or of the failure. */
  name: string;
  /** The call's number that it answers. */
  answers: number;
  body: Buffer;
}

const KINDS = { 1: 'call', 2: 'answer', 3: 'failure', 4: 'signal' } as const;
const FIELDS = { path: 1, interface: 2, member: 3, failure: 4, answers: 5, destination: 6, signature: 8 };
const HEADER_BYTES = 16;

/** Each value begins at a multiple of its own size. */
export class BusWriter {
  readonly #bytes: number[] = [];

  align(size: number): this {
    while (this.#bytes.length % size > 0) this.#bytes.push(0);
    return this;
  }
  byte(value: number): this {
    this.#bytes.push(value);
    return this;
  }
  number(value: number): this {
    const bytes = Buffer.alloc(4);
    bytes.writeUInt32LE(value >>> 0);
    this.align(4).#bytes.push(...bytes);
    return this;
  }
  text(value: string): this {
    const bytes = Buffer.from(value.replaceAll('\0', ''));
    this.number(bytes.length).#bytes.push(...bytes, 0);
    return this;
  }
  type(signature: string): this {
    this.#bytes.push(signature.length, ...Buffer.from(signature), 0);
    return this;
  }
  /** Of items that begin at multiples of this size. */
  list(itemSize: number, write: () => void): this {
    const lengthAt = this.number(0).#bytes.length - 4;
    const start = this.align(itemSize).#bytes.length;
    write();
    const length = Buffer.alloc(4);
    length.writeUInt32LE(this.#bytes.length - start);
    this.#bytes.splice(lengthAt, 4, ...length);
    return this;
  }
  end(): Buffer {
    return Buffer.from(this.#bytes);
  }
}

export function writeCall(number: number, { signature, body, ...call }: BusCall): Buffer {
  const content = body?.end() ?? Buffer.alloc(0);
  const header = new BusWriter().byte('l'.charCodeAt(0)).byte(1).byte(0).byte(1).number(content.length).number(number);
  const field = (name: keyof typeof FIELDS, type: string) => header.align(8).byte(FIELDS[name]).type(type);
  header.list(8, () => {
    field('path', 'o').text(call.path);
    for (const name of ['interface', 'member', 'destination'] as const) field(name, 's').text(call[name]);
    if (signature) field('signature', 'g').type(signature);
  });
  return Buffer.concat([header.align(8).end(), content]);
}

/** Takes the first message off, once all of it is there. */
export function readMessage(data: Buffer): { message: BusMessage; rest: Buffer } | undefined {
  if (data.length < HEADER_BYTES) return;
  const fieldsEnd = HEADER_BYTES + data.readUInt32LE(12);
  const bodyStart = Math.ceil(fieldsEnd / 8) * 8;
  const end = bodyStart + data.readUInt32LE(4);
  if (data.length < end) return;
  const message: BusMessage = {
    kind: KINDS[data[1] as keyof typeof KINDS],
    name: '',
    answers: 0,
    body: data.subarray(bodyStart, end),
  };
  for (let at = HEADER_BYTES; at < fieldsEnd; at = Math.ceil(at / 8) * 8) {
    const field = data[at];
    const type = String.fromCharCode(data[at + 2]!);
    at += 4; // the field's number, and its type as a text of one letter
    if (type === 'g') {
      at += data[at]! + 2;
      continue;
    }
    const value = data.readUInt32LE(at);
    if (field === FIELDS.answers) message.answers = value;
    if (field === FIELDS.member || field === FIELDS.failure) message.name = readText(data, at);
    at += type === 'u' ? 4 : 4 + value + 1;
  }
  return { message, rest: data.subarray(end) };
}

export function readText(data: Buffer, at: number): string {
  return data.toString('utf8', at + 4, at + 4 + data.readUInt32LE(at));
}
