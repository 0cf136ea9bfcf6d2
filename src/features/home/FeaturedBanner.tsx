import { useAtomValue } from 'jotai';
import { useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { buildItemRoute } from '../../pages';
import { isFilmPlayingAtom } from '../../playback/isFilmPlayingAtom';
import { capitalize } from '../../ui/capitalize';
import { CARD_SHAPES, Picture } from '../../ui/cards';
import { IconButton } from '../../ui/controls/IconButton';
import { PageLink } from '../../ui/PageLink';
import { usePageStack } from '../../ui/PageStack';
import { usePageBackdrop } from '../../ui/usePageBackdrop';
import { ItemPlayButton, pictureOf, posterShapeForItemKind } from '../items';
import styles from './FeaturedBanner.module.css';

/** What is new, on a phone: one poster, and another one when its bar is full. */
export function FeaturedBanner({ items }: { items: readonly BaseItemDto[] }) {
  const [shown, show] = useState(items[0]!);
  const item = items.find(({ id }) => id === shown.id) ?? items[0]!;
  const pages = usePageStack();
  const isBehindPlayer = useAtomValue(isFilmPlayingAtom);
  const to = buildItemRoute(item);
  const picture = pictureOf(item);
  usePageBackdrop(picture?.blurHash);
  const showAnother = () => {
    const others = items.filter(each => each !== item);
    show(others[Math.floor(Math.random() * others.length)] ?? item);
  };
  const aspectRatio = aspectRatioOf(item);
  return (
    // As high as the highest of them needs, so that the rows below stay where they are.
    <section
      className={styles.place}
      style={{ aspectRatio: Math.min(...items.map(aspectRatioOf)) }}
      aria-label={texts.featured}
    >
      <div className={styles.card} style={{ aspectRatio }}>
        <PageLink to={to} className={styles.poster} aria-label={item.name} data-key="featured">
          <Picture picture={picture} aspectRatio={aspectRatio} />
        </PageLink>
        <IconButton
          icon="info"
          label={capitalize(texts.moreInfo)}
          className={styles.info}
          onClick={() => pages.navigateToRoute(to)}
        />
        <div className={styles.play} data-first="">
          <ItemPlayButton item={item} />
        </div>
        {!isBehindPlayer && <i key={item.id} className={styles.bar} onAnimationIteration={showAnother} />}
      </div>
    </section>
  );
}

/** An episode stands here like a film. */
const aspectRatioOf = ({ type }: BaseItemDto) =>
  CARD_SHAPES[type === 'episode' ? 'portrait' : posterShapeForItemKind(type)];
