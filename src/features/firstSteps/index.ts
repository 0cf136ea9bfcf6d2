export { FirstStepsPage } from './FirstStepsPage';
