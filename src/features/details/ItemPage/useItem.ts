import { useEffect, useMemo } from 'react';
import { isMissing } from '../../../api/http/isMissing';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { countChanges } from '../../../session/events';
import { useRenewal } from '../../../session/useRenewal';
import { onUserDataChanged } from '../../../session/userData';
import { findKnownItem } from '../../items';
import { askItem } from './askItem';

export interface ItemOfPage {
  /** At first what a card knew of it. */
  item?: BaseItemDto;
  /** Loaded: all that the server tells of it is there, even while it is renewed or when that fails. */
  status: 'loading' | 'loaded' | 'failed';
  /** Why it has failed. */
  error?: unknown;
  /** Fails where the page doesn't tell of it. */
  renew(): Promise<void>;
}

/** The item of a page, which is renewed when the server tells that it has changed. */
export function useItem(itemId: string): ItemOfPage {
  const known = useMemo(() => findKnownItem(itemId), [itemId]);
  const loaded = useMemo(() => {
    const isNew = known?.toldAt === countChanges();
    return new LoadedValue(signal => askItem(itemId, signal), isNew ? known?.item : undefined);
  }, [itemId, known]);
  const { value, status, error } = useLoaded(loaded);

  useRenewal(loaded, ({ itemsUpdated = [], itemsRemoved = [], foldersAddedTo = [], foldersRemovedFrom = [] }) => {
    const versions = value?.mediaSources ?? [];
    const hasLostVersion = versions.some(({ id = itemId }) => id !== itemId && itemsRemoved.includes(id));
    const changed = [...itemsUpdated, ...itemsRemoved, ...foldersAddedTo, ...foldersRemovedFrom]; // an album counts its tracks
    return hasLostVersion || changed.includes(itemId);
  });

  // Played with other tracks, it starts with those the next time.
  useEffect(
    () => onUserDataChanged(changed => changed.some(marks => marks.itemId === itemId) && void loaded.renew()),
    [itemId, loaded],
  );

  if (status === 'failed' && isMissing(error)) return { status, error, renew: loaded.reload };
  const isWhole = value !== undefined || known?.toldAt !== undefined;
  return {
    item: value ?? known?.item,
    status: isWhole ? 'loaded' : status,
    error,
    async renew() {
      await loaded.reload();
      const now = loaded.getState();
      // The page stays as it is, so that whoever has asked for it has to be told.
      if (isWhole && now.status === 'failed' && !isMissing(now.error)) throw now.error;
    },
  };
}
