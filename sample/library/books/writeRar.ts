import { writeFile } from 'node:fs/promises';
import { crc32 } from 'node:zlib';
import type { Entry } from './writeZip';

/** Writes a RAR archive with its entries in the given order, as they are: nobody else may pack them. */
export async function writeRar(file: string, entries: Entry[], isSolid = false): Promise<void> {
  const files = entries.flatMap(({ name, content }) => {
    const data = Buffer.from(content);
    const path = Buffer.from(name);
    const checksum = Buffer.alloc(4);
    checksum.writeUInt32LE(crc32(data));
    const packing = isSolid ? SOLID_FILE : 0;
    const facts = [number(HAS_CHECKSUM), number(data.length), number(0o644), checksum, number(packing), number(UNIX)];
    return [block(FILE, HAS_DATA, number(data.length), ...facts, number(path.length), path), data];
  });
  const head = block(MAIN, 0, number(isSolid ? SOLID_ARCHIVE : 0));
  await writeFile(
    file,
    Buffer.concat([Buffer.from('Rar!\x1a\x07\x01\x00', 'latin1'), head, ...files, block(END, 0, number(0))]),
  );
}

const [MAIN, FILE, END] = [1, 2, 5];
const HAS_DATA = 0x02;
const HAS_CHECKSUM = 0x04;
const SOLID_ARCHIVE = 0x04;
const SOLID_FILE = 0x40;
const UNIX = 1;

function block(type: number, flags: number, ...fields: Buffer[]): Buffer {
  const content = Buffer.concat([number(type), number(flags), ...fields]);
  const sized = Buffer.concat([number(content.length), content]);
  const checksum = Buffer.alloc(4);
  checksum.writeUInt32LE(crc32(sized));
  return Buffer.concat([checksum, sized]);
}

/** Seven bits a byte, the lowest first. */
function number(value: number): Buffer {
  const bytes: number[] = [];
  for (let rest = value; ; rest = Math.floor(rest / 128)) {
    if (rest < 128) return Buffer.from([...bytes, rest]);
    bytes.push((rest % 128) | 128);
  }
}
