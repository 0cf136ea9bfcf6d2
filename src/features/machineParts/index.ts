export { MissingParts } from './MissingParts';
