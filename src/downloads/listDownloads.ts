import { downloadNewsAtom, host, store } from '../core/host';

/** Learns of all that there are. Fails while the folder for them can't be read. */
export async function listDownloads(): Promise<void> {
  const listed = await host.listDownloads();
  store.set(downloadNewsAtom, news => new Map([...listed.map(each => [each.itemId, each] as const), ...news]));
}
