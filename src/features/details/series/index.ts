export { SeasonPage } from './SeasonPage';
export { SeriesPage } from './SeriesPage';
