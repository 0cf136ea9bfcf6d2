import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { requireAccount } from '../../../session/accountAtom';
import type { Release } from './Release';

interface FoundRelease {
  series?: BaseItemDto;
  season?: BaseItemDto;
  episode?: BaseItemDto;
}

/** What the library has of it. */
export async function findRelease(release: Release, signal: AbortSignal): Promise<FoundRelease> {
  const { server, userId } = requireAccount();
  const series = await findSeries(release, signal);
  if (!series?.id) return {};
  const seasons = await ask(server, operations.getSeasons, { seriesId: series.id, userId }, signal);
  const season = seasons?.items?.find(({ indexNumber }) => indexNumber === release.season);
  if (!season?.id) return { series };
  const episodes = await ask(server, operations.getItems, { parentId: season.id, userId }, signal);
  return { series, season, episode: episodes?.items?.find(({ indexNumber }) => indexNumber === release.episode) };
}

async function findSeries(release: Release, signal: AbortSignal): Promise<BaseItemDto | undefined> {
  const { seriesName, year, tmdbId } = release;
  if (tmdbId === undefined) return undefined;
  const { server, userId } = requireAccount();
  const find = async (wanted: { searchTerm: string } | { years: number[] }) => {
    const series = { includeItemTypes: ['series'], recursive: true, fields: ['providerIds'] } as const;
    const answer = await ask(server, operations.getItems, { userId, ...series, ...wanted }, signal);
    return answer?.items?.find(({ providerIds }) => providerIds?.Tmdb === String(tmdbId));
  };
  const found = await find({ searchTerm: seriesName });
  return found ?? (year ? find({ years: [year] }) : undefined); // the library may have it under a translated name
}
