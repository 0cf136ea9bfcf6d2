import type { ReactNode } from 'react';
import { openOverlay } from '../../../ui/controls/openOverlay';

/** The one before may still be on its way out. */
let removeLast = () => {};

/** Outside the player, which would take the keys that are meant for the panel. */
export function openPanel(draw: (close: () => void) => ReactNode): void {
  removeLast();
  removeLast = openOverlay(draw);
}
