import type { BaseItemDto } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { host } from '../core/host';
import { placeOnServer } from '../playback/streams/placeOnServer';
import { sourceOfFile } from '../playback/streams/sourceOfFile';
import { readText } from '../playback/targets/local/addSubtitleFile';
import type { Account } from '../session/Account';

/** Brings along the subtitles that lie beside these films on the server. */
export async function keepSubtitles(account: Account, items: readonly BaseItemDto[]): Promise<void> {
  for (const item of items)
    for (const { index, deliveryUrl } of sourceOfFile(item)?.mediaStreams ?? []) {
      if (index === undefined || !deliveryUrl) continue;
      await keepFile(account, item.id ?? '', index, deliveryUrl).catch(
        error => appLogger.warning('Subtitles stay on the server', error), // the film plays without
      );
    }
}

async function keepFile({ server, streamHeaders }: Account, itemId: string, index: number, path: string) {
  const address = await host.openStream(placeOnServer(server.address, path), streamHeaders);
  try {
    await host.keepDownloadSubtitles(itemId, index, await readText(address));
  } finally {
    await host.closeStream(address);
  }
}
