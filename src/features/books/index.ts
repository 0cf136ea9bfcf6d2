export { BookLayer } from './BookLayer';
