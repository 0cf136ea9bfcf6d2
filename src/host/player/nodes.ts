import koffi from 'koffi';
import type { Pointer } from './libmpv';

/** What libmpv takes and gives in its own structures: no text is written or parsed on the way. */
export type Value = null | string | number | boolean | Value[] | { [key: string]: Value };

export const FORMAT = { none: 0, text: 1, flag: 3, integer: 4, double: 5, node: 6, list: 7, map: 8 };
const NODE_BYTES = 16;

const readPointer = (at: Pointer) => BigInt(koffi.decode.uint64(at));

/** Reads a mpv_node and everything it points to. */
export function readNode(at: Pointer): Value {
  const format = koffi.decode.int32(at + 8n);
  switch (format) {
    case FORMAT.text:
      return koffi.decode.string(readPointer(at));
    case FORMAT.flag:
      return koffi.decode.int32(at) !== 0;
    case FORMAT.integer:
      return Number(koffi.decode.int64(at));
    case FORMAT.double:
      return koffi.decode.double(at);
    case FORMAT.list:
    case FORMAT.map:
      return readList(readPointer(at), format === FORMAT.map);
    default:
      return null;
  }
}

function readList(at: Pointer, isMap: boolean): Value {
  const count = koffi.decode.int32(at);
  const values = readPointer(at + 8n);
  const keys = readPointer(at + 16n);
  const items = Array.from({ length: count }, (_, i) => readNode(values + BigInt(i * NODE_BYTES)));
  if (!isMap) return items;
  return Object.fromEntries(items.map((item, i) => [koffi.decode.string(readPointer(keys + BigInt(i * 8))), item]));
}

/** Calls `use` with the value as a mpv_node; its memory lives exactly as long as that call. */
export function withNode<T>(value: Value, use: (node: Buffer) => T): T {
  // An address does not keep a buffer alive for the garbage collector, this list does.
  const parts: Buffer[] = [];
  const node = Buffer.alloc(NODE_BYTES);
  writeNode(value, node, 0, parts);
  const result = use(node);
  parts.length = 0;
  return result;
}

function writeNode(value: Value, target: Buffer, at: number, parts: Buffer[]): void {
  const place = (part: Buffer) => {
    parts.push(part);
    return koffi.address(part);
  };
  const text = (content: string) => place(Buffer.from(`${content}\0`));

  if (value === null) return;
  if (typeof value === 'string') {
    target.writeBigUInt64LE(text(value), at);
    target.writeInt32LE(FORMAT.text, at + 8);
  } else if (typeof value === 'boolean') {
    target.writeInt32LE(value ? 1 : 0, at);
    target.writeInt32LE(FORMAT.flag, at + 8);
  } else if (typeof value === 'number') {
    if (Number.isInteger(value)) target.writeBigInt64LE(BigInt(value), at);
    else target.writeDoubleLE(value, at);
    target.writeInt32LE(Number.isInteger(value) ? FORMAT.integer : FORMAT.double, at + 8);
  } else {
    const isList = Array.isArray(value);
    const items = isList ? value : Object.values(value);
    const nodes = Buffer.alloc(Math.max(1, items.length) * NODE_BYTES);
    for (const [i, item] of items.entries()) writeNode(item, nodes, i * NODE_BYTES, parts);
    const list = Buffer.alloc(24);
    list.writeInt32LE(items.length, 0);
    list.writeBigUInt64LE(place(nodes), 8);
    if (!isList) {
      const keys = Buffer.alloc(Math.max(1, items.length) * 8);
      for (const [i, key] of Object.keys(value).entries()) keys.writeBigUInt64LE(text(key), i * 8);
      list.writeBigUInt64LE(place(keys), 16);
    }
    target.writeBigUInt64LE(place(list), at);
    target.writeInt32LE(isList ? FORMAT.list : FORMAT.map, at + 8);
  }
}
