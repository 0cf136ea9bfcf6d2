export { allItemFields } from './allItemFields';
export { ask } from './ask';
export { operations } from './operations';
