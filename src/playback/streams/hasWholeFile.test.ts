import { execFileSync } from 'node:child_process';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { hasWholeFile } from './hasWholeFile';

it.each(['mkv', 'mp4'])('tells a film that is cut off from a whole one: %s', async ending => {
  const path = join(makeTestFolder(), `Film.${ending}`);
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', 'testsrc2=s=64x36:r=5:d=2', path]);
  const film = await readFile(path);
  const look = (file: Buffer) =>
    hasWholeFile(async (from, count) => {
      const bytes = new DataView(Uint8Array.from(file.subarray(from, from + count)).buffer);
      return { bytes, fileLength: file.length };
    });
  expect(await look(film)).toBe(true);
  expect(await look(film.subarray(0, -1000))).toBe(false);
  expect(await look(Buffer.alloc(1000))).toBe(false);
});

it('takes a recording of television for whole, whose clock may begin anew in the middle', async () => {
  const packet = new DataView(Uint8Array.of(0x47, ...Array(15).fill(0)).buffer);
  expect(await hasWholeFile(async () => ({ bytes: packet, fileLength: 188_000 }))).toBe(true);
});
