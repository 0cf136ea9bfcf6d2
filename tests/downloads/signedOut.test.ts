import { mkdirSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { it, onTestFinished } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { createLibrary } from '../player/createLibrary';
import { makeMedia } from '../player/makeMedia';
import { runApp } from '../runApp';

it('plays what is on this device to somebody without a server, and Back leads on to the servers', async () => {
  const dataFolder = makeTestFolder();
  const id = '1'.repeat(32);
  const folder = join(dataFolder, 'downloads');
  mkdirSync(join(folder, id), { recursive: true });
  const Path = join(folder, id, 'Film.mkv');
  await makeMedia(Path, 'testsrc2=s=640x360:r=24:d=60', '-preset', 'ultrafast');
  const [item] = createLibrary([{ Name: 'Night train', Path, seconds: 60 }]).items;
  const kinds = { isVideo: true, isAudio: false, reportProgress: true, mediaSourceIndex: 0, subtitles: [] };
  const details = JSON.stringify({ id, item, title: 'Night train', url: 'http://home/film', ...kinds });
  const file = { name: 'Film.mkv', sizeBytes: statSync(Path).size, isComplete: true };
  const record = { itemId: id, userId: 'anna', url: 'http://home/film', startedAt: 1, details, ...file };
  writeFileSync(join(folder, `${id}.json`), JSON.stringify(record));

  const app = runApp({ dataFolder });
  onTestFinished(app.end);
  const page = await openPage();
  await page.addInitScript({ content: "Object.defineProperty(Navigator.prototype, 'onLine', { value: false })" });
  await page.goto(await app.address());
  await page.getByRole('button', { name: 'Night train' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Play' }).click();
  await page.getByText(/00:0[2-9] \/ 01:00/).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('heading', { name: 'Downloads', level: 1 }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('heading', { name: 'Add server' }).waitFor();
});
