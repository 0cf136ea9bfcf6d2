import { clientSettingsAtom } from '../core/clientSettings';
import { host, store } from '../core/host';
import { listDownloads } from './listDownloads';

/** From now on downloads are kept there; those that are there already stay where they are. Fails where nothing can be written. */
export async function changeDownloadFolder(downloadFolder: string): Promise<void> {
  await host.checkDownloadFolder(downloadFolder);
  await store.set(clientSettingsAtom, { downloadFolder });
  await listDownloads();
}
