import { execFileSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buffer } from 'node:stream/consumers';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { moveTimes } from './moveTimes';

const makeFilm = (pictureStart = 0) =>
  execFileSync('ffmpeg', [
    ...['-v', 'error', '-itsoffset', `${pictureStart}`, '-f', 'lavfi', '-i', 'testsrc2=s=64x64:d=2'],
    ...['-f', 'lavfi', '-i', 'sine=d=4', '-map', '0', '-map', '1', '-map', '1'],
    ...['-c:v', 'mpeg2video', '-bf', '2', '-c:a:0', 'mp2', '-c:a:1', 'ac3', '-f', 'mpegts', '-'],
  ]);

const findStarts = (stream: Buffer) => {
  const path = join(makeTestFolder(), 'film.ts');
  writeFileSync(path, stream);
  const starts = execFileSync('ffprobe', ['-v', 'error', '-show_entries', 'stream=start_time', '-of', 'json', path]);
  return JSON.parse(String(starts)).streams.map(({ start_time }: { start_time: string }) => Number(start_time));
};

it('moves picture and sound together, however the stream comes, and past the end of their clock', async () => {
  const film = makeFilm();
  const parts = Array.from({ length: Math.ceil(film.length / 1000) }, (_, i) =>
    film.subarray(i * 1000, i * 1000 + 1000),
  );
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

it('lets a film begin with its picture, not with the sound from before it', async () => {
  const film = makeFilm(2);
  const [picture] = findStarts(film);
  const [movedPicture, ...sounds] = findStarts(await buffer(moveTimes([film], 120)));
  expect(movedPicture).toBeCloseTo(picture + 120);
  for (const sound of sounds) expect(Math.abs(sound - movedPicture)).toBeLessThan(0.1);
});
