import { type KeyboardEvent, useRef, useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { buildItemRoute } from '../../pages';
import { capitalize } from '../../ui/capitalize';
import { Button } from '../../ui/controls/Button';
import { usePageStack } from '../../ui/PageStack';
import { usePageBackdrop } from '../../ui/usePageBackdrop';
import { ItemFacts, ItemPlayButton, pictureOf } from '../items';
import styles from './FeaturedCarousel.module.css';
import { FeaturedPictures, itemAt, type Place } from './FeaturedPictures';
import { FeaturedTitle } from './FeaturedTitle';
import { useMeant } from './useMeant';
import { useSwipe } from './useSwipe';
import { useTurns } from './useTurns';

const NEXT_AFTER_MS = 10_000;

/** What is new, one after the other: the picture comes from the far corner and fades towards words and rows. */
export function FeaturedCarousel({ items: latest }: { items: readonly BaseItemDto[] }) {
  const section = useRef<HTMLElement>(null);
  const [place, setPlace] = useState<Place>({ turn: 0, from: 0 });
  const { turn } = place;
  const items = useSteady(latest, turn);
  const item = itemAt(items, turn);
  const meant = useMeant(item, place.isQuick);
  /** The words lie beside the buttons, and change while one of these has the focus. */
  const about = [meant.seriesName, meant.name].filter(Boolean).join(', ');
  const pages = usePageStack();
  usePageBackdrop(pictureOf(item, 'backdrop')?.blurHash);

  useSwipe(section, items.length > 1, by => setPlace({ turn: turn + by, from: turn, isQuick: true }));

  useTurns(section, place, NEXT_AFTER_MS, () => {
    if (items.length > 1) setPlace({ turn: turn + 1, from: turn });
  });

  const turnByKey = (event: KeyboardEvent) => {
    const onward = event.currentTarget.matches(':dir(rtl)') ? 'ArrowLeft' : 'ArrowRight';
    if (event.key !== onward || items.length < 2) return;
    event.preventDefault();
    setPlace({ turn: turn + 1, from: turn, isQuick: true });
  };
  return (
    <section ref={section} className={styles.carousel} aria-label={texts.featured} aria-roledescription="carousel">
      <FeaturedPictures items={items} place={place} />
      <div key={`words-${item.id}`} className={styles.words}>
        <FeaturedTitle item={item} />
        <div className={styles.more}>
          {item.taglines?.[0] && <p className={styles.tagline}>{item.taglines[0]}</p>}
          <ItemFacts item={item}>
            {item.type === 'episode' && (
              <span>{texts.seasonEpisode(item.indexNumber ?? 0, item.parentIndexNumber ?? 0)}</span>
            )}
          </ItemFacts>
          {!!item.genres?.length && (
            <ul className={styles.genres}>
              {item.genres.slice(0, 3).map(genre => (
                <li key={genre}>{genre}</li>
              ))}
            </ul>
          )}
        </div>
      </div>
      {/* Stays in its place while the words change, so that the focus isn't lost. */}
      <div className={styles.buttons} data-first="">
        <ItemPlayButton item={meant} about={about} />
        <Button
          kind="tonal"
          data-key="featured"
          aria-description={about}
          onKeyDown={turnByKey}
          onClick={() => pages.navigateToRoute(buildItemRoute(meant))}
        >
          {capitalize(texts.moreInfo)}
        </Button>
      </div>
    </section>
  );
}

/** When others have come, what is shown stays, and the others follow it. */
function useSteady(latest: readonly BaseItemDto[], turn: number): readonly BaseItemDto[] {
  const [known, setKnown] = useState({ latest, items: latest });
  if (known.latest === latest) return known.items;
  const { id } = itemAt(known.items, turn);
  const index = latest.findIndex(item => item.id === id);
  const items = index < 0 ? latest : latest.map((_, each) => itemAt(latest, index - turn + each));
  setKnown({ latest, items });
  return items;
}
