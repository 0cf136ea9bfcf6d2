import { useAtom, useAtomValue } from 'jotai';
import { Suspense } from 'react';
import { hostTroublesAtom, isConnectedAtom } from '../core/host';
import { describeHostTrouble, texts } from '../l10n';
import { later } from '../pages/later';
import { Button } from '../ui/controls/Button';
import { Icon } from '../ui/Icon';
import { useIsLasting } from '../ui/useIsLasting';
import styles from './HostNotices.module.css';
import { ServerNotice } from './ServerNotice';

const LaterNotices = later(() => import('./LaterNotices').then(it => it.LaterNotices));

/** Most losses last a moment, which nobody needs to hear of. */
const TELL_LOSS_AFTER_MS = 1000;

/** Lies over every page and tells what is wrong with the app itself, or keeps it from its server. */
export function HostNotices() {
  const [[trouble, ...laterTroubles], setTroubles] = useAtom(hostTroublesAtom);
  const isConnected = useAtomValue(isConnectedAtom);
  const isConnectionLost = useIsLasting(!isConnected, TELL_LOSS_AFTER_MS);
  return (
    <div className={styles.notices} role="status" data-area="notices" data-up="miniPlayer page">
      {isConnectionLost && (
        <div className={styles.notice}>
          <Icon name="link_off" />
          <p className={styles.sentence}>{texts.connectionLost}</p>
        </div>
      )}
      <ServerNotice />
      <Suspense>
        <LaterNotices />
      </Suspense>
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
