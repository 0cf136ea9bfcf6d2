export { type HomeSectionConfig, readHomeSections } from './homeSections';
