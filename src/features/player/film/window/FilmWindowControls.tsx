import { texts } from '../../../../l10n';
import type { PlaybackState } from '../../../../playback/PlaybackState';
import type { QueueEntry } from '../../../../playback/queue/QueueEntry';
import { IconButton } from '../../../../ui/controls/IconButton';
import { BarRow } from '../../../../ui/player/BarRow';
import { PlayerFrame } from '../../../../ui/player/PlayerFrame';
import { usePageTitle } from '../../../../ui/usePageTitle';
import { NextEntryButton } from '../../controls/NextEntryButton';
import { PlayPauseButton } from '../../controls/PlayPauseButton';
import { PreviousEntryButton } from '../../controls/PreviousEntryButton';
import { SeekBar } from '../../controls/SeekBar';
import { TimeLabel } from '../../controls/TimeLabel';
import { VolumeControl } from '../../controls/VolumeControl';
import { AudioButton } from '../../panels/AudioButton';
import { SpeedButton } from '../../panels/settings/SpeedButton';
import { SubtitlesButton } from '../../panels/subtitles/SubtitlesButton';
import { EndTime } from '../EndTime';
import { FullscreenButton } from '../FullscreenButton';
import styles from './FilmWindowControls.module.css';
import { leaveFilmWindow, returnToMainWindow } from './leaveFilmWindow';

interface FilmWindowControlsProps {
  entry: QueueEntry;
  state: PlaybackState;
  areShown: boolean;
}

/** What a small window has room for. The main one has the rest. */
export function FilmWindowControls({ entry, state, areShown }: FilmWindowControlsProps) {
  usePageTitle(entry.title);
  const isAmongOthers = state.queue.length > 1;
  const hasFailed = state.status === 'Error';
  return (
    <PlayerFrame
      areShown={areShown}
      className={styles.small}
      ground={hasFailed ? 'none' : 'picture'}
      title={entry.title}
      note={!hasFailed && <EndTime />}
      leave="close"
      onLeave={leaveFilmWindow}
      actions={<IconButton icon="picture_in_picture_alt" label={texts.backToMainWindow} onClick={returnToMainWindow} />}
      centre={
        !hasFailed && (
          <>
            {isAmongOthers && <PreviousEntryButton />}
            <PlayPauseButton />
            {isAmongOthers && <NextEntryButton />}
          </>
        )
      }
    >
      <SeekBar itemId={entry.item?.id} />
      <BarRow
        start={
          <>
            <VolumeControl {...state} />
            <TimeLabel />
          </>
        }
        end={
          <>
            <SpeedButton />
            <SubtitlesButton />
            <AudioButton />
            <FullscreenButton />
          </>
        }
      />
    </PlayerFrame>
  );
}
