import { dirname } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';
import { createLibrary } from './createLibrary';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('shows small pictures of the film along the time line', async () => {
  const folder = makeTestFolder();
  const Path = await makeMedia(`${folder}/Film.mkv`, 'color=s=320x180:d=20', '-preset', 'ultrafast');
  const sheet = 'color=red:s=320x180[a];color=blue:s=320x180[b];[a][b]hstack';
  const trickplay = dirname(await makeMedia(`${folder}/0.jpg`, sheet, '-frames:v', '1'));
  const library = createLibrary([{ Name: 'Film', Path, seconds: 20 }]);
  const [film] = library.items;
  const size = { Width: 320, Height: 180, TileWidth: 2, TileHeight: 1, ThumbnailCount: 2, Interval: 10_000 };
  film!.Trickplay = { [film!.Id]: { 320: size } };
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address);
  await playAll(page, server, library);

  // Without the first of them, only the time stands there, in no frame.
  const picture = page.locator('[data-area=player] canvas');
  await expect.poll(() => readColourAt(0.2).then(() => picture.count())).toBe(1);
  expect(await picture.isVisible()).toBe(false);
  library.extras[film!.Id] = { trickplay };
  await expect.poll(() => readColourAt(0.2)).toBe('red');
  await expect.poll(() => readColourAt(0.8)).toBe('blue');

  async function readColourAt(share: number): Promise<string> {
    const { x, y, width, height } = (await page.getByRole('slider', { name: 'Position' }).boundingBox())!;
    await page.mouse.move(x + width * share, y + height / 2);
    return page.evaluate<string>(`(() => {
      const picture = document.querySelector('[data-area=player] canvas')?.getContext('2d').getImageData(9, 9, 1, 1);
      const [red, , blue] = picture?.data ?? [0, 0, 0];
      return red > 200 ? 'red' : blue > 200 ? 'blue' : 'none';
    })()`);
  }
});
