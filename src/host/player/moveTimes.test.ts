import { execFileSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buffer } from 'node:stream/consumers';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { moveTimes } from './moveTimes';

it('moves picture and sound together, however the stream comes, and past the end of their clock', async () => {
  const folder = makeTestFolder();
  const film = execFileSync('ffmpeg', [
    ...['-v', 'error', '-f', 'lavfi', '-i', 'testsrc2=s=64x64:d=2', '-f', 'lavfi', '-i', 'sine=d=2'],
    ...['-c:v', 'mpeg2video', '-bf', '2', '-f', 'mpegts', '-'],
  ]);
  const parts = Array.from({ length: Math.ceil(film.length / 1000) }, (_, i) =>
    film.subarray(i * 1000, i * 1000 + 1000),
  );
  const findStarts = (stream: Buffer) => {
    const path = join(folder, 'film.ts');
    writeFileSync(path, stream);
    const starts = execFileSync('ffprobe', ['-v', 'error', '-show_entries', 'stream=start_time', '-of', 'json', path]);
    return JSON.parse(String(starts)).streams.map(({ start_time }: { start_time: string }) => Number(start_time));
  };
  const moved = await buffer(
    moveTimes(
      parts.map(part => Uint8Array.from(part)),
      120,
    ),
  );
  expect(findStarts(moved)).toEqual(findStarts(film).map((start: number) => expect.closeTo(start + 120)));
  const day = await buffer(moveTimes([moved], -130));
  expect(await buffer(moveTimes([day], 10))).toEqual(film);
});
