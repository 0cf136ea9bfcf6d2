import type { BaseItemDto, ImageType } from '../models';

/** The pictures that an item can be shown with. */
export type ImageKind = Extract<ImageType, 'primary' | 'thumb' | 'banner' | 'logo' | 'backdrop'>;

export interface ChosenImage {
  /** May be another one than was wanted. */
  kind: ImageKind;
  tag: string;
  /** Whose picture it is: the item's, or that of its series, album or folder. */
  itemId: string;
}

type Candidate = readonly [
  isMeant: boolean,
  kind: ImageKind,
  tag: string | null | undefined,
  itemId: string | undefined,
];

/** The picture that comes closest to the wanted one. Absent: the server has none at all. */
export function chooseImage(item: BaseItemDto, wanted: ImageKind): ChosenImage | undefined {
  const { id, seriesId, parentBackdropItemId, parentThumbItemId, albumId } = item;
  const own = item.imageTags ?? {};
  const backdrop = item.backdropImageTags?.[0];
  const parentBackdrop = item.parentBackdropImageTags?.[0];
  const isEpisode = item.type === 'episode';
  const wantsThumb = wanted === 'thumb';
  const wantsBackdrop = wanted === 'backdrop';

  const candidates: readonly Candidate[] = [
    [wantsThumb, 'thumb', own.Thumb, id],
    [wanted === 'banner', 'banner', own.Banner, id],
    [wanted === 'logo', 'logo', own.Logo, id],
    [wantsBackdrop, 'backdrop', backdrop, id],
    [wanted === 'logo', 'logo', item.parentLogoImageTag, item.parentLogoItemId],
    [wantsBackdrop, 'backdrop', parentBackdrop, parentBackdropItemId],
    [wantsThumb, 'thumb', item.seriesThumbImageTag, seriesId],
    [wantsThumb && item.mediaType !== 'photo', 'thumb', item.parentThumbImageTag, parentThumbItemId],
    [wantsThumb, 'backdrop', backdrop, id],
    [wantsThumb && isEpisode, 'backdrop', parentBackdrop, parentBackdropItemId],
    [!isEpisode || item.childCount !== 0, 'primary', own.Primary, id],
    [true, 'primary', item.seriesPrimaryImageTag, seriesId],
    [true, 'primary', item.parentPrimaryImageTag, item.parentPrimaryImageItemId],
    [true, 'primary', item.albumPrimaryImageTag, albumId],
    [item.type === 'season', 'thumb', own.Thumb, id],
    [true, 'backdrop', backdrop, id],
    [true, 'thumb', own.Thumb, id],
    [true, 'thumb', item.seriesThumbImageTag, seriesId],
    [true, 'thumb', item.parentThumbImageTag, parentThumbItemId],
    [true, 'backdrop', parentBackdrop, parentBackdropItemId],
  ];
  for (const [isMeant, kind, tag, itemId] of candidates) {
    if (isMeant && tag && itemId) return { kind, tag, itemId };
  }
  return undefined;
}
