import { useEffect, useRef, useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { buildItemRoute } from '../../pages';
import { posterOf } from '../../session/posterOf';
import { capitalize } from '../../ui/capitalize';
import { BackdropPicture, CARD_SHAPES, Picture } from '../../ui/cards';
import { IconButton } from '../../ui/controls/IconButton';
import { PageLink } from '../../ui/PageLink';
import { usePageStack } from '../../ui/PageStack';
import { usePageBackdrop } from '../../ui/usePageBackdrop';
import { ItemPlayButton, posterShapeForItemKind } from '../items';
import styles from './FeaturedBanner.module.css';
import { itemAt } from './FeaturedPictures';
import { useMeant } from './useMeant';
import { useSwipe } from './useSwipe';
import { useTurns } from './useTurns';

const NEXT_AFTER_MS = 20_000;

interface Shown {
  id?: string;
  /** So often the user has turned to another one. */
  swipes?: number;
  /** The side from which this one was drawn in. Nothing, where it came by itself. */
  by?: 1 | -1;
}

/** What is new, on a phone: one poster, lit by its own colours, and after a while another one. */
export function FeaturedBanner({ items }: { items: readonly BaseItemDto[] }) {
  const section = useRef<HTMLElement>(null);
  const [{ id, swipes = 0, by = 0 }, show] = useState<Shown>({ id: items[0]!.id });
  const item = items.find(each => each.id === id) ?? items[0]!;
  const pages = usePageStack();
  const meant = useMeant(item, by !== 0);
  const to = buildItemRoute(meant);
  const picture = posterOf(item);
  usePageBackdrop(picture?.blurHash);
  const aspectRatio = aspectRatioOf(item);
  // As high as the highest of them needs, so that the rows below stay where they are.
  const least = Math.min(...items.map(aspectRatioOf));

  // Whoever comes back finds it in its place: else the browser would draw it in once more.
  useEffect(() => () => show(last => ({ ...last, by: undefined })), []);

  useSwipe(section, items.length > 1, by => {
    show({ id: itemAt(items, items.indexOf(item) + by).id, swipes: swipes + 1, by });
  });
  useTurns(section, item, NEXT_AFTER_MS, () => {
    const others = items.filter(each => each !== item);
    show({ id: (others[Math.floor(Math.random() * others.length)] ?? item).id, swipes });
  });

  return (
    <section ref={section} className={styles.banner} aria-label={texts.featured}>
      <div key={picture?.url} className={styles.glow}>
        {picture && <BackdropPicture picture={picture} isCover />}
      </div>
      <div className={styles.place} style={{ '--aspect': least } as object}>
        <div key={swipes} className={styles.card} style={{ aspectRatio, '--by': by } as object}>
          <PageLink to={to} className={styles.poster} aria-label={item.name} data-key="featured">
            <Picture
              picture={picture}
              aspectRatio={aspectRatio}
              standIn={<span className={styles.name}>{item.name}</span>}
            />
          </PageLink>
          <IconButton
            icon="info"
            label={capitalize(texts.moreInfo)}
            className={styles.info}
            onClick={() => pages.navigateToRoute(to)}
          />
          <div className={styles.play} data-first="">
            <ItemPlayButton item={meant} />
          </div>
        </div>
      </div>
      <div className={styles.dots}>
        {items.length > 1 && items.map(each => <i key={each.id} className={each === item ? styles.shown : ''} />)}
      </div>
    </section>
  );
}

/** An episode stands here like a film. */
const aspectRatioOf = ({ type }: BaseItemDto) =>
  CARD_SHAPES[type === 'episode' ? 'portrait' : posterShapeForItemKind(type)];
