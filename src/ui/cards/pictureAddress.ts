import { KEPT_QUALITY } from '../../common/KEPT_QUALITY';

interface PictureWishes {
  aspectRatio?: number;
  /** Of a hundred. More takes longer to load. */
  quality?: number;
}

/**
 * Where the host has a server's picture; a media server makes it as wide as it is asked for. A picture that the app has
 * made itself stays where it is.
 */
export function pictureAddress(
  url: string,
  width: number,
  { aspectRatio, quality = KEPT_QUALITY }: PictureWishes = {},
): string {
  if (!/^https?:/.test(url)) return url;
  let of = url;
  if (url.includes('/Images/')) {
    of += `${url.includes('?') ? '&' : '?'}quality=${quality}&fillWidth=${width}`;
    if (aspectRatio) of += `&fillHeight=${Math.round(width / aspectRatio)}`;
  }
  return `pictures?of=${encodeURIComponent(of)}`;
}
