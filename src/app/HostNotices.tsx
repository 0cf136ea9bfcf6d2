import { useAtom, useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { hostTroublesAtom, isConnectedAtom } from '../core/host';
import { describeHostTrouble, texts } from '../l10n';
import { Button } from '../ui/controls/Button';
import { Icon } from '../ui/Icon';
import styles from './HostNotices.module.css';

/** Most losses last a moment, which nobody needs to hear of. */
const TELL_LOSS_AFTER_MS = 1000;

/** Lies over every page and tells what is wrong with the app itself. */
export function HostNotices() {
  const [[trouble, ...laterTroubles], setTroubles] = useAtom(hostTroublesAtom);
  const isConnectionLost = useIsConnectionLost();
  return (
    <div className={styles.notices} role="status">
      {isConnectionLost && (
        <div className={styles.notice}>
          <Icon name="link_off" />
          <p className={styles.sentence}>{texts.connectionLost}</p>
        </div>
      )}
      {trouble && (
        <div className={styles.notice}>
          <Icon name="warning" />
          <p className={styles.sentence}>{describeHostTrouble(texts, trouble)}</p>
          <Button kind="text" onClick={() => setTroubles(laterTroubles)}>
            {texts.close}
          </Button>
        </div>
      )}
    </div>
  );
}

function useIsConnectionLost(): boolean {
  const isConnected = useAtomValue(isConnectedAtom);
  const [isLost, setIsLost] = useState(false);
  useEffect(() => {
    if (isConnected) return setIsLost(false);
    const timer = setTimeout(() => setIsLost(true), TELL_LOSS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isConnected]);
  return isLost;
}
