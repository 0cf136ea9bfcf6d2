import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { appLogger } from '../../core/appLogger';
import { openWebPage } from '../../core/openWebPage';
import { sendRequest } from '../../core/sendRequest';
import { texts } from '../../l10n';
import { requireAccount } from '../../session/accountAtom';
import { confirm } from '../../ui/controls/confirm';
import { runWithLoadingDialog } from '../../ui/controls/runWithLoadingDialog';
import { playback, playEntries } from '../playback';
import { createVideoSite } from './createVideoSite';
import { listTrailers } from './listTrailers';
import { pageOfTrailer, readTrailerAddress } from './readTrailerAddress';

const site = createVideoSite(sendRequest);

/** Those that lie beside the film, else those of the video site, for which there is also the browser. */
export async function playTrailers(film: BaseItemDto): Promise<void> {
  const files = await listFiles(film);
  if (files.length > 0) await playback.playItems({ items: files, startIndex: 0, startPositionMs: 0 });
  else await playFromSite(film);
}

async function listFiles({ id = '', localTrailerCount = 0 }: BaseItemDto): Promise<readonly BaseItemDto[]> {
  if (localTrailerCount === 0) return [];
  const { server, userId } = requireAccount();
  try {
    return (await ask(server, operations.getLocalTrailers, { itemId: id, userId })) ?? [];
  } catch (error) {
    appLogger.error(`The trailers of ${id} did not come`, error);
    return [];
  }
}

async function playFromSite({ remoteTrailers = [] }: BaseItemDto): Promise<void> {
  const addresses = remoteTrailers.flatMap(({ url }) => url ?? []);
  const log = (message: string, error: unknown) => appLogger.error(message, error);
  const videos = await runWithLoadingDialog(() => listTrailers(site, addresses, log), {
    message: texts.fetchingTrailers,
  });
  const entries = videos.flatMap(({ id, title, author, description, pictureUrl, durationSeconds, streams }) => {
    const url = streams.at(-1);
    return url ? { id, title, artist: author, description, pictureUrl, durationSeconds, isVideo: true, url } : [];
  });
  if (entries.length > 0) return void playEntries(entries);

  const page = addresses.map(pageOfTrailer).find(address => address !== undefined);
  const isKnownSite = addresses.some(address => readTrailerAddress(address));
  const wantsBrowser = await confirm({
    title: texts.errorTitle,
    message: isKnownSite ? texts.trailerNotReachable : texts.unsupportedMediaType,
    confirmText: page ? texts.openInBrowser : texts.dismiss,
    canCancel: page !== undefined,
  });
  if (wantsBrowser && page) await openWebPage(page);
}
