export { allItemFields } from './allItemFields';
export { operations } from './operations';
