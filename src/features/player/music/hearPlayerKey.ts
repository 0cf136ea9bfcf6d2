import type { KeyboardEvent } from 'react';
import { SKIP_SECONDS } from '../../../playback/createSkips';
import { playback } from '../../../playback/playback';
import { isForOthers } from '../../../ui/focus';
import { pressPlayerKey } from '../controls/pressPlayerKey';

/** The keys of a music player, while the focus is in it and not in one of its menus. */
export function hearPlayerKey(event: KeyboardEvent): void {
  const target = event.target as HTMLElement;
  if (isForOthers(event) || target.closest('dialog, [popover]')) return;
  const isSideways = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
  if (isSideways && target.matches('[data-seek]'))
    playback.skip(event.key === 'ArrowLeft' ? -SKIP_SECONDS : SKIP_SECONDS);
  else if (!pressPlayerKey(event)) return;
  event.preventDefault();
}
