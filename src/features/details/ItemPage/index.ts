export { ChoiceMenu } from './ChoiceMenu';
export { ItemPage } from './ItemPage';
export { ItemSection } from './ItemSection';
export { listMakers } from './listMakers';
export { listVersions } from './listVersions';
export { PeopleList } from './PeopleList';
export { SimilarTitles } from './SimilarTitles';
export { useItem } from './useItem';
