import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { host } from '../../../../core/host';
import { texts } from '../../../../l10n';
import { currentEntryOf } from '../../../../playback/PlaybackState';
import { playback } from '../../../../playback/playback';
import { ListState } from '../../../../ui/cards';
import { IconButton } from '../../../../ui/controls/IconButton';
import { FocusArea, focusStart } from '../../../../ui/focus';
import { PlayerFrame } from '../../../../ui/player/PlayerFrame';
import { usePageTitle } from '../../../../ui/usePageTitle';
import { describeTrouble } from '../../controls/describeTrouble';
import { VolumeControl } from '../../controls/VolumeControl';
import { hearPlayerKey } from '../../music/hearPlayerKey';
import { AudioButton } from '../../panels/AudioButton';
import { QueueButton } from '../../panels/queue/QueueButton';
import { Elsewhere } from '../Elsewhere';
import { RemoteBar } from '../RemoteControls';
import remote from '../RemoteControls.module.css';
import styles from './ControlScreen.module.css';

const AREA = 'player';

/** Steers what plays in this window, without a picture. It stays when that is closed. */
export function ControlScreen() {
  const state = useAtomValue(playback.stateAtom);
  const entry = currentEntryOf(state);
  const isPlaying = entry !== undefined;
  usePageTitle(entry?.title);
  const hasFailed = state.status === 'Error';
  const isShown = isPlaying && !hasFailed;
  useEffect(() => {
    if (isPlaying) focusStart(AREA);
  }, [isPlaying]);
  return (
    <FocusArea name={AREA} className={`${styles.screen} ${isShown ? styles.playing : ''}`} onKeyDown={hearPlayerKey}>
      {isShown && <Elsewhere entry={entry} />}
      <PlayerFrame
        className={remote.remote}
        ground="none"
        title={hasFailed && entry?.title}
        leave="close"
        onLeave={playback.close}
        actions={
          <>
            {entry && <VolumeControl {...state} />}
            {state.queue.length > 1 && <QueueButton />}
            {entry && <AudioButton />}
            <IconButton icon="picture_in_picture_alt" label={texts.backToMainWindow} onClick={returnToMainWindow} />
          </>
        }
      >
        {entry && <RemoteBar state={state} />}
      </PlayerFrame>
      {!entry && !hasFailed && <ListState look="empty" icon="play_circle" title={texts.nothingPlays} />}
      {hasFailed && <ListState look="failed" title={describeTrouble(state.trouble)} onRetry={playback.retry} />}
    </FocusArea>
  );
}

function returnToMainWindow(): void {
  void host.showMainWindow();
  void playback.close();
}
