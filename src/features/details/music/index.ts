export { AlbumPage } from './AlbumPage';
export { ArtistPage } from './ArtistPage';
