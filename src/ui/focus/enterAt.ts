import type { FocusEvent } from 'react';

/**
 * For `onFocus` of what belongs together: whoever comes by keys, from whichever side, stands first on what the selector
 * finds there.
 */
export const enterAt =
  (selector: string) =>
  ({ currentTarget, target, relatedTarget }: FocusEvent): void => {
    const hasEntered = target.matches(':focus-visible') && !currentTarget.contains(relatedTarget);
    if (hasEntered) currentTarget.querySelector<HTMLElement>(selector)?.focus();
  };
