import { atom, useAtomValue } from 'jotai';
import { ask } from '../../api/ask';
import type { ApiClient } from '../../api/http/createApiClient';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { filmPicture } from '../../api/seerr/filmPicture';
import { appLogger } from '../../core/appLogger';
import { LoadedValue, useLoaded } from '../../core/LoadedValue';
import { requestsAtom } from './requestsAtom';

interface PicturedGenre {
  name?: string;
  backdrops?: readonly string[];
}

const NONE = new LoadedValue(async (): Promise<readonly PicturedGenre[]> => []);

const genresAtom = atom(get => {
  const requests = get(requestsAtom);
  return requests ? new LoadedValue(signal => askGenres(requests.client, signal)) : NONE;
});

/** Media servers have no good pictures of genres. The request service is asked for them when the first genre is shown. */
export function useGenrePicture({ type, name }: BaseItemDto): { url: string } | undefined {
  const genres = useAtomValue(genresAtom);
  const { value = [] } = useLoaded(type === 'genre' ? genres : NONE);
  const url = filmPicture(findGenre(value, name)?.backdrops?.[0], 'original');
  return url === undefined ? undefined : { url };
}

/** Of "Action & Adventure", which one service knows as one genre and another as two, the first will do. */
export function findGenre(genres: readonly PicturedGenre[], name = ''): PicturedGenre | undefined {
  const isNamed = (wanted: string) => (genre: PicturedGenre) => genre.name?.toLowerCase() === wanted.toLowerCase();
  return genres.find(isNamed(name)) ?? genres.find(isNamed(name.split('&')[0]!.trim()));
}

async function askGenres(client: ApiClient, signal: AbortSignal): Promise<readonly PicturedGenre[]> {
  const { requestOperations } = await import('../../api/seerr/requestOperations');
  const lists = [requestOperations.getMovieGenres, requestOperations.getSeriesGenres].map(async operation => {
    try {
      return (await ask(client, operation, {}, signal)) ?? [];
    } catch (error) {
      if (!signal.aborted) appLogger.warning('No pictures of genres', error);
      return [];
    }
  });
  return (await Promise.all(lists)).flat();
}
