export { ReaderSheets } from './ReaderSheets';
export { SelectionMenu } from './SelectionMenu';
export { useMarks } from './useMarks';
