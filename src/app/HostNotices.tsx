import { useAtom, useAtomValue } from 'jotai';
import { Button } from '../ui/common/Button';
import { Icon } from '../ui/common/Icon';
import styles from './HostNotices.module.css';
import { hostTroubleAtom, isConnectedAtom } from './host';

/** Lies over every page and tells what is wrong with the app itself. */
export function HostNotices() {
  const isConnected = useAtomValue(isConnectedAtom);
  const [trouble, setTrouble] = useAtom(hostTroubleAtom);
  return (
    <div className={styles.notices} role="status">
      {!isConnected && (
        <div className={`${styles.notice} ${styles.disconnected}`}>
          <Icon name="link_off" />
          <p>The connection to Quorvin was lost. Trying again…</p>
        </div>
      )}
      {trouble && (
        <div className={styles.notice}>
          <Icon name="warning" />
          <p>{trouble}</p>
          <Button look="plain" onClick={() => setTrouble(undefined)}>
            Close
          </Button>
        </div>
      )}
    </div>
  );
}
