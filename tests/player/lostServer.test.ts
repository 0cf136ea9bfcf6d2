import { join } from 'node:path';
import { it, onTestFinished } from 'vitest';
import { startSample } from '../../sample/server/startSample';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openSignedIn } from '../servers/openSignedIn';
import { createLibrary } from './createLibrary';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('plays on from where it was when the server has been away', async () => {
  const folder = makeTestFolder();
  // Its pictures aren't compressed, so the player can't have all of it at once.
  const pattern = 'testsrc2=s=1920x1080:r=10:d=15';
  const Path = await makeMedia(join(folder, 'Big.mkv'), pattern, '-c:v', 'rawvideo', '-pix_fmt', 'yuv420p');
  const library = createLibrary([{ Name: 'Big film', Path, seconds: 15 }]);
  const options = { library, stateFile: join(folder, 'state.json') };
  let server = await startSample(options);
  onTestFinished(() => server.stop());
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 } });
  await playAll(page, server, library);
  await page.getByText(/00:0[1-9] \/ 00:15/).waitFor();

  await server.stop();
  await jump('9');
  await page.getByText('Please check your server connection.').waitFor(); // after it has stood still for a while
  await page.getByText('00:09 / 00:15').waitFor();
  server = await startSample({ ...options, port: Number(new URL(server.address).port) });
  await page.getByText(/00:1[0-4] \/ 00:15/).waitFor(); // by itself

  server.misbehave({ delayMs: 3000 });
  await jump('0');
  await page.getByRole('dialog').locator('[class*=spinner]').waitFor(); // the picture stands still for so long
  await page.getByText(/00:0[1-3] \/ 00:15/).waitFor();

  async function jump(seconds: string): Promise<void> {
    await page.mouse.move(700, 300);
    await page.mouse.move(700, 400); // shows the controls
    const slider = page.getByRole('slider', { name: 'Position' });
    await slider.fill(seconds);
    await slider.press('Shift'); // it jumps when a key is let go
  }
});
