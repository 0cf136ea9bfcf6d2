export { isTextField, listFocusable } from './elements';
export { enterAt } from './enterAt';
export { FocusArea, type FocusAreaProps } from './FocusArea';
export { focusInDirection } from './focusInDirection';
export { isBack, isForOthers, isSelect, letterOf, pressBack } from './keys';
export { bookmark, focusArea, focusStart } from './places';
export { startFocus } from './startFocus';
