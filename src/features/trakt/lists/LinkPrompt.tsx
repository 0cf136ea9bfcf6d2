import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../../core/ClientInfo';
import { texts } from '../../../l10n';
import { Button } from '../../../ui/controls/Button';
import { usePageStack } from '../../../ui/PageStack';
import { startTraktLink } from '../link/startTraktLink';
import styles from './LinkPrompt.module.css';

/** In place of recommendations, which Trakt can only make for people whom it knows. */
export function LinkPrompt({ destination }: { destination: string }) {
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const pages = usePageStack();
  return (
    <div className={styles.prompt}>
      <p className={styles.text}>{texts.linkTraktForRecommendations}</p>
      <div className={styles.ways}>
        <Button kind="filled" data-key="link" onClick={() => startTraktLink(pages, destination)}>
          {texts.linkTraktAccount}
        </Button>
        {!isTv && (
          <Button kind="text" onClick={() => startTraktLink(pages, destination, true)}>
            {texts.noTraktAccount}
          </Button>
        )}
      </div>
    </div>
  );
}
