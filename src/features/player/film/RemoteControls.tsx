import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { currentEntryOf, type PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { BarRow } from '../../../ui/player/BarRow';
import { PlayerFrame } from '../../../ui/player/PlayerFrame';
import { usePlayerLayout } from '../../../ui/player/usePlayerLayout';
import { CastButton } from '../../cast';
import { clockText } from '../controls/clockText';
import { NextEntryButton } from '../controls/NextEntryButton';
import { PlayPauseButton } from '../controls/PlayPauseButton';
import { PreviousEntryButton } from '../controls/PreviousEntryButton';
import { SeekBar } from '../controls/SeekBar';
import timeStyles from '../controls/TimeLabel.module.css';
import { useTimes } from '../controls/useTimes';
import { VolumeControl } from '../controls/VolumeControl';
import { AudioButton } from '../panels/AudioButton';
import { QueueButton } from '../panels/queue/QueueButton';
import { SpeedButton } from '../panels/settings/SpeedButton';
import { SubtitlesButton } from '../panels/subtitles/SubtitlesButton';
import { EndTime } from './EndTime';
import { leaveFilm } from './leaveFilm';
import styles from './RemoteControls.module.css';

interface RemoteControlsProps {
  state: PlaybackState;
  areShown: boolean;
}

/** Steers a film that plays on a receiver or in another window. */
export function RemoteControls({ state, areShown }: RemoteControlsProps) {
  const isTouch = usePlayerLayout() === 'touch';
  const isInWindow = useAtomValue(playback.playerTypeAtom) === 'window';
  const isAmongOthers = state.queue.length > 1;
  return (
    <PlayerFrame
      areShown={areShown}
      className={styles.remote}
      ground="none"
      onLeave={leaveFilm}
      actions={
        <>
          <VolumeControl {...state} isOpen={isTouch} />
          {isAmongOthers && <QueueButton />}
          <SubtitlesButton />
          {(isInWindow || !isTouch) && <AudioButton />}
          {isInWindow && (
            <IconButton icon="picture_in_picture_alt" label={texts.playInThisWindow} onClick={playback.takeBack} />
          )}
          <IconButton icon="stop" label={texts.stop} onClick={playback.close} />
          {!isInWindow && <CastButton />}
        </>
      }
    >
      <RemoteBar state={state} />
    </PlayerFrame>
  );
}

/** The lower bar where there is no picture. */
export function RemoteBar({ state }: { state: PlaybackState }) {
  const { status, queue } = state;
  const { seconds, length } = useTimes();
  const isAmongOthers = queue.length > 1;
  const hasFailed = status === 'Error';
  return (
    <>
      <SeekBar itemId={currentEntryOf(state)?.item?.id} />
      <BarRow
        start={<span className={`${timeStyles.time} ${styles.time}`}>{clockText(seconds, length)}</span>}
        middle={
          !hasFailed && (
            <span className={styles.end}>
              <EndTime />
            </span>
          )
        }
        end={<span className={`${timeStyles.time} ${styles.time}`}>{clockText(length)}</span>}
      />
      <BarRow
        middle={
          <>
            {isAmongOthers && <PreviousEntryButton />}
            {!hasFailed && <PlayPauseButton isBusy={status === 'Buffering'} />}
            {isAmongOthers && <NextEntryButton />}
          </>
        }
        end={!hasFailed && <SpeedButton />}
      />
    </>
  );
}
