import { useMemo } from 'react';
import { LongList } from '../../core/LongList';
import { texts } from '../../l10n';
import { PosterGrid } from '../../ui/cards';
import { DownloadCard } from './DownloadCard';
import styles from './DownloadsPage.module.css';
import { type DownloadGroup, groupDownloads, type StoredItem } from './groupDownloads';

interface HereGridProps {
  stored: readonly StoredItem[];
  /** Something else on the page has the first focus. */
  isBelow: boolean;
}

/** All that can be played now. Covers of music are square, and so stand by themselves. */
export function HereGrid({ stored, isBelow }: HereGridProps) {
  const { posters, covers } = useMemo(() => {
    const groups = groupDownloads(stored);
    const isCover = ({ head }: DownloadGroup) => head.type === 'musicAlbum' || head.type === 'audio';
    return {
      posters: LongList.of(groups.filter(group => !isCover(group))),
      covers: LongList.of(groups.filter(isCover)),
    };
  }, [stored]);
  const hasPosters = posters.getState().items.length > 0;
  const hasCovers = covers.getState().items.length > 0;
  return (
    <>
      <h2 className={`${styles.section} ${styles.title}`}>{texts.onThisDevice}</h2>
      {hasPosters && (
        <PosterGrid
          label={texts.onThisDevice}
          list={posters}
          {...{ keyOf, isBelow }}
          renderCard={renderPoster}
          empty=""
        />
      )}
      {hasPosters && hasCovers && <h2 className={`${styles.section} ${styles.title}`}>{texts.music}</h2>}
      {hasCovers && (
        <PosterGrid
          label={hasPosters ? texts.music : texts.onThisDevice}
          list={covers}
          keyOf={keyOf}
          renderCard={renderCover}
          shape="square"
          isBelow={isBelow || hasPosters}
          empty=""
        />
      )}
    </>
  );
}

const keyOf = ({ head }: DownloadGroup) => head.id ?? '';
const renderPoster = (group: DownloadGroup) => <DownloadCard group={group} shape="portrait" />;
const renderCover = (group: DownloadGroup) => <DownloadCard group={group} shape="square" />;
