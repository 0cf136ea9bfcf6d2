import type { Routes } from '../server/Call';
import { list } from './answerList';
import { findNamed, isMusic } from './findNamed';
import type { Title } from './Title';

/** What titles are tagged with: people, genres, studios and artists. */
export const namedRoutes: Routes = {
  'GET /Persons': list((query, reader) => {
    const types = new Set(query.words('personTypes'));
    const excluded = new Set(query.words('excludePersonTypes'));
    const itemId = query.id('appearsInItemId');
    const read = ({ Id, People = [] }: Title) =>
      itemId && itemId !== Id
        ? []
        : People.filter(({ Type }) => (types.size === 0 || types.has(Type)) && !excluded.has(Type));
    return findNamed(reader.catalogue.people, read, query, reader);
  }),

  // Those of the music are only told when its library is asked for.
  'GET /Genres': list((query, reader) =>
    findNamed(
      reader.catalogue.genres,
      title => (query.id('parentId') || !isMusic(title) ? title.GenreItems : []),
      query,
      reader,
    ),
  ),
  'GET /MusicGenres': list((query, reader) =>
    findNamed(reader.catalogue.genres, title => (isMusic(title) ? title.GenreItems : []), query, reader),
  ),
  'GET /Studios': list((query, reader) => findNamed(reader.catalogue.studios, ({ Studios }) => Studios, query, reader)),
  'GET /Artists': list((query, reader) =>
    findNamed(reader.catalogue.artists, ({ ArtistItems }) => ArtistItems, query, reader),
  ),
  'GET /Artists/AlbumArtists': list((query, reader) =>
    findNamed(reader.catalogue.artists, ({ AlbumArtists }) => AlbumArtists, query, reader),
  ),
};
