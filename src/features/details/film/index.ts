export { FilmPage } from './FilmPage';
