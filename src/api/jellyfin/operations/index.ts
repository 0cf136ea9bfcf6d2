export { allItemFields } from './allItemFields';
export { introSkipper } from './introSkipper';
export { jellyScrub } from './jellyScrub';
export { operations } from './operations';
