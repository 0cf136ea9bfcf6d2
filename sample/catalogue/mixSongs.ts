import { partsOf } from './marks';
import type { Reader } from './Reader';
import type { Title } from './Title';

/** Songs of the same genres in any order, beginning with the song that was chosen. */
export function mixSongs(seed: Title, reader: Reader): Title[] {
  const own = seed.IsFolder ? partsOf(seed, reader) : [seed];
  const genres = new Set(
    seed.Type.endsWith('Genre') ? [seed.Id] : own.flatMap(({ GenreItems = [] }) => GenreItems.map(({ Id }) => Id)),
  );
  const songs = reader.catalogue.titles.filter(
    song =>
      song.Type === 'Audio' &&
      reader.canSee(song) &&
      (own.includes(song) || song.GenreItems?.some(({ Id }) => genres.has(Id))),
  );
  const mixed = songs
    .map(song => ({ song, place: song === seed ? -1 : Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ song }) => song);
  return mixed;
}
