import { ask } from '../../../../api/ask';
import type { BaseItemDto } from '../../../../api/jellyfin/models';
import { operations } from '../../../../api/jellyfin/operations';
import type { Account } from '../../../../session/Account';
import { chooseSize } from './chooseSize';
import { findThumbnail } from './findThumbnail';
import type { Thumbnails } from './Thumbnails';

/**
 * The small pictures that the server itself keeps. A sheet of them takes 23 MB once it can be drawn, so only the one that is
 * looked at is kept, with those beside it. `onNews` tells that another one is there.
 */
export function openSheets(
  { server }: Account,
  item: BaseItemDto,
  sourceId: string,
  onNews: () => void,
): Thumbnails | undefined {
  const size = chooseSize(item, sourceId);
  const last = size && findThumbnail(size, Number.POSITIVE_INFINITY);
  if (!last) return undefined;
  const leaving = new AbortController();
  const sheets = new Map<number, ImageBitmap>();
  let wanted = 0;
  let isLoading = false;

  return {
    size: { width: last.width, height: last.height },
    draw(canvas, seconds) {
      const { sheet, x, y, width, height } = findThumbnail(size, seconds)!;
      wanted = sheet;
      void load();
      const picture = sheets.get(sheet);
      const context = canvas.getContext('2d')!;
      if (picture) context.drawImage(picture, x, y, width, height, 0, 0, width, height);
      else context.clearRect(0, 0, width, height);
      return sheets.size > 0;
    },
    close() {
      leaving.abort();
      forget(() => true);
    },
  };

  /** One after the other, as the user may already be elsewhere when one has come. */
  async function load(): Promise<void> {
    if (isLoading) return;
    isLoading = true;
    try {
      for (let next = findMissing(); next !== undefined; next = findMissing()) {
        const picture = await fetchSheet(next);
        if (leaving.signal.aborted) return picture.close();
        sheets.set(next, picture);
        forget(sheet => Math.abs(sheet - wanted) > 1);
        onNews();
      }
    } catch {
      // The time line works without, and the next move tries again.
    } finally {
      isLoading = false;
    }
  }

  function findMissing(): number | undefined {
    const near = [wanted, wanted + 1, wanted - 1];
    return near.find(sheet => sheet >= 0 && sheet <= last!.sheet && !sheets.has(sheet));
  }

  async function fetchSheet(sheet: number): Promise<ImageBitmap> {
    const values = { itemId: item.id!, width: String(size!.width), index: String(sheet), mediaSourceId: sourceId };
    const bytes = await ask(server, operations.getThumbnails, values, leaving.signal);
    return createImageBitmap(new Blob(bytes && [bytes]));
  }

  function forget(isOver: (sheet: number) => boolean): void {
    for (const [sheet, picture] of sheets) {
      if (!isOver(sheet)) continue;
      picture.close();
      sheets.delete(sheet);
    }
  }
}
