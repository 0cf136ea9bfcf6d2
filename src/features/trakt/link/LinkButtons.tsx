import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../../core/ClientInfo';
import { texts } from '../../../l10n';
import { Button } from '../../../ui/controls/Button';
import { usePageStack } from '../../../ui/PageStack';
import styles from './LinkButtons.module.css';
import { startTraktLink } from './startTraktLink';

interface LinkButtonsProps {
  /** Where the user goes on once the account is linked. */
  destination: string;
  /** The page has nothing else to begin with. */
  isFirst?: boolean;
  /** The "data-key" of what gets the focus in their place once the account is linked. */
  successor?: string;
}

/** Link an account that the user has, or a new one, for which a television has no browser. */
export function LinkButtons({ destination, isFirst, successor = 'link' }: LinkButtonsProps) {
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const pages = usePageStack();
  return (
    <div className={styles.buttons}>
      <Button
        kind="filled"
        data-key={successor}
        data-first={isFirst || undefined}
        onClick={() => startTraktLink(pages, destination)}
      >
        {texts.linkTraktAccount}
      </Button>
      {!isTv && (
        <Button kind="text" onClick={() => startTraktLink(pages, destination, true)}>
          {texts.noTraktAccount}
        </Button>
      )}
    </div>
  );
}
