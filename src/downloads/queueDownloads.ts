import type { BaseItemDto } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { host, store } from '../core/host';
import { writeQueueEntry } from '../playback/queue/queueEntryJson';
import { requireAccount } from '../session/accountAtom';
import { currentUserAtom } from '../session/session';
import { describeDownloads } from './describeDownloads';
import { findIntro } from './findIntro';
import { keepPictures } from './keepPictures';
import { keepSubtitles } from './keepSubtitles';
import { nameDownload } from './nameDownload';

/** Fetches the files of these items behind those that wait already. Tells what each is called. */
export async function queueDownloads(items: readonly BaseItemDto[]): Promise<{ names: string[]; failed: number }> {
  const account = requireAccount();
  const user = { id: account.userId, name: store.get(currentUserAtom)?.name ?? '' };
  const ids = items.map(({ id = '' }) => id);
  const entries = await describeDownloads(account, ids, user).catch(error => logFailure(error) ?? []);
  const names: string[] = [];
  for (const { item, url = '', ...entry } of entries) {
    const intro = item.type === 'episode' ? await findIntro(account.server, entry.id) : undefined;
    const { runtimeType, ...details } = writeQueueEntry({ ...entry, item, url, intro });
    const name = nameDownload(item);
    const filmId = entry.parentItem?.type === 'movie' ? entry.parentItem.id : undefined;
    const file = { itemId: item.id ?? '', userId: user.id, url, name, details: JSON.stringify(details), filmId };
    await host.startDownload(file).then(() => names.push(name), logFailure);
  }
  void keepPictures(
    account.server.address,
    entries.flatMap(({ item, parentItem }) => [item, ...(parentItem ? [parentItem] : [])]),
  );
  void keepSubtitles(
    account,
    entries.map(({ item }) => item),
  );
  return { names, failed: items.length - names.length };
}

const logFailure = (error: unknown) => appLogger.error('Something could not be downloaded', error);
