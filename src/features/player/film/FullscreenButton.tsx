import { useSyncExternalStore } from 'react';
import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { toggleFullscreen } from './toggleFullscreen';

export function FullscreenButton() {
  const isFull = useSyncExternalStore(onChange, () => document.fullscreenElement !== null);
  return (
    <IconButton
      icon={isFull ? 'fullscreen_exit' : 'fullscreen'}
      label={texts.fullscreen}
      aria-pressed={isFull}
      onClick={() => toggleFullscreen()}
    />
  );
}

function onChange(listener: () => void): () => void {
  document.addEventListener('fullscreenchange', listener);
  return () => document.removeEventListener('fullscreenchange', listener);
}
