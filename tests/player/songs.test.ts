import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';
import { createLibrary } from './createLibrary';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('lets songs follow each other in the same player, which has the next one before the last ends', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Song.flac'), 'sine=f=440:d=4');
  const names = ['First song', 'Second song', 'Third song'];
  const library = createLibrary(names.map(Name => ({ Name, Path, seconds: 4, isSong: true })));
  const server = await startTestServer({ library });
  const page = await openPage();
  const orders: string[] = [];
  page.on('websocket', socket => {
    if (!socket.url().endsWith('/calls')) return;
    socket.on('framesent', ({ payload }) => void orders.push(JSON.parse(String(payload)).m));
  });
  await page.goto(await startApp());
  await addServer(page, server.address);
  await signIn(page);
  await playAll(page, server, library);
  await page
    .getByRole('dialog', { name: 'Third song' })
    .getByText(/00:0[1-4] \/ 00:04/)
    .waitFor();

  expect(orders.filter(order => order === 'open')).toHaveLength(1);
});
