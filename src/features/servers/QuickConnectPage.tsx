import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { ask } from '../../api/ask';
import { ApiError } from '../../api/http/ApiError';
import { statusOf } from '../../api/http/statusOf';
import { isStillStarting } from '../../api/jellyfin/isStillStarting';
import { operations } from '../../api/jellyfin/operations';
import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { openWebPage } from '../../core/openWebPage';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import { mediaServerAtom, storeSignIn } from '../../session/accounts';
import { checkServer } from '../../session/connect';
import { onServerReachable } from '../../session/onServerReachable';
import { ListState } from '../../ui/cards';
import { Button } from '../../ui/controls/Button';
import { CodeSteps, ShownCode } from '../../ui/controls/CodeSteps';
import { Spinner } from '../../ui/controls/Spinner';
import { usePageStack } from '../../ui/PageStack';
import { useLayout } from '../../ui/useLayout';
import styles from './QuickConnectPage.module.css';
import { ServerPage } from './ServerPage';
import { type QuickConnectStep, waitForApproval } from './waitForApproval';

interface State {
  step: QuickConnectStep;
  code?: string;
  failure?: unknown;
}

/** Signs in without typing: the user approves a code on a device where they are signed in already. */
export function QuickConnectPage() {
  const pages = usePageStack();
  // Its client changes with the sign-in, which is no reason to ask for another code.
  const address = useAtomValue(mediaServerAtom)?.address ?? '';
  const [{ step, code, failure }, setState] = useState<State>({ step: 'asksForCode' });
  const [attempt, setAttempt] = useState(1);

  useEffect(() => {
    const server = store.get(mediaServerAtom);
    if (!address || !server) return;
    const leaving = new AbortController();
    const { signal } = leaving;
    const connect = async () => {
      const secret = await waitForApproval(server, (step, code) => setState({ step, code }), signal);
      await storeSignIn(ask(server, operations.authenticateWithQuickConnect, { body: { secret } }), { signal });
      if (!signal.aborted) pages.go('/');
    };
    connect().catch(failure => {
      if (signal.aborted) return;
      appLogger.warning('Nobody was signed in by QuickConnect', failure);
      if (isSwitchedOff(failure)) return pages.go(locationOf('serverLogin')); // the only way that is left
      setState(state => ({ ...state, failure }));
      checkServer();
    });
    return () => leaving.abort();
  }, [address, pages, attempt]);
  useEffect(() => (failure ? onServerReachable(() => setAttempt(attempt + 1)) : undefined), [failure, attempt]);

  const { isCompact } = useLayout();
  return (
    <ServerPage
      title="QuickConnect"
      height={isCompact ? 700 : 520}
      about={step === 'waits' && !failure ? texts.followTheseSteps : undefined}
      isWide
    >
      {failure ? (
        <ListState
          look="failed"
          text={describeFailure(step, failure, address)}
          onRetry={() => setAttempt(attempt + 1)}
        />
      ) : step === 'waits' ? (
        <CodeSteps
          address={address}
          onOpenAddress={() => void openWebPage(address)}
          steps={[
            { text: texts.useTheLinkOrScanTheCode },
            { text: texts.logInAndClickTheProfileIcon },
            { text: texts.selectQuickConnect, content: <ShownCode code={code} /> },
            { text: texts.authorize },
          ]}
        />
      ) : (
        <div className={styles.busy} role="status">
          <Spinner />
          {texts.busy}
        </div>
      )}
      <Button
        kind="text"
        className={styles.otherWay}
        data-first={failure ? undefined : ''}
        onClick={() => pages.go(locationOf('serverLogin'))}
      >
        {texts.loginWithPassword}
      </Button>
    </ServerPage>
  );
}

/** A server that has no QuickConnect says so when it is asked for a code. */
const isSwitchedOff = (failure: unknown) =>
  statusOf(failure) === 401 && (failure as ApiError).request.path === operations.initiateQuickConnect.path;

function describeFailure(step: QuickConnectStep, failure: unknown, address: string): string {
  if (isStillStarting(failure)) return texts.serverIsStarting(address);
  if (failure instanceof ApiError && !failure.answer && failure.kind !== 'unknown')
    return texts.couldNotConnectToServer(address);
  return {
    asksForCode: texts.couldNotCompleteRequestTryAgain,
    waits: texts.quickConnectDeactivated,
    signsIn: texts.couldNotFinishQuickConnect,
  }[step];
}
