import { join } from 'node:path';
import { it, onTestFinished } from 'vitest';
import { startSample } from '../../sample/server/startSample';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { holdAnswers } from '../servers/holdAnswers';
import { openSignedIn } from '../servers/openSignedIn';
import { createLibrary } from './createLibrary';
import { jumpTo } from './jumpTo';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('plays on from where it was when the server has been away', async () => {
  const folder = makeTestFolder();
  // Its pictures aren't compressed, so the player can't have all of it at once.
  const pattern = 'testsrc2=s=1920x1080:r=4:d=40';
  const Path = await makeMedia(join(folder, 'Big.mkv'), pattern, '-c:v', 'rawvideo', '-pix_fmt', 'yuv420p');
  const library = createLibrary([{ Name: 'Big film', Path, seconds: 40 }]);
  const options = { library, stateFile: join(folder, 'state.json') };
  let server = await startSample(options);
  onTestFinished(() => server.stop());
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 } });
  await playAll(page, server, library);
  await page.getByText(/00:0[1-9] \/ 00:40/).waitFor();

  await server.stop();
  await jumpTo(page.getByRole('dialog'), 22);
  await page.getByText('Please check your server connection.').waitFor(); // after it has stood still for a while
  await page.getByText('00:22 / 00:40').waitFor();
  server = await startSample({ ...options, port: Number(new URL(server.address).port) });
  await page.getByText(/00:(2[3-9]|3\d) \/ 00:40/).waitFor(); // by itself

  const answer = holdAnswers(server);
  await jumpTo(page.getByRole('dialog'), 0);
  await page.getByRole('dialog').locator('[class*=spinner]').waitFor(); // the picture stands still for so long
  answer();
  await page.getByText(/00:0[1-9] \/ 00:40/).waitFor();
});
