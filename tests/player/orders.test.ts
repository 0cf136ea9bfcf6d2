import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { expect, it } from 'vitest';
import { Engine } from '../../src/host/player/engine';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { makeMedia } from './makeMedia';

async function openEngine() {
  const url = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=320x180:r=10:d=10');
  const engine = new Engine({ ao: 'null' });
  const news: string[] = [];
  engine.connect({
    changed: () => {},
    entryStarted: id => void news.push(`${id} starts`),
    entryEnded: ({ id, how }) => void news.push(`${id} has ${how}`),
    arrived: () => {},
  });
  return { url, engine, news };
}

it('plays what was asked for last, however soon after the one before', async () => {
  const { url, engine, news } = await openEngine();
  await Promise.all(['first', 'second'].map(id => engine.open([{ id, url }], 0, true)));
  await expect.poll(() => news.at(-1)).toBe('second starts');
  await Promise.all([engine.open([{ id: 'third', url }], 0, true), engine.stop()]);
  await engine.open([{ id: 'fourth', url }], 0, true);
  await expect.poll(() => news.at(-1)).toBe('fourth starts');
  expect(news).not.toContain('third starts');
  await engine.stop();
});

it('takes the next entry while the last one is still leaving', async () => {
  const { url, engine, news } = await openEngine();
  const entries = ['first', 'second'].map(id => ({ id, url }));
  await engine.open(entries, 1, true);
  await expect.poll(() => news.at(-1)).toBe('second starts');
  await Promise.all([engine.remove(0), engine.insert({ id: 'third', url }, 1)]);
  await engine.jump(1);
  await expect.poll(() => news.at(-1)).toBe('third starts');
  await engine.stop();
});

it('says that a film ends too early, and tells nothing of what follows it, however busy the machine is', async () => {
  const { url, engine, news } = await openEngine();
  const folder = makeTestFolder();
  const [cut, broken] = [join(folder, 'Cut.mkv'), join(folder, 'Broken.mkv')];
  const bytes = await readFile(url);
  await writeFile(cut, bytes.subarray(0, bytes.length / 10));
  await writeFile(broken, 'This is no film. '.repeat(1000));
  const whole = { id: 'whole', url, startSeconds: 9 };
  await engine.open([whole, { id: 'cut', url: cut }, { id: 'broken', url: broken }], 0, true);
  while (!news.some(text => text.startsWith('cut has'))) {
    await setTimeout(1);
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 200); // libmpv goes on meanwhile
  }
  await engine.open([{ id: 'chosen', url }], 0, true);
  await expect.poll(() => news.at(-1)).toBe('chosen starts');
  expect(news).toEqual(['whole starts', 'whole has completed', 'cut starts', 'cut has short', 'chosen starts']);
  await engine.stop();
});
