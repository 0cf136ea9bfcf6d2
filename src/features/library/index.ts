export { GenrePage } from './GenrePage';
export { LibraryPage } from './LibraryPage';
