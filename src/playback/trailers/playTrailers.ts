import type { BaseItemDto } from '../../api/jellyfin/models';
import { appLogger } from '../../core/appLogger';
import { openWebPage } from '../../core/openWebPage';
import { sendRequest } from '../../core/sendRequest';

import { texts } from '../../l10n';
import { confirm } from '../../ui/controls/confirm';
import { runWithLoadingDialog } from '../../ui/controls/runWithLoadingDialog';
import { playEntries } from '../playback';
import { createVideoSite } from './createVideoSite';
import { listTrailers } from './listTrailers';
import { pageOfTrailer, readTrailerAddress } from './readTrailerAddress';

const site = createVideoSite(sendRequest);

/** Plays them here, or offers the browser. */
export async function playTrailers({ remoteTrailers = [] }: BaseItemDto): Promise<void> {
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
    title: texts.error,
    message: isKnownSite ? texts.trailerNotReachable : texts.unsupportedMediaType,
    confirmText: page ? texts.openInBrowser : texts.dismiss,
    canCancel: page !== undefined,
  });
  if (wantsBrowser && page) await openWebPage(page);
}
