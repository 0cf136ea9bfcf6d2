import { focusStart } from '../../ui/focus';

/** After Enter the keys go on from the first result. A finger only needs the keyboard out of its way. */
export function leadToResults(): void {
  if (matchMedia('(pointer: coarse)').matches) (document.activeElement as HTMLElement).blur();
  else focusStart('page');
}
