import { useAtomValue, useSetAtom } from 'jotai';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { ModalProps } from '../../../ui/controls/Modal';
import { SidePanel } from '../../../ui/controls/SidePanel';
import { bookmark } from '../../../ui/focus';
import { isPanelOpenAtom } from './isPanelOpenAtom';
import styles from './PlayerPanel.module.css';

type PlayerPanelProps = Pick<ModalProps, 'title' | 'subtitle' | 'onClose' | 'children'>;

/** Lies beside what plays, in place of its controls, and ends with it. */
export function PlayerPanel({ children, onClose, ...rest }: PlayerPanelProps) {
  const isPlaying = currentEntryOf(useAtomValue(playback.stateAtom)) !== undefined;
  const content = useRef<HTMLDivElement>(null);
  useInPlaceOfControls(content);
  const end = useEffectEvent(onClose);
  useEffect(() => {
    if (!isPlaying) end();
  }, [isPlaying]);
  return (
    <SidePanel {...rest} className={styles.panel} onClose={onClose}>
      {close => <div ref={content}>{typeof children === 'function' ? children(close) : children}</div>}
    </SidePanel>
  );
}

/** The controls are back as soon as the panel begins to leave, with the focus on the button that has opened it. */
function useInPlaceOfControls(content: { current: HTMLElement | null }): void {
  const setOpen = useSetAtom(isPanelOpenAtom);
  useLayoutEffect(() => {
    const panel = content.current!.closest('dialog')!;
    const giveFocusBack = bookmark();
    const leave = () => {
      flushSync(() => setOpen(false));
      giveFocusBack();
    };
    setOpen(true);
    panel.addEventListener('close', leave);
    return () => {
      panel.removeEventListener('close', leave);
      setOpen(false);
    };
  }, [content, setOpen]);
}
