import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { Workshop } from './Workshop';

it('makes a file again only when it is made from something else', async () => {
  const folder = makeTestFolder();
  let made = 0;
  const paint = (colour: string) =>
    new Workshop(folder).keep('wall.txt', { colour }, file => writeFile(file, `${colour} ${++made}`));

  expect(readFileSync(await paint('green'), 'utf8')).toBe('green 1');
  expect(readFileSync(await paint('green'), 'utf8')).toBe('green 1');
  expect(readFileSync(await paint('red'), 'utf8')).toBe('red 2');
});

it('never shows a file that was interrupted, and makes it whole the next time', async () => {
  const folder = makeTestFolder();
  const breaksOff = new Workshop(folder).keep('film.mkv', 1, async file => {
    await writeFile(file, 'half');
    throw new Error('power cut');
  });
  await expect(breaksOff).rejects.toThrow('power cut');
  expect(existsSync(join(folder, readdirSync(folder)[0]!, 'film.mkv'))).toBe(false);

  const path = await new Workshop(folder).keep('film.mkv', 1, file => writeFile(file, 'whole'));
  expect(readFileSync(path, 'utf8')).toBe('whole');
});

it('shares the work with another server that is just being started', async () => {
  const folder = makeTestFolder();
  let made = 0;
  const make = (file: string) => writeFile(file, `take ${++made}`);
  const paths = await Promise.all([1, 2, 3].map(() => new Workshop(folder).keep('film.mkv', 1, make)));
  expect(paths.map(path => readFileSync(path, 'utf8'))).toEqual(['take 1', 'take 1', 'take 1']);
});

it('takes over the work of a server that was killed', async () => {
  const folder = makeTestFolder();
  const path = await new Workshop(folder).keep('film.mkv', 1, file => writeFile(file, 'made'));
  rmSync(path);
  const higherThanAnyProcessId = 2 ** 30;
  writeFileSync(join(dirname(path), 'maker'), String(higherThanAnyProcessId));

  await new Workshop(folder).keep('film.mkv', 1, file => writeFile(file, 'made again'));
  expect(readFileSync(path, 'utf8')).toBe('made again');
});

it('tidies away its own old files only', async () => {
  const folder = makeTestFolder();
  const path = await new Workshop(folder).keep('film.mkv', 1, file => writeFile(file, 'old'));
  mkdirSync(join(folder, 'holiday pictures'));
  for (const name of readdirSync(folder)) utimesSync(join(folder, name), 0, 0);

  await new Workshop(folder).tidy();
  expect(existsSync(path)).toBe(false);
  expect(readdirSync(folder)).toEqual(['holiday pictures']);
});
