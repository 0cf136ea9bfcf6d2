import { atom, createStore, useAtomValue } from 'jotai';
import type { ReactNode } from 'react';

interface Overlay {
  key: number;
  view: ReactNode;
}

const store = createStore(); // what opens them knows no view, and so no provider
const overlaysAtom = atom<readonly Overlay[]>([]);
let nextKey = 0;

/** Shows something over all pages that no page owns, until it calls `close`, which is the result too. */
export function openOverlay(draw: (close: () => void) => ReactNode): () => void {
  const key = nextKey++;
  const close = () => store.set(overlaysAtom, overlays => overlays.filter(other => other.key !== key));
  const view = draw(close);
  store.set(overlaysAtom, overlays => [...overlays, { key, view }]);
  return close;
}

export const useOverlays = () => useAtomValue(overlaysAtom, { store });
