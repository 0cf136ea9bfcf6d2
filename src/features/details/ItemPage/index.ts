export { ItemPage } from './ItemPage';
export { ItemSection } from './ItemSection';
export { LinkList } from './LinkList';
export { listMakers } from './listMakers';
export { PeopleList } from './PeopleList';
export { SimilarTitles } from './SimilarTitles';
export { useItem } from './useItem';
