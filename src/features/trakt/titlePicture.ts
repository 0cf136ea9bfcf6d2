import type { ApiClient } from '../../api/http/createApiClient';
import { texts } from '../../l10n';
import type { PictureSource } from '../../ui/cards';

/** The film database's own words. */
const SIZES = { poster: 'w500', wide: 'w533_and_h300_bestv2', banner: 'w1920_and_h800_multi_faces' };

/** The backend has pictures of all films and series, by their number in the film database. */
export function titlePicture(
  backend: ApiClient,
  tmdbId: number | undefined,
  mediaType: 'movie' | 'show',
  size: keyof typeof SIZES,
): PictureSource | undefined {
  if (tmdbId === undefined) return undefined;
  const about = { size: SIZES[size], tmdbId: String(tmdbId) };
  // Backends know the calendar's pictures by these two alone.
  const query = size === 'wide' ? about : { ...about, mediaType, language: texts.localeName };
  return { url: `${backend.address.replace(/\/$/, '')}/images/fetch?${new URLSearchParams(query)}` };
}
