import { useAtomValue } from 'jotai';
import { openWebPage } from '../../../core/openWebPage';
import { texts } from '../../../l10n';
import { backendAtom } from '../../../session/backendAtom';
import { ListState } from '../../../ui/cards';
import { Button } from '../../../ui/controls/Button';
import { CodeSteps, ShownCode } from '../../../ui/controls/CodeSteps';
import { Spinner } from '../../../ui/controls/Spinner';
import { usePageStack } from '../../../ui/PageStack';
import { useLayout } from '../../../ui/useLayout';
import { ServerPage } from '../../servers';
import { NoBackend } from '../NoBackend';
import { Countdown } from './Countdown';
import styles from './TraktConnectPage.module.css';
import { useTraktCode } from './useTraktCode';

/** Links a Trakt account without typing a password: the user enters a code on another device. */
export function TraktConnectPage() {
  const pages = usePageStack();
  const hasBackend = useAtomValue(backendAtom) !== undefined;
  const leave = () => void (pages.back() || pages.go('/'));
  const { code, hasFailed, retry } = useTraktCode(hasBackend, leave);
  const { isCompact } = useLayout();

  return (
    <ServerPage
      title={texts.linkTraktAccount}
      about={code && !hasFailed ? texts.traktSteps : undefined}
      height={isCompact ? 700 : 520}
      isWide={hasBackend}
    >
      {!hasBackend ? (
        <NoBackend />
      ) : hasFailed ? (
        <ListState look="failed" text={texts.couldNotCompleteRequestTryAgain} onRetry={retry} />
      ) : code ? (
        <CodeSteps
          address={code.address}
          onOpenAddress={() => void openWebPage(code.address)}
          steps={[
            { text: texts.scanOrGoTo },
            { text: texts.signInToTrakt },
            { text: texts.enterDeviceCode, content: <ShownCode code={code.code} /> },
          ]}
        >
          <p className={styles.left}>
            {texts.expiresIn} <Countdown endsAt={code.endsAt} />
          </p>
        </CodeSteps>
      ) : (
        <div className={styles.busy} role="status">
          <Spinner />
          {texts.busy}
        </div>
      )}
      <Button kind="text" className={styles.back} data-first="" onClick={leave}>
        {texts.back}
      </Button>
    </ServerPage>
  );
}
