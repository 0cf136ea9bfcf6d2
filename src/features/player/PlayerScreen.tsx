import { useAtomValue } from 'jotai';
import { type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { texts } from '../../l10n';
import { ListState, Picture } from '../../ui/common/art';
import { Spinner } from '../../ui/common/controls/Spinner';
import { bookmark, isBack } from '../../ui/common/focus';
import { SKIP_SECONDS } from './listenToMediaKeys';
import type { PlaybackState, PlaybackTrouble } from './PlaybackState';
import { PlayerControls } from './PlayerControls';
import styles from './PlayerScreen.module.css';
import { playback } from './playback';
import type { QueueEntry } from './QueueEntry';
import { toggleFullscreen } from './toggleFullscreen';
import { VideoPictures } from './VideoPictures';

const HIDE_CONTROLS_AFTER_MS = 3000;
const TROUBLES: Record<PlaybackTrouble, () => string> = {
  unplayable: () => texts.thisItemCantBePlayed,
  brokenOff: () => texts.streamBrokeOff,
  tooSlow: () => texts.takesTooLong,
  playerGone: () => texts.playerStopped,
};

/** The picture fills the window, and the controls lie over it while they are needed. */
export function PlayerScreen({ entry, state }: { entry: QueueEntry; state: PlaybackState }) {
  const { status, trouble = 'unplayable' } = state;
  const dialog = useRef<HTMLDialogElement>(null);
  const [isActive, noteActivity] = useActivity();
  const showsControls = isActive || status !== 'Playing' || !entry.isVideo;

  useLayoutEffect(() => {
    const element = dialog.current!;
    const giveFocusBack = bookmark();
    element.showModal();
    return () => {
      element.close();
      giveFocusBack();
    };
  }, []);

  const hearKey = (event: KeyboardEvent) => {
    noteActivity();
    if (event.defaultPrevented) return;
    const isSideways = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
    const isOnSlider = (event.target as HTMLElement).matches('[type=range]');
    if (isBack(event)) void playback.close();
    else if (event.key === ' ') void playback.togglePause();
    else if (event.key === 'f') toggleFullscreen();
    else if (isSideways && (!showsControls || isOnSlider))
      playback.skip(event.key === 'ArrowLeft' ? -SKIP_SECONDS : SKIP_SECONDS);
    else return;
    event.preventDefault();
  };
  return (
    <dialog
      ref={dialog}
      className={`${styles.player} ${showsControls ? '' : styles.quiet}`}
      aria-label={entry.title}
      data-area="player"
      onCancel={event => event.preventDefault()}
      onKeyDown={hearKey}
      onPointerMove={noteActivity}
      onPointerDown={noteActivity}
    >
      {entry.isVideo ? <VideoPictures onPress={playback.togglePause} /> : <Cover url={entry.pictureUrl} />}
      <SubtitleLines />
      {status === 'Buffering' && (
        <div className={styles.centre}>
          <Spinner />
        </div>
      )}
      {status === 'Error' && (
        <div className={styles.centre}>
          <ListState look="failed" title={TROUBLES[trouble]()} onRetry={playback.retry} />
        </div>
      )}
      <PlayerControls entry={entry} state={state} />
    </dialog>
  );
}

function Cover({ url }: { url?: string }) {
  return (
    <div className={styles.cover}>
      <Picture picture={url === undefined ? undefined : { url }} icon="music_note" aspectRatio={1} />
    </div>
  );
}

function SubtitleLines() {
  const lines = useAtomValue(playback.engineAtom)['sub-text'];
  return lines ? <p className={styles.subtitle}>{lines}</p> : null;
}

/** True for a while after the pointer has moved or a key was pressed. */
function useActivity(): [isActive: boolean, note: () => void] {
  const [isActive, setActive] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const note = () => {
    setActive(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(setActive, HIDE_CONTROLS_AFTER_MS, false);
  };
  const begin = useEffectEvent(note);
  useEffect(() => {
    begin();
    return () => clearTimeout(timer.current);
  }, []);
  return [isActive, note];
}
