import { type KeyboardEvent, useEffect, useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { buildItemRoute } from '../../app/pages';
import { texts } from '../../l10n';
import { Backdrop } from '../../ui/common/art';
import { capitalize } from '../../ui/common/capitalize';
import { Button } from '../../ui/common/controls/Button';
import { usePageStack } from '../../ui/common/PageStack';
import { usePageBackdrop } from '../../ui/common/usePageBackdrop';
import { ItemFacts, ItemPlayButton, pictureOf } from '../items';
import styles from './FeaturedCarousel.module.css';
import { FeaturedTitle } from './FeaturedTitle';

const NEXT_AFTER_MS = 10_000;

/** What is new, one after the other: the picture comes from the far corner and fades towards words and rows. */
export function FeaturedCarousel({ items }: { items: readonly BaseItemDto[] }) {
  const [turn, setTurn] = useState(0);
  const item = items[turn % items.length]!;
  const picture = pictureOf(item, 'backdrop');
  const pages = usePageStack();
  usePageBackdrop(picture?.blurHash);

  // Effects end while another page is on top, and start with the full time when this one is back.
  useEffect(() => {
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    if (isStill || items.length < 2) return;
    const timer = setTimeout(setTurn, NEXT_AFTER_MS, turn + 1);
    return () => clearTimeout(timer);
  }, [turn, items]);

  const turnByKey = (event: KeyboardEvent) => {
    if (event.key !== 'ArrowRight' || items.length < 2) return;
    event.preventDefault();
    setTurn(turn + 1);
  };
  return (
    <section className={styles.carousel} aria-label={texts.featured} aria-roledescription="carousel">
      {picture && <Backdrop key={item.id} picture={picture} look="featured" />}
      <div key={`words-${item.id}`} className={styles.words}>
        <FeaturedTitle item={item} />
        {item.taglines?.[0] && <p className={styles.tagline}>{item.taglines[0]}</p>}
        <ItemFacts item={item} />
        {!!item.genres?.length && (
          <ul className={styles.genres}>
            {item.genres.slice(0, 3).map(genre => (
              <li key={genre}>{genre}</li>
            ))}
          </ul>
        )}
      </div>
      {/* Stays in its place while the words change, so that the focus isn't lost. */}
      <div className={styles.buttons} data-first="">
        <ItemPlayButton item={item} />
        <Button
          kind="tonal"
          data-key="featured"
          onKeyDown={turnByKey}
          onClick={() => pages.navigateToRoute(buildItemRoute(item))}
        >
          {capitalize(texts.moreInfo)}
        </Button>
      </div>
    </section>
  );
}
