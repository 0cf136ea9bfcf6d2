import { useAtomValue } from 'jotai';
import { useMemo, useState } from 'react';
import { LoadedValue, useLoaded } from '../../core/LoadedValue';
import { MAKER } from '../../core/MAKER';
import { listDownloads } from '../../downloads/listDownloads';
import { texts } from '../../l10n';
import { ListState, PageHeading } from '../../ui/cards';
import { BackButton } from '../../ui/controls/BackButton';
import { Button } from '../../ui/controls/Button';
import { PullToRefresh } from '../../ui/PullToRefresh';
import { usePageBackdrop } from '../../ui/usePageBackdrop';
import { usePageTitle } from '../../ui/usePageTitle';
import { useHelp } from '../notices';
import { ComingList } from './ComingList';
import styles from './DownloadsPage.module.css';
import { downloadPlacesAtom } from './downloadPlacesAtom';
import { formatSize } from './formatSize';
import { HereGrid } from './HereGrid';
import { useSpace } from './useSpace';
import { useStoredItems } from './useStoredItems';

/** What lies on this device and plays without a server, and above it what is on its way. */
export function DownloadsPage() {
  usePageTitle(texts.downloads);
  usePageBackdrop(undefined);
  const [listed] = useState(() => new LoadedValue(listDownloads));
  const { status } = useLoaded(listed);
  const places = useAtomValue(downloadPlacesAtom);
  const stored = useStoredItems(useMemo(() => places.map(({ itemId }) => itemId), [places]));
  const { coming, here } = useMemo(() => {
    const known = places.flatMap(({ itemId, part }) => {
      const item = stored?.get(itemId);
      return item ? { stored: item, part } : [];
    });
    return {
      coming: known
        .filter(({ part }) => part !== 'here')
        .map(each => ({ stored: each.stored, isWaiting: each.part === 'waiting' })),
      here: known.filter(({ part }) => part === 'here').map(each => each.stored),
    };
  }, [places, stored]);
  const space = useSpace(coming.length > 0, places.length);
  const openHelp = useHelp();
  return (
    <>
      <PullToRefresh onRefresh={listed.reload} />
      <PageHeading title={texts.downloads} />
      {places.length > 0 && (
        <p className={styles.space}>
          {space ? texts.spaceOnThisDevice(formatSize(space.usedBytes), formatSize(space.freeBytes)) : '\u00a0'}
        </p>
      )}
      {places.length === 0 && status === 'loaded' && (
        <ListState
          look="empty"
          icon="download"
          title={texts.nothingDownloadedYet}
          text={texts.downloadsPlayWithoutServer}
        >
          <BackButton />
        </ListState>
      )}
      {places.length === 0 && status === 'failed' && (
        <ListState look="failed" title={texts.couldNotLoadDownloads} onRetry={listed.reload}>
          {openHelp && MAKER.feedbackAddress && (
            <Button kind="text" onClick={openHelp}>
              {texts.tellUsWhatHappened}
            </Button>
          )}
        </ListState>
      )}
      {coming.length > 0 && <ComingList coming={coming} />}
      {here.length > 0 && <HereGrid stored={here} isBelow={coming.length > 0} />}
    </>
  );
}
