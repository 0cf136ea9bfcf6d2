import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { Icon } from '../../../ui/Icon';
import { clockText } from '../controls/clockText';
import { dragAtom } from '../controls/dragAtom';
import type { Tap } from './countTap';
import styles from './JumpSigns.module.css';
import { TAP_SECONDS } from './usePresses';

/** How far fingers on the picture have jumped, or are about to. */
export function JumpSigns({ taps }: { taps?: Tap }) {
  const drag = useAtomValue(dragAtom);
  const offset = drag && Math.round(drag.to - drag.from);
  return (
    <>
      {taps && (
        <p className={`${styles.taps} ${styles[taps.side]}`}>
          <Icon name={taps.side === 'left' ? 'fast_rewind' : 'fast_forward'} isFilled />
          {inSeconds((taps.times - 1) * TAP_SECONDS)}
        </p>
      )}
      {offset !== undefined && (
        <p className={styles.drag}>
          {offset < 0 ? '-' : '+'} {clockText(offset)}
        </p>
      )}
    </>
  );
}

const inSeconds = (seconds: number) =>
  seconds.toLocaleString(texts.localeName, { style: 'unit', unit: 'second', unitDisplay: 'long' });
