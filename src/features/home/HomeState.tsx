import { useAtomValue } from 'jotai';
import { texts } from '../../l10n';
import { mediaServerAtom } from '../../session/accounts';
import { librariesAtom, librariesStatusAtom, serverStateAtom } from '../../session/session';
import { ListState } from '../../ui/cards';
import styles from './HomePage.module.css';
import { renewHome } from './homeDataAtom';

/** Why the rows are missing. Nothing, while there are some. */
export function HomeState() {
  const { address = '' } = useAtomValue(mediaServerAtom) ?? {};
  const isAway = useAtomValue(serverStateAtom) === 'unreachable';
  const hasLibraries = useAtomValue(librariesAtom).length > 0;
  const status = useAtomValue(librariesStatusAtom);
  if (hasLibraries || (status === 'loading' && !isAway)) return null;
  if (isAway || status === 'failed') {
    const text = isAway ? texts.couldNotConnectToServer(address) : texts.unableToLoadData;
    return <ListState look="failed" text={text} onRetry={renewHome} />;
  }
  return (
    <div className={styles.empty}>
      <ListState look="empty" icon="movie" title={texts.looksLikeYourLibraryIsEmpty} />
    </div>
  );
}
