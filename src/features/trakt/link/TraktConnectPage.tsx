import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { appLogger } from '../../../core/appLogger';
import { openWebPage } from '../../../core/openWebPage';
import { texts } from '../../../l10n';
import { backendAtom } from '../../../session/backendAtom';
import { ListState } from '../../../ui/cards';
import { Button } from '../../../ui/controls/Button';
import { CodeSteps, ShownCode } from '../../../ui/controls/CodeSteps';
import { confirm } from '../../../ui/controls/confirm';
import { Spinner } from '../../../ui/controls/Spinner';
import { showErrorAlert } from '../../../ui/controls/showAlert';
import { usePageStack } from '../../../ui/PageStack';
import { useLayout } from '../../../ui/useLayout';
import { ServerPage } from '../../servers';
import { NoBackend } from '../NoBackend';
import { Countdown } from './Countdown';
import styles from './TraktConnectPage.module.css';
import { type TraktCode, waitForTrakt } from './waitForTrakt';

/** Links a Trakt account without typing a password: the user enters a code on another device. */
export function TraktConnectPage() {
  const pages = usePageStack();
  const hasBackend = useAtomValue(backendAtom) !== undefined;
  const [code, setCode] = useState<TraktCode>();
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(1);
  const { isCompact } = useLayout();

  useEffect(() => {
    if (!hasBackend) return;
    const leaving = new AbortController();
    const { signal } = leaving;
    setCode(undefined);
    setHasFailed(false);
    const connect = async () => {
      const result = await waitForTrakt(setCode, signal);
      if (result !== 'linked') {
        const message = result === 'refused' ? texts.codeRefused : texts.codeExpired;
        const isGoingOn = await confirm({ title: texts.trakt, message, confirmText: texts.retry });
        signal.throwIfAborted();
        if (isGoingOn) return setAttempt(attempt + 1);
        void showErrorAlert(texts.couldNotLinkTraktAccount);
      }
      leave();
    };
    const leave = () => pages.back() || pages.go('/');
    connect().catch(error => {
      if (signal.aborted) return;
      appLogger.warning('There is no code for a Trakt account', error);
      setHasFailed(true);
    });
    return () => leaving.abort();
  }, [hasBackend, pages, attempt]);

  return (
    <ServerPage
      title={texts.linkTraktAccount}
      about={code && !hasFailed ? texts.traktSteps : undefined}
      height={isCompact ? 700 : 520}
      isWide
    >
      {!hasBackend ? (
        <NoBackend />
      ) : hasFailed ? (
        <ListState look="failed" text={texts.couldNotCompleteRequestTryAgain} onRetry={() => setAttempt(attempt + 1)} />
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
      <Button kind="text" className={styles.back} data-first="" onClick={() => pages.back() || pages.go('/')}>
        {texts.back}
      </Button>
    </ServerPage>
  );
}
