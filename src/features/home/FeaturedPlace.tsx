import { Backdrop, CARD_SHAPES } from '../../ui/cards';
import banner from './FeaturedBanner.module.css';
import carousel from './FeaturedCarousel.module.css';
import pictures from './FeaturedPictures.module.css';
import styles from './FeaturedPlace.module.css';

/** As high as what is featured will be, while nobody knows yet what that is. */
export function FeaturedPlace({ isCompact }: { isCompact: boolean }) {
  if (isCompact) {
    return (
      <div className={banner.banner} aria-busy>
        <div className={banner.place} style={{ '--aspect': CARD_SHAPES.portrait } as object}>
          <div className={`${banner.card} ${styles.poster}`} style={{ aspectRatio: CARD_SHAPES.portrait }} />
        </div>
        <div className={banner.dots} />
      </div>
    );
  }
  return (
    <div className={carousel.carousel} aria-busy>
      <Backdrop look="featured">
        <div className={pictures.picture} />
      </Backdrop>
      <div className={styles.title} />
      <div className={styles.words} />
      <div className={styles.buttons} />
    </div>
  );
}
