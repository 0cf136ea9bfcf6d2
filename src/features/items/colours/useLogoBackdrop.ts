import { useEffect, useState } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { pictureOf } from '../../../session/pictureOf';
import { pictureAddress } from '../../../ui/cards';
import { readPixels } from './readPixels';

const TIMEOUT_MS = 5000;

/** The colour that an item's logo stands on, so that it can be read. */
export function useLogoBackdrop(item: BaseItemDto): string {
  const url = pictureOf(item, 'logo')?.url;
  const [found, setFound] = useState({ url, colour: 'transparent' });
  useEffect(() => {
    if (!url) return;
    const leaving = new AbortController();
    findColour(url, leaving.signal).then(
      colour => !leaving.signal.aborted && setFound({ url, colour }),
      () => {}, // the logo stands on the page itself
    );
    return () => leaving.abort();
  }, [url]);
  return found.url === url ? found.colour : 'transparent';
}

async function findColour(url: string, isLeaving: AbortSignal): Promise<string> {
  const signal = AbortSignal.any([isLeaving, AbortSignal.timeout(TIMEOUT_MS)]);
  const [pixels, { chooseLogoBackdrop }] = await Promise.all([
    readPixels(pictureAddress(url, 200), signal),
    import('./chooseLogoBackdrop'),
  ]);
  return chooseLogoBackdrop(pixels);
}
