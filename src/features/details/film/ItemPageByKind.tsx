import { GenrePage, LibraryPage } from '../../library';
import { useItem } from '../ItemPage';
import { FilmPage } from './FilmPage';

interface ItemPageByKindProps {
  itemId: string;
  autoplay?: boolean;
}

/** For a location that doesn't tell what kind of item it leads to. */
export function ItemPageByKind({ itemId, autoplay }: ItemPageByKindProps) {
  const page = useItem(itemId);
  switch (page.item?.type) {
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
    default:
      return <FilmPage page={page} autoplay={autoplay} />;
  }
}
