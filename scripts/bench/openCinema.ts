import { createItem } from '../../sample/library/createItem';
import { startSample } from '../../sample/server/startSample';
import { type FilmPlan, makeFilm } from './makeFilm';

/** A media server that has nothing but these films. */
export async function openCinema(plans: readonly FilmPlan[]): ReturnType<typeof startSample> {
  const view = createItem('Films', {
    ...{ Name: 'Films', Type: 'CollectionFolder', CollectionType: 'movies', IsFolder: true },
  });
  const films = await Promise.all(plans.map(makeFilm));
  const items = films.map(film => ({ ...film, ParentId: view.Id }));
  const none = { artists: [], people: [], genres: [], studios: [], extras: {} };
  return startSample({ library: { ...none, views: [view], items } });
}
