import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';

type Orientation = 'landscape' | 'portrait';

let landscape: MediaQueryList | undefined;

export const useOrientation = (): Orientation => useSyncExternalStore(onTurn, readOrientation);

/** Calls back each time the orientation changes, and not for the one that is there at first. */
export function useOrientationChange(callback: (orientation: Orientation) => void): void {
  const tell = useEffectEvent(() => callback(readOrientation()));
  useEffect(() => onTurn(tell), []);
}

/** A window as wide as it is high counts as portrait. */
function findLandscape(): MediaQueryList {
  landscape ??= matchMedia('(orientation: landscape)');
  return landscape;
}

const readOrientation = () => (findLandscape().matches ? 'landscape' : 'portrait');

function onTurn(listener: () => void): () => void {
  const landscape = findLandscape();
  landscape.addEventListener('change', listener);
  return () => landscape.removeEventListener('change', listener);
}
