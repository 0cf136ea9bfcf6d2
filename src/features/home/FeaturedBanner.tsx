import { useRef, useState } from 'react';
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
import { useMeant } from './useMeant';
import { useTurns } from './useTurns';

const NEXT_AFTER_MS = 20_000;

/** What is new, on a phone: one poster, lit by its own colours, and after a while another one. */
export function FeaturedBanner({ items }: { items: readonly BaseItemDto[] }) {
  const section = useRef<HTMLElement>(null);
  const [shown, show] = useState(items[0]!);
  const item = items.find(({ id }) => id === shown.id) ?? items[0]!;
  const pages = usePageStack();
  const meant = useMeant(item);
  const to = buildItemRoute(meant);
  const picture = posterOf(item);
  usePageBackdrop(picture?.blurHash);
  const aspectRatio = aspectRatioOf(item);
  // As high as the highest of them needs, so that the rows below stay where they are.
  const least = Math.min(...items.map(aspectRatioOf));

  useTurns(section, item, NEXT_AFTER_MS, () => {
    const others = items.filter(each => each !== item);
    show(others[Math.floor(Math.random() * others.length)] ?? item);
  });

  return (
    <section ref={section} className={styles.banner} aria-label={texts.featured}>
      <div key={picture?.url} className={styles.glow}>
        {picture && <BackdropPicture picture={picture} isCover />}
      </div>
      <div className={styles.place} style={{ '--aspect': least } as object}>
        <div className={styles.card} style={{ aspectRatio }}>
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
