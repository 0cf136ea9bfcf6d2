import { useAtomValue } from 'jotai';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { FadingLine } from '../../../ui/controls/FadingLine';
import type { ModalProps } from '../../../ui/controls/Modal';
import { SidePanel } from '../../../ui/controls/SidePanel';
import { InPlaceOfControls } from '../../../ui/player/InPlaceOfControls';
import styles from './PlayerPanel.module.css';

interface PlayerPanelProps extends Pick<ModalProps, 'title' | 'subtitle' | 'onClose'> {
  children: ReactNode | ((close: () => void) => ReactNode);
}

/** Lies beside what plays, in place of its controls, and ends with it. */
export function PlayerPanel({ children, onClose, ...rest }: PlayerPanelProps) {
  const isPlaying = currentEntryOf(useAtomValue(playback.stateAtom)) !== undefined;
  const end = useEffectEvent(onClose);
  useEffect(() => {
    if (!isPlaying) end();
  }, [isPlaying]);
  return (
    <SidePanel {...rest} className={styles.panel} onClose={onClose}>
      {close => (
        <InPlaceOfControls place="beside">
          <FadingLine />
          {typeof children === 'function' ? children(close) : children}
        </InPlaceOfControls>
      )}
    </SidePanel>
  );
}
