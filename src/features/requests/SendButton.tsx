import { useEffect, useState } from 'react';
import { ask } from '../../api/ask';
import type { MediaRequest, RequestPostRequest } from '../../api/seerr/models';
import { requestOperations } from '../../api/seerr/requestOperations';
import { appLogger } from '../../core/appLogger';
import { Button } from '../../ui/controls/Button';
import { showMessage } from '../../ui/controls/showMessage';
import { askRequests } from './askRequests';

interface SendButtonProps {
  request: RequestPostRequest;
  /** What is asked for. */
  name?: string;
  /** What the user hears when the service has it, or hasn't. It leaves out the seasons that somebody else has asked for. */
  success(made?: MediaRequest): string;
  failure: string;
  onSent(): void;
  onFailed(): unknown;
  children: string;
}

/** Longer than anybody takes for the second press of a double one, which was meant for the button before this one. */
const DOUBLE_PRESS_MS = 400;

/** Asks for a title. Once the service has the request, no press sends it again. */
export function SendButton({ request, name, success, failure, onSent, onFailed, children }: SendButtonProps) {
  const [isSent, setIsSent] = useState(false);
  const [isNew, setIsNew] = useState(true);
  useEffect(() => {
    const timer = setTimeout(setIsNew, DOUBLE_PRESS_MS, false);
    return () => clearTimeout(timer);
  }, []);
  const send = async () => {
    const { mediaType, seasons } = request;
    appLogger.info(`Requesting for ${seasons ? `${seasons.length} seasons of` : mediaType} ${name}`);
    let made: MediaRequest | undefined;
    try {
      // Unless told that it isn't for 4K, the service takes each title as often as it is asked for.
      const body = { ...request, is4k: false };
      made = await askRequests(({ client }) => ask(client, requestOperations.requestTitle, { body }));
    } catch (error) {
      appLogger.error(failure, error);
      showMessage(failure, { kind: 'error' });
      return onFailed();
    }
    setIsSent(true);
    showMessage(success(made), { kind: 'success' });
    onSent();
  };
  return (
    <Button kind="filled" isBusy={isSent || isNew} busyText={isNew ? children : undefined} onClick={send}>
      {children}
    </Button>
  );
}
