import { useEffect, useMemo, useRef } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { ask, operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { store } from '../../../core/host';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { mediaServerAtom } from '../../../session/accounts';
import { currentUserAtom } from '../../../session/session';
import { onLibraryChanged, onReturn } from '../../../session/userData';
import { findKnownItem, rememberItem } from '../../items';

export interface ItemOfPage {
  /** At first what a card knew of it. */
  item?: BaseItemDto;
  /** Loaded: all that the server tells of it is there, even while it is renewed. */
  status: 'loading' | 'loaded' | 'failed';
  renew(): Promise<void>;
}

/** The item of a page, which is renewed when the server tells that it has changed. */
export function useItem(itemId: string): ItemOfPage {
  const loaded = useMemo(() => new LoadedValue(signal => askItem(itemId, signal)), [itemId]);
  const { value, status } = useLoaded(loaded);
  const known = useMemo(() => findKnownItem(itemId), [itemId]);

  const wasHidden = useRef(false);
  useEffect(() => {
    if (wasHidden.current) void loaded.renew();
    const stops = [
      onReturn(() => void loaded.renew()),
      onLibraryChanged(({ itemsUpdated = [], itemsRemoved = [], foldersAddedTo = [], foldersRemovedFrom = [] }) => {
        const versions = loaded.getState().value?.mediaSources ?? [];
        const hasLostVersion = versions.some(({ id = itemId }) => id !== itemId && itemsRemoved.includes(id));
        const changed = [...itemsUpdated, ...foldersAddedTo, ...foldersRemovedFrom]; // an album counts its tracks
        if (hasLostVersion || changed.includes(itemId)) void loaded.renew();
      }),
    ];
    return () => {
      wasHidden.current = true;
      for (const stop of stops) stop();
    };
  }, [loaded, itemId]);

  const isWhole = value !== undefined || known?.isWhole;
  return {
    item: value ?? known?.item,
    status: status === 'loading' && isWhole ? 'loaded' : status,
    renew: loaded.reload,
  };
}

async function askItem(itemId: string, signal: AbortSignal): Promise<BaseItemDto> {
  try {
    const server = store.get(mediaServerAtom);
    if (!server) throw new Error('Nobody is signed in');
    const userId = store.get(currentUserAtom)?.id ?? '';
    const item = await ask(server, operations.getItem, { itemId, userId }, signal);
    if (!item) throw new Error('The server has no such item');
    rememberItem(item, true);
    return item;
  } catch (error) {
    if (!signal.aborted) appLogger.error(`Error fetching item ${itemId}`, error);
    throw error;
  }
}
