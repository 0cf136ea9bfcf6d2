import type { ReactNode } from 'react';
import { isMissing } from '../../../api/http/isMissing';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { buildItemRoute, locationOf } from '../../../pages';
import { Backdrop, type CardShape, ListState, Picture } from '../../../ui/cards';
import { CARD_SHAPES } from '../../../ui/cards/cardShapes';
import { Spinner } from '../../../ui/controls/Spinner';
import { PageLink } from '../../../ui/PageLink';
import { PullToRefresh } from '../../../ui/PullToRefresh';
import { useLayout } from '../../../ui/useLayout';
import { usePageBackdrop } from '../../../ui/usePageBackdrop';
import { usePageTitle } from '../../../ui/usePageTitle';
import { type ChosenStreams, ItemFacts, ItemPlayButton, iconOf, pictureOf, posterShapeForItemKind } from '../../items';
import { ActionRow } from './ActionRow';
import { CompactHeader } from './CompactHeader';
import styles from './ItemPage.module.css';
import { LinkList } from './LinkList';
import type { ItemOfPage } from './useItem';

interface ItemPageProps extends Partial<ItemOfPage> {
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
  /** Beside all of it on a wide page, below it on others. */
  side?: ReactNode;
  /** Rows and lists below, which keep to the edges of the page by themselves. */
  children?: ReactNode;
}

interface Fact {
  label: string;
  value: ReactNode;
}

/** The frame that the pages of all items share. It takes what `useItem` gives. */
export function ItemPage({ item, status = 'loaded', error, renew, side, children, ...rest }: ItemPageProps) {
  usePageTitle(item?.name);
  usePageBackdrop(item && (pictureOf(item, 'backdrop') ?? pictureOf(item))?.blurHash);
  const failure = status === 'failed' && (
    <div className={styles.failure}>
      {isMissing(error) ? (
        <ListState look="nothingFound" title={texts.noLongerOnServer} />
      ) : (
        <ListState look="failed" title={texts.couldNotFetchItemDetails} onRetry={renew} />
      )}
    </div>
  );
  // What stands below would be pushed down by all that is still to come.
  const waiting = status === 'loading' ? styles.waiting : '';
  const below = (
    <div className={`${styles.below} ${waiting}`}>
      {failure}
      {children}
    </div>
  );
  return (
    <article className={styles.item} aria-busy={status === 'loading'}>
      {renew && <PullToRefresh onRefresh={renew} />}
      {item ? (
        <div className={side ? styles.withSide : undefined}>
          <div className={styles.main} data-column="">
            <ItemHead item={item} waiting={waiting} {...rest} />
            {below}
          </div>
          {side && (
            <aside className={`${styles.side} ${waiting}`} data-column="">
              {side}
            </aside>
          )}
        </div>
      ) : (
        failure || (
          <div className={styles.place}>
            <Spinner />
          </div>
        )
      )}
    </article>
  );
}

function ItemHead({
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
  waiting,
}: Omit<ItemPageProps, 'item' | 'side' | 'children'> & { item: BaseItemDto; waiting?: string }) {
  const { isCompact } = useLayout();
  const { type, taglines, overview } = item;
  const backdrop = type === 'person' ? undefined : pictureOf(item, 'backdrop'); // a face is no landscape
  const aspectRatio = CARD_SHAPES[shape];
  const ledger = [...genresOf(item), ...facts];
  return (
    <>
      {isCompact ? (
        <CompactHeader item={item} heading={heading} subtitle={subtitle} />
      ) : (
        backdrop && <Backdrop picture={backdrop} />
      )}
      <div className={styles.head}>
        {!isCompact && (
          <div className={styles.poster} style={{ aspectRatio }}>
            <Picture picture={pictureOf(item)} icon={iconOf(type)} aspectRatio={aspectRatio} />
          </div>
        )}
        <div className={styles.words}>
          {!isCompact && (
            <>
              <h1 className={styles.heading} dir="auto">
                {heading}
              </h1>
              {subtitle && (
                <p className={styles.subtitle} dir="auto">
                  {subtitle}
                </p>
              )}
            </>
          )}
          <div className={styles.facts}>
            <ItemFacts item={item} hasRuntime={!isCompact}>
              {type === 'episode' && <EpisodePlace episode={item} />}
            </ItemFacts>
          </div>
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
          {taglines?.[0] && (
            <p className={`${styles.tagline} ${waiting}`} dir="auto">
              {taglines[0]}
            </p>
          )}
          {overview && (
            <p className={`${styles.overview} ${waiting}`} dir="auto" data-words="">
              {overview}
            </p>
          )}
        </div>
      </div>
      {isCompact && !trouble && <ItemPlayButton item={item} isFloating streams={streams} />}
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
