import type { ReactNode } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { buildItemRoute, locationOf } from '../../../pages';
import type { CardShape } from '../../../ui/cards';
import { ProgressBar } from '../../../ui/controls/ProgressBar';
import { PageLink } from '../../../ui/PageLink';
import { useLayout } from '../../../ui/useLayout';
import { type ChosenStreams, ItemFacts, ItemPlayButton, posterShapeForItemKind, useWhole } from '../../items';
import { ActionRow } from './ActionRow';
import { HeadPicture } from './HeadPicture';
import styles from './ItemHead.module.css';
import { LinkList } from './LinkList';
import { Story } from './Story';

export interface ItemHeadProps {
  item: BaseItemDto;
  /** In place of the item's name. */
  heading?: ReactNode;
  /** In place of its original title. */
  subtitle?: ReactNode;
  /** Beside play, favourite, played and the menu. */
  actions?: ReactNode;
  /** What the user should know before they play it. */
  notice?: ReactNode;
  /** Under the genres: who has made it, its versions and tracks. */
  facts?: readonly Fact[];
  /** Of the picture, where it isn't the usual one of the kind. */
  shape?: CardShape;
  /** What the play button starts with. */
  streams?: ChosenStreams;
  /** Why it can't be played, where there is nothing that could be. */
  trouble?: string;
  /** The page was opened for something below, which gets the focus. */
  startsBelow?: boolean;
}

interface Fact {
  label: string;
  value: ReactNode;
}

/** What a page opens with: the pictures of its item, what can be done with it, and all that is known of it. */
export function ItemHead({
  item,
  heading = item.name,
  subtitle = item.originalTitle !== item.name && item.originalTitle,
  actions,
  notice,
  facts = [],
  shape = posterShapeForItemKind(item.type),
  streams,
  trouble,
  startsBelow,
}: ItemHeadProps) {
  const { isCompact, isEnlarged } = useLayout();
  const { type, taglines, overview } = item;
  const ledger = [...genresOf(item), ...facts];
  return (
    <>
      {isCompact && !isEnlarged && !trouble && (
        <div data-first={!startsBelow || undefined}>
          <ItemPlayButton item={item} isFloating streams={streams} />
        </div>
      )}
      <header className={`${styles.head} ${type === 'season' ? styles.low : ''}`}>
        <HeadPicture item={item} shape={shape} />
        <div className={styles.words}>
          <h1 className={styles.heading} dir="auto">
            {heading}
          </h1>
          {subtitle && (
            <p className={styles.subtitle} dir="auto">
              {subtitle}
            </p>
          )}
          <div className={styles.facts}>
            <ItemFacts item={item}>{type === 'episode' && <EpisodePlace episode={item} />}</ItemFacts>
          </div>
          {isCompact && <PlayedBar item={item} />}
          <ActionRow item={item} streams={streams} canPlay={!trouble} isFirst={!startsBelow}>
            {actions}
          </ActionRow>
          {notice && <div className={styles.notice}>{notice}</div>}
          {ledger.length > 0 && (
            <dl className={styles.ledger}>
              {ledger.map(({ label, value }) => (
                <div key={label} className={styles.fact}>
                  <dt title={label}>{label}</dt>
                  <dd>{value}</dd>
                </div>
              ))}
            </dl>
          )}
          {trouble && <p className={styles.trouble}>{trouble}</p>}
          <Story tagline={taglines?.[0]} overview={overview} />
        </div>
      </header>
    </>
  );
}

function EpisodePlace({ episode }: { episode: BaseItemDto }) {
  const { seriesId, indexNumber = 0, parentIndexNumber = 0 } = episode;
  const place = texts.seasonEpisode(indexNumber, parentIndexNumber);
  if (!seriesId) return place;
  return (
    <PageLink to={buildItemRoute({ id: seriesId }, 'series')} className={styles.link}>
      {place}
    </PageLink>
  );
}

/** An episode is of the genres that its series has. */
function genresOf({ genreItems = [], type }: BaseItemDto): Fact[] {
  if (genreItems.length === 0) return [];
  const kind = type === 'episode' || type === 'season' ? 'series' : type;
  const links = genreItems.map(({ id: itemId = '', name = '' }) => ({
    text: name,
    to: locationOf('genre', { itemId, types: kind && [kind] }),
  }));
  return [{ label: texts.genres, value: <LinkList links={links} /> }];
}

/** How far it was played, which a wide page leaves to its play button. */
function PlayedBar({ item }: { item: BaseItemDto }) {
  const { playedPercentage = 0 } = useWhole(item).userData;
  if (playedPercentage === 0) return null;
  return (
    <div className={styles.played}>
      <ProgressBar percent={playedPercentage} label={texts.resume} />
    </div>
  );
}
