export type { HomeData } from './createHomeData';
export { homeDataAtom } from './homeDataAtom';
export { type HomeSectionConfig, readHomeSections } from './homeSections';
