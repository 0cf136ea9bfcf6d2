import { ask } from '../../../../api/ask';
import { jellyScrub } from '../../../../api/jellyfin/operations';
import type { Account } from '../../../../session/Account';
import { chooseWidth } from './chooseWidth';
import { type PictureFile, readBif } from './readBif';
import type { Thumbnails } from './Thumbnails';

/** The server may make them only now, which takes long. */
const WIDTHS_AGAIN = { afterMs: 60_000, mostTimes: 16 };
const FILE_AGAIN = { afterMs: 120_000, mostTimes: Number.POSITIVE_INFINITY };

/** The small pictures that the server's plugin makes. `onNews` tells that another one can be drawn. */
export async function openPictureFile(
  { server }: Account,
  itemId: string,
  onNews: () => void,
  signal: AbortSignal,
): Promise<Thumbnails | undefined> {
  const width = await askUntilThere(WIDTHS_AGAIN, signal, async () => {
    const manifest = await ask(server, jellyScrub.getManifest, { itemId }, signal);
    return chooseWidth(manifest?.widthResolutions ?? []);
  });
  if (width === undefined) return undefined;
  const bytes = await askUntilThere(FILE_AGAIN, signal, () =>
    ask(server, jellyScrub.getPictures, { itemId, width }, signal),
  );
  const file = bytes && readBif(bytes);
  return file && !signal.aborted ? showPictures(file, onNews) : undefined;
}

async function askUntilThere<Answer>(
  { afterMs, mostTimes }: typeof FILE_AGAIN,
  signal: AbortSignal,
  askOnce: () => Promise<Answer | undefined>,
): Promise<Answer | undefined> {
  for (let times = 0; times < mostTimes && !signal.aborted; times++) {
    if (times > 0) await new Promise(resolve => setTimeout(resolve, afterMs));
    const answer = signal.aborted ? undefined : await askOnce().catch(() => {}); // the time line works without
    if (answer !== undefined) return answer;
  }
  return undefined;
}

/** Only the one that is looked at is ready to be drawn. */
async function showPictures({ intervalMs, pictures }: PictureFile, onNews: () => void): Promise<Thumbnails> {
  const last = Math.max(...pictures.keys());
  let wanted = pictures.get(last)!;
  let ready: { jpeg: Uint8Array; picture?: ImageBitmap } = { jpeg: wanted, picture: await decode(wanted) };
  let isDecoding = false;
  let isClosed = false;
  const { width, height } = ready.picture!;
  return {
    size: { width, height },
    draw(canvas, seconds) {
      const jpeg = pictures.get(Math.min(Math.floor((seconds * 1000) / intervalMs), last));
      const context = canvas.getContext('2d')!;
      context.clearRect(0, 0, width, height);
      if (!jpeg) return true;
      wanted = jpeg;
      void follow();
      if (ready.picture) context.drawImage(ready.picture, 0, 0, width, height); // until the next frame, the one before
      return true;
    },
    close() {
      isClosed = true;
      ready.picture?.close();
      ready = { jpeg: wanted };
    },
  };

  /** One after the other, as the user may already be elsewhere when one has come. */
  async function follow(): Promise<void> {
    if (isDecoding) return;
    isDecoding = true;
    while (ready.jpeg !== wanted) {
      const jpeg = wanted;
      const picture = await decode(jpeg).catch(() => undefined);
      if (isClosed) return picture?.close();
      ready.picture?.close();
      ready = { jpeg, picture };
      onNews();
    }
    isDecoding = false;
  }
}

const decode = (jpeg: Uint8Array<ArrayBuffer>) => createImageBitmap(new Blob([jpeg]));
