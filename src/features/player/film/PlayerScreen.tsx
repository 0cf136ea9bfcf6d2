import { useAtomValue } from 'jotai';
import { type KeyboardEvent, type MouseEvent, useLayoutEffect, useRef, useState } from 'react';
import { SKIP_SECONDS } from '../../../playback/listenToMediaKeys';
import type { PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { ListState } from '../../../ui/cards';
import { Spinner } from '../../../ui/controls/Spinner';
import { bookmark, focusStart, isBack, isSelect } from '../../../ui/focus';
import { useControls } from '../../../ui/player/useControls';
import { usePlayerLayout } from '../../../ui/player/usePlayerLayout';
import { describeTrouble } from '../controls/describeTrouble';
import { pressPlayerKey } from '../controls/pressPlayerKey';
import { isPanelOpenAtom } from '../panels/isPanelOpenAtom';
import { countTap, type Tap } from './countTap';
import { FilmControls } from './FilmControls';
import styles from './PlayerScreen.module.css';
import { StartPicture } from './StartPicture';
import { SubtitleLines } from './SubtitleLines';
import { toggleFullscreen } from './toggleFullscreen';
import { useFilmLog } from './useFilmLog';
import { VideoPictures } from './VideoPictures';

const AREA = 'player';
/** Each further tap of a finger. */
const TAP_SECONDS = 10;
const LONGEST_TAP_MS = 500;

/** The picture fills the window, and the controls lie over it while they are needed. */
export function PlayerScreen({ entry, state }: { entry: QueueEntry; state: PlaybackState }) {
  const { status, trouble } = state;
  const layout = usePlayerLayout();
  const isTv = layout === 'tv';
  const dialog = useRef<HTMLDialogElement>(null);
  const hasStarted = useHasStarted(entry, status);
  useFilmLog(entry, hasStarted);
  const hasFailed = status === 'Error';
  const isThere = (what: string) => dialog.current!.querySelector(what) !== null;
  const isCovered = useAtomValue(isPanelOpenAtom);
  const controls = useControls({ isPaused: status === 'Paused', isAlone: !hasStarted || hasFailed, isCovered });
  const { hear, areShown: showsControls } = controls;
  const wasPlaying = useRef(false);
  const press = useRef({ atMs: 0, closesMenu: false });
  const lastTap = useRef<Tap>(undefined);

  useLayoutEffect(() => {
    const element = dialog.current!;
    const giveFocusBack = bookmark();
    element.showModal();
    return () => {
      element.close();
      giveFocusBack();
      if (document.fullscreenElement) void document.exitFullscreen();
    };
  }, []);

  // Hidden controls can't hold the focus: until they are back, the screen itself hears the keys.
  const first = showsControls && (hasFailed ? 'retry' : 'play');
  useLayoutEffect(() => {
    if (first) focusStart(AREA);
    else dialog.current!.focus();
  }, [first]);

  const hearKey = (event: KeyboardEvent) => {
    hear('used');
    const target = event.target as HTMLElement;
    const isForOthers = event.defaultPrevented || event.ctrlKey || event.altKey || event.metaKey;
    if (isForOthers || target.closest('[popover]')) return;
    const isOnTimeLine = target.matches('[data-seek]');
    const isSideways = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
    // Only a remote control has no other keys to reach the buttons with.
    const canSkip = isTv ? !showsControls || isOnTimeLine : !target.matches('input:not([data-seek])');
    const isPause = isSelect(event) && (!showsControls || isOnTimeLine);
    if (event.key === 'Escape' && document.fullscreenElement) void document.exitFullscreen();
    else if (isBack(event)) void playback.close();
    else if (isPause) void playback.togglePause();
    else if (event.key === 'f') toggleFullscreen();
    else if (isSideways && canSkip) playback.skip(event.key === 'ArrowLeft' ? -SKIP_SECONDS : SKIP_SECONDS);
    else if (isOnTimeLine && event.key === 'ArrowDown' && !hasFailed)
      dialog.current!.querySelector<HTMLElement>('button[data-first]')?.focus(); // the nearest one would be "Next"
    else if (!pressPlayerKey(event) && (showsControls || !/^(Arrow|Tab)/.test(event.key))) return; // what brings the controls does nothing else
    event.preventDefault();
  };
  const pressPicture = ({ nativeEvent, detail }: MouseEvent) => {
    const { atMs, closesMenu } = press.current;
    if ((nativeEvent as globalThis.PointerEvent).pointerType === 'touch') {
      if (closesMenu || nativeEvent.timeStamp - atMs > LONGEST_TAP_MS) return;
      lastTap.current = countTap(lastTap.current, nativeEvent);
      const { side, times } = lastTap.current;
      if (times <= 2) hear('tapped'); // the second one leaves the controls as they were
      if (times > 1) playback.skip(side === 'left' ? -TAP_SECONDS : TAP_SECONDS);
    } else if (detail === 2) {
      toggleFullscreen();
      void playback.setPaused(!wasPlaying.current); // as it was before the first of the two presses
    } else {
      wasPlaying.current = status !== 'Paused';
      if (!closesMenu) void playback.togglePause();
    }
  };
  return (
    <dialog
      ref={dialog}
      className={`${styles.player} ${showsControls ? '' : styles.quiet}`}
      aria-label={entry.title}
      tabIndex={-1}
      data-area={AREA}
      onCancel={event => event.preventDefault()}
      onKeyDown={hearKey}
      onPointerDownCapture={({ timeStamp }) => {
        press.current = { atMs: timeStamp, closesMenu: isThere(':popover-open') };
      }}
      {...controls.listeners}
      onContextMenu={event => event.preventDefault()} // the browser would offer controls of its own
    >
      <VideoPictures onPress={pressPicture} />
      <StartPicture key={entry.key} entry={entry} isOver={hasStarted} />
      {status === 'Buffering' && !(layout === 'touch' && showsControls) && (
        <div className={`${styles.centre} ${styles.wait}`}>
          <Spinner isOnArt />
        </div>
      )}
      {hasFailed && (
        <div className={`${styles.centre} ${styles.trouble}`} data-first="">
          <ListState look="failed" title={describeTrouble(trouble)} onRetry={playback.retry} />
        </div>
      )}
      <FilmControls entry={entry} state={state} areShown={showsControls} />
      <SubtitleLines className={styles.subtitle} />
    </dialog>
  );
}

/** Whether the entry's own picture has been there. */
function useHasStarted({ key }: QueueEntry, status: PlaybackState['status']): boolean {
  const [startedKey, setStartedKey] = useState<string>();
  const isRunning = status === 'Playing' || status === 'Paused';
  if (isRunning && startedKey !== key) setStartedKey(key);
  return isRunning || startedKey === key;
}
