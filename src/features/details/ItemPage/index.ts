export { ItemPage } from './ItemPage';
export { ItemSection } from './ItemSection';
export { listMakers } from './listMakers';
export { PeopleList } from './PeopleList';
export { SimilarTitles } from './SimilarTitles';
export { useItem } from './useItem';
