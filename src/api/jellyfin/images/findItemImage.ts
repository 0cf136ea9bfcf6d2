import type { BaseItemDto, BaseItemPerson } from '../models';
import { type ChosenImage, chooseImage, type ImageKind } from './chooseImage';

export interface ItemImage {
  /** In full size: whoever shows it asks for the size that it needs. */
  url: string;
  /** May be another one than was wanted, but never in place of a logo. */
  kind: ImageKind;
  blurHash?: string;
  /** The logo of a channel, in any shape. */
  isLogo?: boolean;
}

/** The picture of an item or a person on the server at `address`. */
export function findItemImage(
  address: string,
  item: BaseItemDto | BaseItemPerson,
  wanted: ImageKind,
): ItemImage | undefined {
  const image = portraitOf(item as BaseItemPerson) ?? chooseImage(item as BaseItemDto, wanted);
  if (wanted === 'logo' && image?.kind !== 'logo') return undefined;
  if (image) {
    const { kind, tag, itemId } = image;
    const url = `${buildImageUrl(address, itemId, kind)}?${new URLSearchParams({ tag, imgTag: tag })}`;
    return { url, kind, blurHash: blurHashOf(item, image), ...(item.type === 'tvChannel' && { isLogo: true }) };
  }
  // Of something that is known by its name and id only, nobody has said yet whether it has a picture.
  const isUnknown = item.id && !item.type && !(item as BaseItemDto).imageTags;
  return isUnknown ? { url: buildImageUrl(address, item.id!, 'primary'), kind: 'primary' } : undefined;
}

function portraitOf({ id, primaryImageTag: tag }: BaseItemPerson): ChosenImage | undefined {
  return id && tag ? { kind: 'primary', tag, itemId: id } : undefined;
}

const buildImageUrl = (address: string, itemId: string, kind: ImageKind) =>
  `${address.replace(/\/$/, '')}/Items/${encodeURIComponent(itemId)}/Images/${kind}`;

/** None for a logo: it has gaps, through which it would be seen. */
const blurHashOf = ({ imageBlurHashes }: BaseItemDto | BaseItemPerson, { kind, tag }: ChosenImage) =>
  kind === 'logo' ? undefined : (imageBlurHashes?.[kind]?.[tag] ?? undefined);
