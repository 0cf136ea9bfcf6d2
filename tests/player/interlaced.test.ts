import type { ServerResponse } from 'node:http';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { Engine } from '../../src/host/player/engine';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { makeMedia } from './makeMedia';

const SIZE = { width: 320, height: 180 };
/** As it comes, each picture has nearly 3000. */
const MOST_TORN = 700;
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
  await engine.open([{ id: 'film', url }], 0, true);
  await expect.poll(() => countJumps(pictures.at(-1)), { timeout: 20_000 }).toBeLessThan(MOST_TORN);
  await engine.stop();
});

/** Pixels that are far brighter or darker than those below them. */
function countJumps(picture: Buffer | undefined): number {
  if (!picture) return Number.POSITIVE_INFINITY;
  const { width, height } = SIZE;
  const light = picture.subarray(0, width * (height - 1));
  return light.reduce((count, value, at) => count + Number(Math.abs(value - picture[at + width]!) > 100), 0);
}
