import { useAtom, useAtomValue } from 'jotai';
import { hostTroublesAtom, isConnectedAtom } from '../core/host';
import { describeHostTrouble, texts } from '../l10n';
import { Button } from '../ui/controls/Button';
import { Icon } from '../ui/Icon';
import { useIsLasting } from '../ui/useIsLasting';
import styles from './HostNotices.module.css';
import { NoticeQuestion } from './NoticeQuestion';
import { ServerNotice } from './ServerNotice';
import { WayHome } from './WayHome';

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
      <WayHome />
      <NoticeQuestion />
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
