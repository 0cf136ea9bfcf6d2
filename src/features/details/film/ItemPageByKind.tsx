import type { PlaylistPlace } from '../../../playback/PlayItemsIntent';
import { GenrePage, LibraryPage } from '../../library';
import { useItem } from '../ItemPage';
import { AlbumPage, ArtistPage } from '../music';
import { PersonPage } from '../person';
import { SeasonPage, SeriesPage } from '../series';
import { FilmPage } from './FilmPage';

interface ItemPageByKindProps {
  itemId: string;
  autoplay?: boolean;
  playlist?: PlaylistPlace;
}

/** For a location that doesn't tell what kind of item it leads to. */
export function ItemPageByKind({ itemId, autoplay, playlist }: ItemPageByKindProps) {
  const page = useItem(itemId);
  const { type, seriesId, indexNumber } = page.item ?? {};
  switch (type) {
    case 'series':
      return <SeriesPage itemId={itemId} />;
    case 'musicAlbum':
      return <AlbumPage itemId={itemId} />;
    case 'musicArtist':
      return <ArtistPage itemId={itemId} />;
    case 'person':
      return <PersonPage itemId={itemId} />;
    case 'collectionFolder':
    case 'folder':
    case 'userView':
    case 'playlist':
    case 'photoAlbum':
    case 'channel':
      return <LibraryPage itemId={itemId} />;
    case 'genre':
      return <GenrePage itemId={itemId} types={['movie', 'series']} />;
    case 'musicGenre':
      return <GenrePage itemId={itemId} types={['musicAlbum']} />;
  }
  if (type === 'season' && seriesId) {
    // Servers keep episodes of an unknown season in one without a number.
    return <SeasonPage parentId={seriesId} seasonNumber={indexNumber ?? 1} seasonId={itemId} />;
  }
  return <FilmPage page={page} autoplay={autoplay} playlist={playlist} />;
}
