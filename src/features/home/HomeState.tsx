import { useAtom, useAtomValue } from 'jotai';
import { texts } from '../../l10n';
import { mediaServerAtom } from '../../session/accounts';
import { reachabilityAtom } from '../../session/connect';
import { currentServerAtom, librariesAtom, librariesStatusAtom } from '../../session/session';
import { ListState } from '../../ui/cards';
import { Button } from '../../ui/controls/Button';
import { Notice } from '../../ui/controls/Notice';
import styles from './HomePage.module.css';
import { renewHome } from './homeDataAtom';

/** Why the rows are missing. Nothing, while the server answers as it should. */
export function HomeState() {
  const reachability = useAtomValue(reachabilityAtom);
  const hasLibraries = useAtomValue(librariesAtom).length > 0;
  const status = useAtomValue(librariesStatusAtom);
  if (reachability === 'starting' || reachability === 'unreachable') return <ServerNotice />;
  if (hasLibraries || status === 'loading') return null;
  if (status === 'failed') return <ListState look="failed" text={texts.unableToLoadData} onRetry={renewHome} />;
  return (
    <div className={styles.empty}>
      <ListState look="empty" title={texts.looksLikeYourLibraryIsEmpty} />
    </div>
  );
}

function ServerNotice() {
  const server = useAtomValue(mediaServerAtom);
  const { name = '' } = useAtomValue(currentServerAtom) ?? {};
  const [reachability, askNow] = useAtom(reachabilityAtom);
  return (
    <Notice kind="warning">
      <p>
        {reachability === 'starting'
          ? texts.serverIsStarting(name)
          : texts.couldNotConnectToServer(server?.address ?? name)}
      </p>
      <Button kind="text" className={styles.retry} onClick={askNow}>
        {texts.retry}
      </Button>
    </Notice>
  );
}
