import type { Root } from 'react-dom/client';
import { ControlScreen } from '../features/player/film/window/ControlScreen';
import { playForLauncher } from '../playback/windows/playForLauncher';
import { startFocus } from '../ui/focus';
import { SideWindow } from './SideWindow';

/** The player's controls without a picture. */
export function openControlWindow(root: Root): void {
  startFocus();
  root.render(
    <SideWindow>
      <ControlScreen />
    </SideWindow>,
  );
  playForLauncher();
}
