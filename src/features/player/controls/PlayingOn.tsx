import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { Icon } from '../../../ui/Icon';
import styles from './PlayingOn.module.css';

/** Where it plays, while that isn't here. */
export function PlayingOn({ className = '' }: { className?: string }) {
  const name = useAtomValue(playback.targetNameAtom);
  const isInWindow = useAtomValue(playback.playerTypeAtom) === 'window';
  return (
    (isInWindow || name !== undefined) && (
      <p className={`${styles.where} ${className}`}>
        <Icon name={isInWindow ? 'open_in_new' : 'cast_connected'} className={styles.icon} />
        <span dir="auto">{name === undefined ? texts.playingInAnotherWindow : texts.playingOn(name)}</span>
      </p>
    )
  );
}
