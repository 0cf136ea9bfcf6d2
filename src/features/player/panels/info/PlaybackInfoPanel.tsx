import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { LoadedValue, useLoaded } from '../../../../core/LoadedValue';
import { texts } from '../../../../l10n';
import { currentEntryOf } from '../../../../playback/PlaybackState';
import { playback } from '../../../../playback/playback';
import { Spinner } from '../../../../ui/controls/Spinner';
import { PlayerPanel } from '../PlayerPanel';
import { listPlaybackFacts } from './listPlaybackFacts';
import styles from './PlaybackInfoPanel.module.css';

/** How the film comes, as the server and the player tell it at this moment. */
export function PlaybackInfoPanel({ onClose }: { onClose(): void }) {
  const [loaded] = useState(() => new LoadedValue(() => playback.askSession()));
  const { value: session, status } = useLoaded(loaded);
  const stream = useAtomValue(playback.streamAtom);
  const entry = currentEntryOf(useAtomValue(playback.stateAtom));
  const size = useAtomValue(playback.filmSizeAtom);
  const sections = listPlaybackFacts({ session, size, isVideo: entry?.isVideo ?? false, ...stream });
  return (
    <PlayerPanel title={texts.playbackInfo} onClose={onClose}>
      {status === 'loading' ? (
        <div className={styles.wait}>
          <Spinner />
        </div>
      ) : (
        sections.map(({ title, facts }, index) => (
          <section key={title} aria-label={title} className={styles.section}>
            {index > 0 && <h3 className={styles.title}>{title}</h3>}
            <dl>
              {facts.map(([label, value]) => (
                <div key={label} className={styles.fact}>
                  <dt>{label}</dt>
                  <dd>{value}</dd>
                </div>
              ))}
            </dl>
          </section>
        ))
      )}
    </PlayerPanel>
  );
}
