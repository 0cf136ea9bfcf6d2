import { useAtomValue } from 'jotai';
import type { PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { BarRow } from '../../../ui/player/BarRow';
import { PlayerFrame } from '../../../ui/player/PlayerFrame';
import { usePlayerLayout } from '../../../ui/player/usePlayerLayout';
import { CastButton } from '../../cast';
import { dragAtom } from '../controls/dragAtom';
import { NextEntryButton } from '../controls/NextEntryButton';
import { PlayPauseButton } from '../controls/PlayPauseButton';
import { PreviousEntryButton } from '../controls/PreviousEntryButton';
import { SeekBar } from '../controls/SeekBar';
import { TimeLabel } from '../controls/TimeLabel';
import { VolumeControl } from '../controls/VolumeControl';
import { AudioButton } from '../panels/AudioButton';
import { PlaybackInfoButton } from '../panels/info/PlaybackInfoButton';
import { QueueButton } from '../panels/queue/QueueButton';
import { SettingsButton } from '../panels/settings/SettingsButton';
import { SpeedButton } from '../panels/settings/SpeedButton';
import { SubtitlesButton } from '../panels/subtitles/SubtitlesButton';
import { EndTime } from './EndTime';
import styles from './FilmControls.module.css';
import { FilmWindowButton } from './FilmWindowButton';
import { FullscreenButton } from './FullscreenButton';
import { PictureInPictureButton } from './PictureInPictureButton';

interface FilmControlsProps {
  entry: QueueEntry;
  state: PlaybackState;
  areShown: boolean;
}

/** All that the user can do with the film that plays. */
export function FilmControls({ entry, state, areShown }: FilmControlsProps) {
  const layout = usePlayerLayout();
  const { status } = state;
  const hasFailed = status === 'Error';
  const isTouch = layout === 'touch';
  const isDragging = useAtomValue(dragAtom) !== undefined;
  const isSkipping = useAtomValue(playback.isSkippingAtom);
  const showsTime = !areShown && (isDragging || isSkipping); // where that leads
  const isAmongOthers = state.queue.length > 1;
  const transport = (
    <>
      {isAmongOthers && <PreviousEntryButton />}
      {!hasFailed && <PlayPauseButton isBusy={status === 'Buffering' && isTouch} />}
      {isAmongOthers && <NextEntryButton />}
    </>
  );
  const choices = !hasFailed && (
    <>
      {!isTouch && <QueueButton />}
      {!isTouch && <SpeedButton />}
      <SubtitlesButton />
      <AudioButton />
      {layout !== 'tv' && <PictureInPictureButton />}
      {layout !== 'tv' && <FullscreenButton />}
      <SettingsButton />
    </>
  );
  const seekBar = <SeekBar itemId={entry.item?.id} />;
  return (
    <PlayerFrame
      areShown={areShown}
      className={showsTime ? styles.onlyTime : ''}
      ground={hasFailed ? 'none' : 'picture'} // what has happened stands in front of a picture that is dark already
      title={entry.title}
      note={!hasFailed && <EndTime />}
      onLeave={playback.close}
      actions={
        !hasFailed && (
          <>
            {isTouch && <QueueButton />}
            {layout === 'pointer' && <FilmWindowButton />}
            <PlaybackInfoButton />
            <CastButton />
          </>
        )
      }
      centre={isTouch && !hasFailed && transport}
    >
      {!isTouch && seekBar}
      <BarRow
        start={
          <>
            {(!isTouch || hasFailed) && transport}
            {layout === 'pointer' && <VolumeControl {...state} />}
            <TimeLabel className={styles[layout]} />
          </>
        }
        end={choices}
      />
      {isTouch && seekBar}
    </PlayerFrame>
  );
}
