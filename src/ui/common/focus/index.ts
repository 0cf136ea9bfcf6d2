export { FocusArea, type FocusAreaProps } from './FocusArea';
export { focusInDirection } from './focusInDirection';
export { isBack, isSelect, pressBack } from './keys';
export { bookmark, focusArea } from './places';
export { startFocus } from './startFocus';
