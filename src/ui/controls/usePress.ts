import { type MouseEvent, useState } from 'react';

export type PressAction = (event: MouseEvent<HTMLButtonElement>) => unknown;

/**
 * Makes a button busy for as long as the work lasts that its press has started, so that it can't start twice. The button
 * keeps the focus meanwhile. Whoever starts the work tells of its failure.
 */
export function usePress(action: PressAction | undefined, isBusyAnyway = false) {
  const [isWorking, setIsWorking] = useState(false);
  const isBusy = isWorking || isBusyAnyway;
  const press = async (event: MouseEvent<HTMLButtonElement>) => {
    if (isBusy) return event.preventDefault(); // else it would still send its form
    const work = action?.(event);
    if (!(work instanceof Promise)) return;
    setIsWorking(true);
    try {
      await work;
    } finally {
      setIsWorking(false);
    }
  };
  return { onClick: press, 'aria-busy': isBusy || undefined, 'aria-disabled': isBusy || undefined };
}
