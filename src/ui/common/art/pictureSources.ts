import type { ImgHTMLAttributes } from 'react';

type Sources = Pick<ImgHTMLAttributes<HTMLImageElement>, 'loading' | 'src' | 'srcSet' | 'sizes'>;

/** In points of the screen. Few sizes, so that the same file serves many places. */
const WIDTHS = [100, 130, 170, 220, 290, 380, 500, 650, 850, 1100, 1450, 1900, 2500, 3840];

/**
 * Where the host has a server's picture. Of a media server's picture the browser takes the size that is shown, times
 * the screen's pixel ratio; a picture that the app has made itself stays where it is.
 */
export function pictureSources(url: string, aspectRatio?: number): Sources {
  if (!/^https?:/.test(url)) return { src: url };
  const address = `pictures?of=${encodeURIComponent(url)}`;
  if (!url.includes('/Images/')) return { src: address };

  const start = `${address}${encodeURIComponent(url.includes('?') ? '&' : '?')}`;
  const inSize = (width: number) => {
    const height = aspectRatio ? `&fillHeight=${Math.round(width / aspectRatio)}` : '';
    return `${start}${encodeURIComponent(`quality=80&fillWidth=${width}${height}`)} ${width}w`;
  };
  // Lazy comes first, so that the browser knows the size that is shown before it chooses one.
  return { loading: 'lazy', srcSet: WIDTHS.map(inSize).join(', '), sizes: 'auto' };
}
