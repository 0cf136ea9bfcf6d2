export { AnnotationSheet } from './AnnotationSheet';
export { AnnotationsSheet } from './AnnotationsSheet';
export { NewNoteSheet } from './NewNoteSheet';
export { SelectionMenu } from './SelectionMenu';
export { useMarks } from './useMarks';
