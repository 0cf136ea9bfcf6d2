import type { ServerResponse } from 'node:http';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { Engine } from '../../src/host/player/engine';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { makeMedia } from './makeMedia';

const SIZE = { width: 320, height: 180 };
/** A white bar that moves to the side. Each picture has it at two places: one in the even lines, one in the odd ones. */
const MOVING_BAR = [
  'color=black:s=320x180:r=50:d=10[night]',
  'color=white:s=40x180:r=50[bar]',
  '[night][bar]overlay=mod(n*8\\,280):shortest=1,tinterlace=interleave_top',
].join(';');

it('shows a film whole whose pictures come in halves, as from television', async () => {
  const url = await makeMedia(
    join(makeTestFolder(), 'Film.mkv'),
    MOVING_BAR,
    ...['-c:v', 'mpeg2video', '-q:v', '2', '-flags', '+ilme+ildct'],
  );
  const engine = new Engine({ ao: 'null' });
  const pictures: Buffer[] = [];
  const page = {
    on() {},
    write(part: Buffer) {
      if (part.length <= 16) return;
      pictures.push(Buffer.from(part));
      engine.screen.answer();
    },
  };
  await engine.setView({ ...SIZE, fit: 'contain', subtitleShift: 0, covered: 0 });
  engine.screen.connect(page as unknown as ServerResponse);
  const countTornPixels = async (isInterlaced: boolean) => {
    pictures.length = 0;
    await engine.open([{ id: 'film', url, isInterlaced }], 0, true);
    await expect.poll(() => pictures.length, { timeout: 20_000 }).toBeGreaterThan(20);
    await engine.stop();
    return countJumps(pictures[15]!);
  };
  const torn = await countTornPixels(false);
  expect(torn).toBeGreaterThan(1000);
  expect(await countTornPixels(true)).toBeLessThan(torn / 4);
});

/** Pixels that are far brighter or darker than those below them. */
function countJumps(picture: Buffer): number {
  const { width, height } = SIZE;
  const light = picture.subarray(0, width * (height - 1));
  return light.reduce((count, value, at) => count + Number(Math.abs(value - picture[at + width]!) > 100), 0);
}
