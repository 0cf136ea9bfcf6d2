import { useAtomValue, useSetAtom } from 'jotai';
import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { FadingLine } from '../../../ui/controls/FadingLine';
import type { ModalProps } from '../../../ui/controls/Modal';
import { SidePanel } from '../../../ui/controls/SidePanel';
import { bookmark } from '../../../ui/focus';
import { isPanelOpenAtom } from './isPanelOpenAtom';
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
      {close => <InPlaceOfControls>{typeof children === 'function' ? children(close) : children}</InPlaceOfControls>}
    </SidePanel>
  );
}

/** The controls are back as soon as the panel begins to leave, with the focus on the button that has opened it. */
function InPlaceOfControls({ children }: { children: ReactNode }) {
  const content = useRef<HTMLDivElement>(null);
  const setOpen = useSetAtom(isPanelOpenAtom);
  useLayoutEffect(() => {
    const panel = content.current!.closest('dialog')!;
    const giveFocusBack = bookmark(); // the panel takes it next
    const leave = () => {
      flushSync(() => setOpen(false));
      giveFocusBack();
    };
    setOpen(true);
    panel.addEventListener('close', leave, true); // before the panel looks where the focus is
    return () => {
      panel.removeEventListener('close', leave, true);
      setOpen(false);
    };
  }, [setOpen]);
  return (
    <div ref={content}>
      <FadingLine />
      {children}
    </div>
  );
}
