import { useAtomValue } from 'jotai';
import { useEffect, useMemo } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import type { ValuesOf } from '../../pages/routes';
import { currentUserAtom } from '../../session/session';
import { PageHeading } from '../../ui/cards';
import { usePageStack } from '../../ui/PageStack';
import { usePageTitle } from '../../ui/usePageTitle';
import { ComingRow } from './ComingRow';
import styles from './DownloadsPage.module.css';
import { downloadPlacesAtom } from './downloadPlacesAtom';
import { groupDownloads, type StoredItem } from './groupDownloads';
import { HereRow } from './HereRow';
import { useSize } from './useSize';
import { useStoredItems } from './useStoredItems';

const NONE: string[] = [];

/** The episodes of a series, or the songs of an album. */
export function DownloadsDetailsPage({ itemIds = NONE }: ValuesOf<'downloadsDetails'>) {
  const pages = usePageStack();
  const places = useAtomValue(downloadPlacesAtom);
  const stored = useStoredItems(itemIds);
  const members = useMemo(() => {
    const known = places.flatMap(({ itemId }) => (itemIds.includes(itemId) && stored?.get(itemId)) || []);
    return groupDownloads(known).flatMap(group => group.members);
  }, [places, itemIds, stored]);
  const [first] = members;
  const isGone = stored !== undefined && !first;
  useEffect(() => {
    if (isGone && !pages.back()) pages.go(locationOf('downloads')); // the last one was deleted
  }, [isGone, pages]);

  const name = first?.parentItem?.name ?? first?.item.seriesName ?? first?.item.album ?? '';
  const size = useSize(members);
  usePageTitle(name);
  const isHere = new Set(places.filter(({ part }) => part === 'here').map(({ itemId }) => itemId));
  const playable = members.filter(({ item }) => isHere.has(item.id ?? ''));
  const isSeries = first?.item.type === 'episode';
  const { wantsNextEpisode = true } = useAtomValue(currentUserAtom) ?? {};
  const followersOf = (stored: StoredItem) =>
    isSeries && !wantsNextEpisode
      ? NONE
      : playable.slice(playable.indexOf(stored) + 1).map(({ item }) => item.id ?? '');
  const count = isSeries ? texts.episodeCount(members.length) : texts.trackCount(members.length);
  const parts = new Set(members.map(({ item }) => partOf(item)));
  return (
    <>
      <PageHeading title={name || '\u00a0'} />
      <p className={styles.space}>{[first && count, size].filter(Boolean).join(' - ')}</p>
      {[...parts].map(part => (
        <section key={part} className={styles.section}>
          {part !== undefined && (isSeries || parts.size > 1) && <h2 className={styles.title}>{part}</h2>}
          <ol className={styles.list}>
            {members
              .filter(({ item }) => partOf(item) === part)
              .map(each =>
                playable.includes(each) ? (
                  <HereRow key={each.item.id} stored={each} followers={followersOf(each)} isFirst={each === first} />
                ) : (
                  <ComingRow key={each.item.id} stored={each} isFirst={each === first} />
                ),
              )}
          </ol>
        </section>
      ))}
    </>
  );
}

/** Its season or disc. */
function partOf({ type, seasonName, parentIndexNumber }: BaseItemDto): string | undefined {
  if (type !== 'episode') return parentIndexNumber === undefined ? texts.songs : texts.discNumber(parentIndexNumber);
  return seasonName || (parentIndexNumber === undefined ? undefined : texts.seasonNumber(parentIndexNumber));
}
