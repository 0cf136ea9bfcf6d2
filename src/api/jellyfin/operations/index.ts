export { allItemFields } from './allItemFields';
export { introSkipper } from './introSkipper';
export { operations } from './operations';
