import type { ReactNode } from 'react';
import { openOverlay } from './openOverlay';

/** Shows a question over all pages. Gives the answer at once, or nothing when the user has left it without one. */
export function waitForAnswer<Answer>(
  draw: (answer: (given: Answer) => void, close: () => void) => ReactNode,
): Promise<Answer | undefined> {
  return new Promise(resolve => {
    openOverlay(remove => {
      const close = () => {
        remove();
        resolve(undefined); // unless there was an answer
      };
      return draw(resolve, close);
    });
  });
}
