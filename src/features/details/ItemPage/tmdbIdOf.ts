import type { BaseItemDto } from '../../../api/jellyfin/models';

/** The number under which the request service knows a film or a series. Collections have numbers of their own. */
export function tmdbIdOf({ type, providerIds }: BaseItemDto): number | undefined {
  const id = providerIds?.Tmdb ?? '';
  return type !== 'boxSet' && /^\d+$/.test(id) ? Number(id) : undefined;
}
