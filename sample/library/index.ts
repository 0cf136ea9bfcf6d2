export { buildLibrary } from './buildLibrary';
