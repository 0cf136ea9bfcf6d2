import type { BaseItemDto } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { host, store } from '../core/host';
import { writeQueueEntry } from '../playback/queue/queueEntryJson';
import type { DownloadablePlaybackItem } from '../playback/queue/readDownloadables';
import type { Account } from '../session/Account';
import { requireAccount } from '../session/accountAtom';
import { currentUserAtom } from '../session/session';
import { describeDownloads } from './describeDownloads';
import { findIntro } from './findIntro';
import { keepPictures } from './keepPictures';
import { keepSubtitles } from './keepSubtitles';
import { nameDownload } from './nameDownload';

/** One after the other, those of a season would keep the user waiting. */
const INTROS_AT_ONCE = 10;

/** Fetches the files of these items behind those that wait already. Tells what each is called. */
export async function queueDownloads(items: readonly BaseItemDto[]): Promise<{ names: string[]; failed: number }> {
  const account = requireAccount();
  const user = { id: account.userId, name: store.get(currentUserAtom)?.name ?? '' };
  const ids = items.map(({ id = '' }) => id);
  const entries = await describeDownloads(account, ids, user).catch(error => logFailure(error) ?? []);
  const names: string[] = [];
  for (let from = 0; from < entries.length; from += INTROS_AT_ONCE) {
    const whole = await Promise.all(entries.slice(from, from + INTROS_AT_ONCE).map(entry => addIntro(account, entry)));
    for (const entry of whole) {
      const { item, url = '', parentItem, film } = entry;
      const { runtimeType, ...details } = writeQueueEntry(entry);
      const name = nameDownload(item);
      const filmId = parentItem?.type === 'movie' ? parentItem.id : undefined;
      const file = {
        itemId: item.id ?? '',
        userId: user.id,
        url,
        name,
        details: JSON.stringify(details),
        filmId,
        versionOf: film?.id,
      };
      await host.startDownload(file).then(() => names.push(name), logFailure);
    }
  }
  void keepPictures(
    account.server.address,
    entries.flatMap(({ item, parentItem, film }) => [item, parentItem, film].filter(each => each !== undefined)),
  );
  void keepSubtitles(
    account,
    entries.map(({ item }) => item),
  );
  return { names, failed: items.length - names.length };
}

async function addIntro<Entry extends DownloadablePlaybackItem>({ server }: Account, entry: Entry): Promise<Entry> {
  return entry.item.type === 'episode' ? { ...entry, intro: await findIntro(server, entry.id) } : entry;
}

const logFailure = (error: unknown) => appLogger.error('Something could not be downloaded', error);
