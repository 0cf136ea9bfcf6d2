import { createItem } from '../../../sample/library/createItem';
import { startSample } from '../../../sample/server/startSample';
import { type FilmPlan, makeFilm } from '../makeFilm';

/** A media server with nothing but the films that its argument plans. Tells its address. */
const plans: FilmPlan[] = JSON.parse(process.argv[2]!);
const view = createItem('Films', {
  ...{ Name: 'Films', Type: 'CollectionFolder', CollectionType: 'movies', IsFolder: true },
});
const films = await Promise.all(plans.map(makeFilm));
const items = films.map(film => ({ ...film, ParentId: view.Id }));
const none = { artists: [], people: [], genres: [], studios: [], extras: {} };
const { address } = await startSample({ library: { ...none, views: [view], items } });
console.log(`The films are at ${address}`);
