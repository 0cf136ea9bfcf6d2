export { bookmark, focusArea, focusInDirection, isBack, isSelect, startFocus } from './engine';
export { FocusArea } from './FocusArea';
