import type { TrickplayInfo } from '../../../../api/jellyfin/models';

/** Which sheet has the small picture of this moment, and where, in pixels. None where the server's counts make no sense. */
export function findThumbnail(info: TrickplayInfo, seconds: number) {
  const {
    width = 0,
    height = 0,
    tileWidth: columns = 0,
    tileHeight: rows = 0,
    interval = 0,
    thumbnailCount = 0,
  } = info;
  const isUsable = Math.min(width, height, columns, rows, interval, thumbnailCount) > 0;
  if (!isUsable) return undefined;
  const index = Math.min(Math.floor((seconds * 1000) / interval), thumbnailCount - 1);
  const place = index % (columns * rows);
  return {
    sheet: Math.floor(index / (columns * rows)),
    x: (place % columns) * width,
    y: Math.floor(place / columns) * height,
    width,
    height,
  };
}
