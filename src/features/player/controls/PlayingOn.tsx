import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { Icon } from '../../../ui/Icon';
import styles from './PlayingOn.module.css';

/** Where it plays, while that isn't here. */
export function PlayingOn({ className = '' }: { className?: string }) {
  const name = useAtomValue(playback.targetNameAtom);
  const isInWindow = useAtomValue(playback.playerTypeAtom) === 'window';
  const [before, after] = texts.playingOn('\n').split('\n');
  return (
    (isInWindow || name !== undefined) && (
      <p className={`${styles.where} ${className}`}>
        <Icon name={isInWindow ? 'open_in_new' : 'cast_connected'} className={styles.icon} />
        {name === undefined ? (
          <span>{texts.playingInAnotherWindow}</span>
        ) : (
          <span dir="auto">
            <span className={styles.rest}>{before}</span>
            {name}
            <span className={styles.rest}>{after}</span>
          </span>
        )}
      </p>
    )
  );
}
