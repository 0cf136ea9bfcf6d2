export { ask } from '../../ask';
export { allItemFields } from './allItemFields';
export { operations } from './operations';
