import { type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { texts } from '../../l10n';
import { ListState, Picture } from '../../ui/common/art';
import { IconButton } from '../../ui/common/controls/IconButton';
import { Menu } from '../../ui/common/controls/Menu';
import { Spinner } from '../../ui/common/controls/Spinner';
import { bookmark, isBack } from '../../ui/common/focus';
import { formatClockSeconds } from '../../ui/common/formatClockSeconds';
import { pictureOf } from '../items';
import type { NowPlaying } from './createPlayback';
import { listTracks } from './listTracks';
import styles from './PlayerScreen.module.css';
import { playback } from './playback';
import { VideoPictures } from './VideoPictures';

const HIDE_CONTROLS_AFTER_MS = 3000;
const SKIP_SECONDS = 15;

/** The picture fills the window, and the controls lie over it while they are needed. */
export function PlayerScreen({ now }: { now: NowPlaying }) {
  const { item, engine, status } = now;
  const dialog = useRef<HTMLDialogElement>(null);
  const isPaused = engine.pause ?? false;
  const [isActive, noteActivity] = useActivity();
  const showsControls = isActive || isPaused || status !== 'playing' || item.mediaType === 'audio';
  const seconds = engine['time-pos'] ?? 0;
  const duration = engine.duration ?? 0;
  const tracks = engine['track-list'] ?? [];
  const name = [item.seriesName, item.name].filter(Boolean).join(' - ');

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
    const isOnSlider = (event.target as HTMLElement).matches('input');
    if (isBack(event)) void playback.close();
    else if (event.key === ' ') void playback.togglePause();
    else if (event.key === 'f') toggleFullscreen();
    else if (!showsControls && event.key === 'ArrowLeft') void playback.seek(seconds - SKIP_SECONDS);
    else if (!showsControls && event.key === 'ArrowRight') void playback.seek(seconds + SKIP_SECONDS);
    else if (!(isOnSlider && event.key.startsWith('Arrow') && /Left|Right/.test(event.key))) return;
    else void playback.seek(seconds + (event.key === 'ArrowLeft' ? -SKIP_SECONDS : SKIP_SECONDS));
    event.preventDefault();
  };
  return (
    <dialog
      ref={dialog}
      className={`${styles.player} ${showsControls ? '' : styles.quiet}`}
      aria-label={name}
      data-area="player"
      onCancel={event => event.preventDefault()}
      onKeyDown={hearKey}
      onPointerMove={noteActivity}
      onPointerDown={noteActivity}
    >
      {item.mediaType === 'audio' ? (
        <div className={styles.cover}>
          <Picture picture={pictureOf(item)} icon="music_note" aspectRatio={1} />
        </div>
      ) : (
        <VideoPictures address={now.pictures} onPress={playback.togglePause} />
      )}
      {engine['sub-text'] && <p className={styles.subtitle}>{engine['sub-text']}</p>}
      {status === 'loading' && (
        <div className={styles.centre}>
          <Spinner />
        </div>
      )}
      {status === 'failed' && (
        <div className={styles.centre}>
          <ListState look="failed" title={texts.thisItemCantBePlayed} onRetry={playback.retry} />
        </div>
      )}
      <div className={styles.controls}>
        <div className={styles.top}>
          <IconButton icon="arrow_back" label={texts.back} onClick={playback.close} />
          <p className={styles.name}>{name}</p>
        </div>
        <div className={styles.bottom}>
          <input
            type="range"
            className={styles.seek}
            aria-label={texts.position}
            aria-valuetext={clockText(seconds)}
            min={0}
            max={duration || 1}
            step={0.1}
            value={seconds}
            style={{ '--at': `${duration ? (seconds / duration) * 100 : 0}%` } as object}
            onChange={event => playback.seek(event.target.valueAsNumber)}
          />
          <div className={styles.bar}>
            <IconButton
              icon="skip_previous"
              label={texts.previous}
              disabled={!now.hasPrevious && seconds < 1}
              onClick={() => void playback.previous()}
            />
            <IconButton
              icon={isPaused ? 'play_arrow' : 'pause'}
              label={isPaused ? texts.play : texts.pause}
              data-first=""
              autoFocus
              onClick={playback.togglePause}
            />
            <IconButton
              icon="skip_next"
              label={texts.next}
              disabled={!now.hasNext}
              onClick={() => void playback.next()}
            />
            <span className={styles.time}>{`${clockText(seconds)} / ${clockText(duration)}`}</span>
            <span className={styles.push} />
            <label className={styles.volume}>
              <IconButton
                icon="volume_up"
                label={texts.volume}
                isOn={engine.volume !== 0}
                onClick={() => playback.setVolume(engine.volume === 0 ? 100 : 0)}
              />
              <input
                type="range"
                aria-label={texts.volume}
                min={0}
                max={100}
                value={engine.volume ?? 100}
                data-skip=""
                tabIndex={-1}
                onChange={event => playback.setVolume(event.target.valueAsNumber)}
              />
            </label>
            <Menu label={texts.subtitles} actions={listTracks(tracks, 'sub', playback.selectTrack)}>
              {opener => <IconButton icon="subtitles" label={texts.subtitles} {...opener} />}
            </Menu>
            <Menu label={texts.audio} actions={listTracks(tracks, 'audio', playback.selectTrack)}>
              {opener => <IconButton icon="graphic_eq" label={texts.audio} {...opener} />}
            </Menu>
            <IconButton icon="fullscreen" label={texts.fullscreen} onClick={toggleFullscreen} />
          </div>
        </div>
      </div>
    </dialog>
  );
}

const clockText = (seconds: number) => formatClockSeconds(Math.max(0, Math.floor(seconds)));

function toggleFullscreen(): void {
  if (document.fullscreenElement) void document.exitFullscreen();
  else void document.documentElement.requestFullscreen();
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
