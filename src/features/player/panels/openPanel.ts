import type { ReactNode } from 'react';
import { openOverlay } from '../../../ui/controls/openOverlay';

/** Outside the player, which would take the keys that are meant for the panel. */
export function openPanel(draw: (close: () => void) => ReactNode): void {
  const close: () => void = openOverlay(draw(() => close()));
}
