import { useAtomValue } from 'jotai';
import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import { SettingRow } from '../../../../ui/rows/SettingRow';
import { PlayerPanel } from '../PlayerPanel';
import { useTracks } from '../useTracks';
import { SubtitleLook } from './SubtitleLook';
import styles from './SubtitlesPanel.module.css';

/** Which subtitles are shown, and how. */
export function SubtitlesPanel({ onClose }: { onClose(): void }) {
  const tracks = useTracks('subtitle');
  const isOnReceiver = useAtomValue(playback.playerTypeAtom) === 'receiver'; // there the server draws them
  return (
    <PlayerPanel title={texts.subtitles} onClose={onClose}>
      {close => (
        <div className={styles.halves} data-halves="">
          <div data-column="" role="radiogroup" aria-label={texts.selectSubtitleTrack}>
            {tracks.map(({ index, name, isChosen }) => (
              <SettingRow
                key={index}
                label={name}
                isChosen={isChosen}
                onOpen={() => {
                  close();
                  void playback.selectStream('subtitle', index);
                }}
              />
            ))}
          </div>
          {!isOnReceiver && <SubtitleLook />}
        </div>
      )}
    </PlayerPanel>
  );
}
