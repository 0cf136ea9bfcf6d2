import { downloadNewsAtom, host, store } from '../core/host';

/** From then on the host tells each change. Fails where the folder can't be read. */
export async function listDownloads(): Promise<void> {
  const listed = await host.listDownloads();
  store.set(downloadNewsAtom, new Map(listed.map(each => [each.itemId, each])));
}
