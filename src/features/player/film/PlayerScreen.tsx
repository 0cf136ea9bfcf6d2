import { useAtomValue } from 'jotai';
import { type KeyboardEvent, type MouseEvent, type PointerEvent, useLayoutEffect, useRef, useState } from 'react';
import { clientInfoAtom } from '../../../core/ClientInfo';
import { texts } from '../../../l10n';
import { SKIP_SECONDS } from '../../../playback/listenToMediaKeys';
import type { PlaybackState, PlaybackTrouble } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { ListState } from '../../../ui/cards';
import { Spinner } from '../../../ui/controls/Spinner';
import { bookmark, focusStart, isBack, isSelect } from '../../../ui/focus';
import { PlayerControls } from '../controls/PlayerControls';
import { toggleFullscreen } from '../controls/toggleFullscreen';
import styles from './PlayerScreen.module.css';
import { SongPicture } from './SongPicture';
import { StartPicture } from './StartPicture';
import { useActivity } from './useActivity';
import { useUsageLog } from './useUsageLog';
import { VideoPictures } from './VideoPictures';

const AREA = 'player';
const HIDE_AFTER_MS = { tv: 6000, touch: 5000, pointer: 3000 };
const TROUBLES: Record<PlaybackTrouble, () => string> = {
  unplayable: () => texts.thisItemCantBePlayed,
  brokenOff: () => texts.streamBrokeOff,
  tooSlow: () => texts.takesTooLong,
  playerGone: () => texts.playerStopped,
  noPlayer: () => texts.playerNotInstalled('libmpv'),
};

/** The picture fills the window, and the controls lie over it while they are needed. */
export function PlayerScreen({ entry, state }: { entry: QueueEntry; state: PlaybackState }) {
  const { status, trouble = 'unplayable' } = state;
  const { isTv = false, isDesktop = true, isXrHeadset = false } = useAtomValue(clientInfoAtom) ?? {};
  const isTouch = !isTv && !isDesktop && !isXrHeadset;
  const dialog = useRef<HTMLDialogElement>(null);
  const isInHand = () => dialog.current!.querySelector(':popover-open, input:active, [data-seek=held]') !== null;
  const activity = useActivity(HIDE_AFTER_MS[isTv ? 'tv' : isTouch ? 'touch' : 'pointer'], isInHand);
  const hasStarted = useHasStarted(entry, status);
  useUsageLog(entry, hasStarted);
  const hasFailed = status === 'Error';
  const isResting = hasStarted && (status === 'Playing' || status === 'Buffering');
  const showsControls = activity.isActive || !isResting || !entry.isVideo;
  const wasPlaying = useRef(false);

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
    activity.note();
    const target = event.target as HTMLElement;
    const isForOthers = event.defaultPrevented || event.ctrlKey || event.altKey || event.metaKey;
    if (isForOthers || target.closest('[popover]')) return;
    const isOnTimeLine = target.matches('[data-seek]');
    const isSideways = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
    // Only a remote control has no other keys to reach the buttons with.
    const canSkip = isTv ? !showsControls || isOnTimeLine : !target.matches('input:not([data-seek])');
    const isPause = event.key === ' ' ? !hasFailed : isSelect(event) && (!showsControls || isOnTimeLine);
    if (event.key === 'Escape' && document.fullscreenElement) void document.exitFullscreen();
    else if (isBack(event)) void playback.close();
    else if (isPause) void playback.togglePause();
    else if (event.key === 'f') toggleFullscreen();
    else if (isSideways && canSkip) playback.skip(event.key === 'ArrowLeft' ? -SKIP_SECONDS : SKIP_SECONDS);
    else if (isOnTimeLine && event.key === 'ArrowDown' && !hasFailed)
      dialog.current!.querySelector<HTMLElement>('button[data-first]')?.focus(); // the nearest one would be "Next"
    else if (showsControls || !event.key.startsWith('Arrow')) return;
    event.preventDefault();
  };
  const hearPointer = (event: PointerEvent) => {
    const hasMoved = event.movementX !== 0 || event.movementY !== 0; // else only the page has
    if (event.pointerType !== 'touch' && hasMoved) activity.note();
  };
  const pressPicture = ({ nativeEvent, detail }: MouseEvent) => {
    if ((nativeEvent as globalThis.PointerEvent).pointerType === 'touch') {
      if (showsControls) activity.end();
      else activity.note();
    } else if (detail === 2) {
      toggleFullscreen();
      void playback.setPaused(!wasPlaying.current); // as it was before the first of the two presses
    } else {
      wasPlaying.current = status !== 'Paused';
      void playback.togglePause();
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
      onPointerMove={hearPointer}
      onChange={activity.note}
      onClick={({ target }) => !(target instanceof HTMLVideoElement) && activity.note()}
      onPointerLeave={({ pointerType }) => pointerType === 'mouse' && activity.end()}
    >
      {entry.isVideo ? (
        <>
          <VideoPictures onPress={pressPicture} />
          <StartPicture key={entry.key} entry={entry} isOver={hasStarted} />
        </>
      ) : (
        <SongPicture entry={entry} />
      )}
      {status === 'Buffering' && entry.isVideo && !(isTouch && showsControls) && (
        <div className={`${styles.centre} ${styles.wait}`}>
          <Spinner />
        </div>
      )}
      {hasFailed && (
        <div className={`${styles.centre} ${styles.trouble}`} data-first="">
          <ListState look="failed" title={TROUBLES[trouble]()} onRetry={playback.retry} />
        </div>
      )}
      <PlayerControls entry={entry} state={state} isShown={showsControls} isTouch={isTouch} isTv={isTv} />
      <SubtitleLines />
    </dialog>
  );
}

function SubtitleLines() {
  const lines = useAtomValue(playback.subtitleLinesAtom);
  return lines ? <p className={styles.subtitle}>{lines}</p> : null;
}

/** Whether the entry's own picture has been there. */
function useHasStarted({ key }: QueueEntry, status: PlaybackState['status']): boolean {
  const [startedKey, setStartedKey] = useState<string>();
  const isRunning = status === 'Playing' || status === 'Paused';
  if (isRunning && startedKey !== key) setStartedKey(key);
  return isRunning || startedKey === key;
}
