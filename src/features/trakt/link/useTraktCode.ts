import { useEffect, useEffectEvent, useState } from 'react';
import { appLogger } from '../../../core/appLogger';
import { texts } from '../../../l10n';
import { confirm } from '../../../ui/controls/confirm';
import { showErrorAlert } from '../../../ui/controls/showAlert';
import { type TraktCode, waitForTrakt } from './waitForTrakt';

/** A code for the user, and another one whenever they want to try again. `onEnd` tells that they don't need any more. */
export function useTraktCode(hasBackend: boolean, onEnd: () => void) {
  const [code, setCode] = useState<TraktCode>();
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(1);
  const retry = () => setAttempt(attempt + 1);

  const connect = useEffectEvent(async (signal: AbortSignal) => {
    const result = await waitForTrakt(setCode, signal);
    if (result !== 'linked') {
      const message = result === 'refused' ? texts.codeRefused : texts.codeExpired;
      const isGoingOn = await confirm({ title: texts.trakt, message, confirmText: texts.retry });
      signal.throwIfAborted();
      if (isGoingOn) return retry();
      void showErrorAlert(texts.couldNotLinkTraktAccount);
    }
    onEnd();
  });
  useEffect(() => {
    if (!hasBackend) return;
    const leaving = new AbortController();
    const { signal } = leaving;
    setCode(undefined);
    setHasFailed(false);
    connect(signal).catch(error => {
      if (signal.aborted) return;
      appLogger.warning('There is no code for a Trakt account', error);
      setHasFailed(true);
    });
    return () => leaving.abort();
  }, [hasBackend, attempt]);

  return { code, hasFailed, retry };
}
