import { useAtomValue } from 'jotai';
import { useId, useState } from 'react';
import { appLogger } from '../../core/appLogger';
import { clientInfoAtom } from '../../core/ClientInfo';
import { sendRequest } from '../../core/sendRequest';
import { texts } from '../../l10n';
import type { SendRequest } from '../../platform/Requests';
import { Answers } from '../../ui/controls/Answers';
import { Modal } from '../../ui/controls/Modal';
import { Pill } from '../../ui/controls/Pill';
import { showMessage } from '../../ui/controls/showMessage';
import { TextField } from '../../ui/controls/TextField';
import styles from './FeedbackDialog.module.css';

const KINDS = ['error', 'featureRequest', 'improvement'] as const;
const TIMEOUTS = { connectTimeoutMs: 10_000, readTimeoutMs: 20_000 };

interface FeedbackDialogProps {
  /** What is written is sent there, and nothing else but the app's version. */
  address: string;
  send?: SendRequest;
  onClose(): void;
}

export function FeedbackDialog({ address, send = sendRequest, onClose }: FeedbackDialogProps) {
  const { appVersion } = useAtomValue(clientInfoAtom) ?? {};
  const formId = useId();
  const labelId = useId();
  const [kind, setKind] = useState<(typeof KINDS)[number]>('improvement');
  const [message, setMessage] = useState('');
  const [email, setEmail] = useState('');
  const [error, setError] = useState<string>();
  const sendAll = async (close: () => void) => {
    if (!message.trim()) return setError(texts.thisFieldIsRequired);
    const body = JSON.stringify({ kind, message: message.trim(), email: email.trim() || undefined, appVersion });
    const headers = { 'Content-Type': 'application/json' };
    try {
      const answer = await send({ method: 'POST', url: address, headers, body, ...TIMEOUTS });
      if (!answer.ok) throw new Error(`The answer was ${answer.status}`);
      close();
      showMessage(texts.thanksForFeedback);
    } catch (failure) {
      appLogger.warning('No feedback was sent', failure);
      setError(texts.couldNotSendFeedback);
    }
  };
  return (
    <Modal
      title={texts.sendFeedback}
      onClose={onClose}
      footer={close => (
        <Answers type="submit" form={formId} onCancel={close} onClick={() => sendAll(close)}>
          {texts.send}
        </Answers>
      )}
    >
      <form id={formId} noValidate className={styles.form} onSubmit={event => event.preventDefault()}>
        <p id={labelId}>{texts.kindOfFeedback}</p>
        {/* biome-ignore lint/a11y/useSemanticElements: its legend would stand apart from the other labels */}
        <div role="group" aria-labelledby={labelId} className={styles.kinds}>
          {KINDS.map(each => (
            <Pill key={each} isSelected={each === kind} onClick={() => setKind(each)}>
              {texts[each]}
            </Pill>
          ))}
        </div>
        <TextField
          label={texts.yourFeedback}
          isLong
          data-first=""
          value={message}
          error={error}
          onChange={event => {
            setMessage(event.target.value);
            setError(undefined);
          }}
        />
        <TextField
          label={texts.emailForAnswer}
          type="email"
          autoComplete="email"
          value={email}
          onChange={event => setEmail(event.target.value)}
        />
      </form>
    </Modal>
  );
}
