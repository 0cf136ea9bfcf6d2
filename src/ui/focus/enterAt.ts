import type { FocusEvent } from 'react';

let isLedByKey = false;

/** A screen reader leads the focus without a key that the page hears, straight to what is meant. */
export function noteKey(): void {
  isLedByKey = true;
  setTimeout(() => (isLedByKey = false));
}

/**
 * For `onFocus` of what belongs together: whoever comes by keys, from whichever side, stands first on what the selector
 * finds there.
 */
export const enterAt =
  (selector: string) =>
  ({ currentTarget, target, relatedTarget }: FocusEvent): void => {
    const dialogOf = (it: EventTarget | null) => (it as Element | null)?.closest('dialog') ?? null;
    const comesBack = dialogOf(relatedTarget) !== dialogOf(currentTarget); // from what lay above
    const hasEntered =
      isLedByKey && target.matches(':focus-visible') && !currentTarget.contains(relatedTarget) && !comesBack;
    if (hasEntered) currentTarget.querySelector<HTMLElement>(selector)?.focus();
  };
