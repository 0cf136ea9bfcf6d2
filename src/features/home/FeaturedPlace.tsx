import { Backdrop, CARD_SHAPES, ListState } from '../../ui/cards';
import banner from './FeaturedBanner.module.css';
import carousel from './FeaturedCarousel.module.css';
import pictures from './FeaturedPictures.module.css';
import styles from './FeaturedPlace.module.css';
import { renewHome } from './homeDataAtom';

/** As high as what is featured will be, while nobody knows yet what that is, and when it can't be had. */
export function FeaturedPlace({ isCompact, hasFailed }: { isCompact: boolean; hasFailed: boolean }) {
  const failure = hasFailed && <ListState look="failed" onRetry={renewHome} />;
  if (isCompact) {
    return (
      <div className={banner.banner} aria-busy={!hasFailed}>
        <div className={banner.place} style={{ '--aspect': CARD_SHAPES.portrait } as object}>
          <div className={`${banner.card} ${styles.poster}`} style={{ aspectRatio: CARD_SHAPES.portrait }}>
            {failure}
          </div>
        </div>
        <div className={banner.dots} />
      </div>
    );
  }
  return (
    <div className={carousel.carousel} aria-busy={!hasFailed}>
      <Backdrop look="featured">
        <div className={pictures.picture} />
      </Backdrop>
      {failure ? (
        <div className={styles.failure}>{failure}</div>
      ) : (
        <>
          <div className={styles.title} />
          <div className={styles.words} />
          <div className={styles.buttons} />
        </>
      )}
    </div>
  );
}
