import { host } from '../../core/host';
import type { QueueEntry } from '../../playback/queue/QueueEntry';
import { buildDownloadUrl } from '../../playback/streams/buildDownloadUrl';
import { requireAccount } from '../../session/accountAtom';
import type { Book } from './ReaderProps';

/** Whoever asks for a book has to leave it again, also while it is still on its way. */
export function fetchBook({ id, title }: QueueEntry): { book: Promise<Book>; leave(): void } {
  const key = crypto.randomUUID();
  const open = async (): Promise<Book> => {
    const { server, streamHeaders } = requireAccount();
    const source = { itemId: id, url: buildDownloadUrl(server.address, id), headers: { ...streamHeaders } };
    const content = await host.openBook(key, source);
    return { ...content, itemId: id, title, folder: new URL(`books/${key}/`, document.baseURI).href };
  };
  return { book: open(), leave: () => void host.closeBook(key).catch(() => {}) }; // the host leaves it with the page
}
