import { useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { buildItemRoute } from '../../app/pages';
import { texts } from '../../l10n';
import { Picture } from '../../ui/common/art';
import { capitalize } from '../../ui/common/capitalize';
import { IconButton } from '../../ui/common/controls/IconButton';
import { PageLink } from '../../ui/common/PageLink';
import { usePageStack } from '../../ui/common/PageStack';
import { usePageBackdrop } from '../../ui/common/usePageBackdrop';
import { ItemPlayButton, pictureOf } from '../items';
import styles from './FeaturedBanner.module.css';

/** What is new, on a phone: one poster, and another one when its bar is full. */
export function FeaturedBanner({ items }: { items: readonly BaseItemDto[] }) {
  const [index, setIndex] = useState(0);
  const item = items[index] ?? items[0]!;
  const pages = usePageStack();
  const to = buildItemRoute(item);
  const picture = pictureOf(item);
  usePageBackdrop(picture?.blurHash);
  const showAnother = () => {
    const others = items.map((_, each) => each).filter(each => each !== index);
    setIndex(others[Math.floor(Math.random() * others.length)] ?? 0);
  };
  return (
    <section className={styles.banner} aria-label={texts.featured}>
      <PageLink to={to} className={styles.poster} aria-label={item.name} data-key="featured">
        <Picture picture={picture} aspectRatio={0.67} />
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
      {items.length > 1 && <i key={item.id} className={styles.bar} onAnimationEnd={showAnother} />}
    </section>
  );
}
