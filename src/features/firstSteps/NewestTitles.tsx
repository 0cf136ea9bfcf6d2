import { useAtomValue } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { useLoaded } from '../../core/LoadedValue';
import { backendAtom } from '../../session/backendAtom';
import { posterOf } from '../../session/posterOf';
import { Picture } from '../../ui/cards';
import { Icon } from '../../ui/Icon';
import { type HomeData, homeDataAtom } from '../home';
import { pictureOf } from '../items';
import styles from './NewestTitles.module.css';

interface NewestTitlesProps {
  /** As the desktop would tell of them. */
  isAsNotices: boolean;
}

/** The user's own library lights the page, and the home page has these pictures when it comes. */
export function NewestTitles({ isAsNotices }: NewestTitlesProps) {
  const home = useAtomValue(homeDataAtom);
  return home && <LoadedTitles home={home} isAsNotices={isAsNotices} />;
}

function LoadedTitles({ home, isAsNotices }: NewestTitlesProps & { home: HomeData }) {
  const { value: items = [] } = useLoaded(home.featured);
  const shown = items.filter(item => pictureOf(item));
  return (
    <div aria-hidden className={`${styles.place} ${isAsNotices ? styles.behind : ''}`}>
      <ul className={styles.wall}>
        {shown.map(item => (
          <li key={item.id} className={styles.poster}>
            <Picture picture={posterOf(item)} aspectRatio={2 / 3} />
          </li>
        ))}
      </ul>
      {isAsNotices && (
        <ul className={styles.notices}>
          {shown.slice(0, 3).map(item => (
            <Notice key={item.id} item={item} />
          ))}
        </ul>
      )}
    </div>
  );
}

function Notice({ item }: { item: BaseItemDto }) {
  const hasBackend = useAtomValue(backendAtom) !== undefined;
  return (
    <li className={styles.notice}>
      <span className={styles.picture}>
        <Picture picture={pictureOf(item)} aspectRatio={1} />
      </span>
      <span className={styles.name}>{item.name}</span>
      <Icon name={hasBackend ? 'notifications' : 'download_done'} className={styles.sign} />
    </li>
  );
}
