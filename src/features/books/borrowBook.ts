import { host, store } from '../../core/host';
import type { BookPlace } from '../../platform/Books';
import type { QueueEntry } from '../../playback/queue/QueueEntry';
import { buildDownloadUrl } from '../../playback/streams/buildDownloadUrl';
import { accountAtom } from '../../session/accountAtom';
import type { Book } from './ReaderProps';

const KEEP_EVERY_MS = 2000;

/** A book whose file is here until it is given back. */
export interface BorrowedBook {
  /** Its name at the host. */
  readonly key: string;
  readonly book: Promise<Book>;
  keepPlace(place: BookPlace): void;
  /** Also while it is on its way. */
  giveBack(): void;
}

/** From the disk where it was downloaded or read before, else from the server. */
export function borrowBook({ id, title }: QueueEntry): BorrowedBook {
  const key = crypto.randomUUID();
  let place: BookPlace | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const keep = () => {
    timer = undefined;
    if (place) host.keepBookPlace(key, place).catch(() => {}); // the host tells of a full disk
  };
  window.addEventListener('pagehide', keep); // whoever closes the window has just turned a page
  return {
    key,
    book: open(),
    keepPlace(next) {
      place = next;
      timer ??= setTimeout(keep, KEEP_EVERY_MS);
    },
    giveBack() {
      window.removeEventListener('pagehide', keep);
      clearTimeout(timer);
      keep();
      host.closeBook(key).catch(() => {}); // it is gone already
    },
  };

  async function open(): Promise<Book> {
    const account = store.get(accountAtom);
    const content = await host.openBook(key, {
      itemId: id,
      userId: account?.userId ?? '',
      url: account && buildDownloadUrl(account.server.address, id),
      headers: { ...account?.streamHeaders },
    });
    return { ...content, itemId: id, title, folder: new URL(`books/${key}/`, document.baseURI).href };
  }
}
