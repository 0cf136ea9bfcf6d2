import { atom, createStore, useAtomValue } from 'jotai';
import type { ReactNode } from 'react';

interface Overlay {
  key: number;
  view: ReactNode;
}

const store = createStore(); // what opens them knows no view, and so no provider
const overlaysAtom = atom<readonly Overlay[]>([]);
let nextKey = 0;

/** Shows something over all pages that no page owns. The result takes it away. */
export function openOverlay(view: ReactNode): () => void {
  const overlay = { key: nextKey++, view };
  store.set(overlaysAtom, overlays => [...overlays, overlay]);
  return () => store.set(overlaysAtom, overlays => overlays.filter(other => other !== overlay));
}

export const useOverlays = () => useAtomValue(overlaysAtom, { store });
