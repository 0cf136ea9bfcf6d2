import { traceOf } from '../../core/traceOf';
import type { NoteCalls } from '../../platform/Notes';
import { isNetworkFailure } from './isNetworkFailure';

/** Notes the errors that nobody has caught. React hands its own on to the window. */
export function watchErrors(notes: NoteCalls): void {
  const note = (error: unknown) =>
    notes.noteCrash({ trace: traceOf(error), isFatal: !isNetworkFailure(error) }).catch(() => {}); // else it would watch itself
  window.addEventListener('error', ({ error, message }) => note(error ?? message));
  window.addEventListener('unhandledrejection', ({ reason }) => note(reason));
}
