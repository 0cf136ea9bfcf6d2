import type { BaseItemDto } from '../../../api/jellyfin/models';
import { Backdrop, type CardShape, Picture } from '../../../ui/cards';
import { CARD_SHAPES } from '../../../ui/cards/cardShapes';
import { useLayout } from '../../../ui/useLayout';
import { iconOf, pictureOf } from '../../items';
import styles from './ItemHead.module.css';

interface HeadPictureProps {
  item: BaseItemDto;
  shape: CardShape;
}

/**
 * The landscape that a page opens with, and the item's own picture beside its words. On a phone only one of them is seen;
 * where both are the same picture, the landscape shows its colours alone.
 */
export function HeadPicture({ item, shape }: HeadPictureProps) {
  const { isCompact } = useLayout();
  const poster = pictureOf(item);
  const backdrop = isCompact && item.type === 'musicAlbum' ? poster : pictureOf(item, 'backdrop');
  const isWide = shape === 'thumb' || backdrop?.kind !== 'primary';
  const isCover = !isWide || (!isCompact && backdrop?.url === poster?.url);
  const hasPoster = !isCompact || (isCover && poster !== undefined);
  const isPhoto = item.type === 'photo';
  const aspectRatio = (isPhoto && item.primaryImageAspectRatio) || CARD_SHAPES[shape];
  return (
    <>
      {backdrop && <Backdrop picture={backdrop} isCover={isCover} />}
      {hasPoster && (
        <div
          className={`${styles.poster} ${isPhoto ? styles.photo : ''}`}
          style={{ aspectRatio, '--ratio': aspectRatio } as object}
        >
          <Picture picture={poster} icon={iconOf(item.type)} aspectRatio={aspectRatio} />
        </div>
      )}
    </>
  );
}
