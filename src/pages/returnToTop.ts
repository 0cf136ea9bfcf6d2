import { focusStart } from '../ui/focus';
import { isStill } from '../ui/isStill';

/** Leads to the beginning of the page that is open. */
export function returnToTop(): void {
  focusStart('page');
  const page = [...document.querySelectorAll('main')].at(-1); // the others are kept below it
  page?.scrollTo({ top: 0, behavior: isStill() ? 'instant' : 'smooth' });
}
