import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';

type Orientation = 'landscape' | 'portrait';

/** A window as wide as it is high counts as portrait. */
const landscape = window.matchMedia('(orientation: landscape)');

export const useOrientation = (): Orientation => useSyncExternalStore(onTurn, readOrientation);

/** Calls back each time the orientation changes, and not for the one that is there at first. */
export function useOrientationChange(callback: (orientation: Orientation) => void): void {
  const tell = useEffectEvent(() => callback(readOrientation()));
  useEffect(() => onTurn(tell), []);
}

const readOrientation = () => (landscape.matches ? 'landscape' : 'portrait');

function onTurn(listener: () => void): () => void {
  landscape.addEventListener('change', listener);
  return () => landscape.removeEventListener('change', listener);
}
