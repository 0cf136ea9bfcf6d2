/*
 * Edits the custom name of one device and sends it to the server. The text is checked first; then
 * the request runs, and only its success closes the dialog and calls onSaved. After a failure the
 * dialog stays open with the typed text and shows the reason at the field.
 */
import { useId, useState } from 'react';
import { ask } from '../../../api/ask';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { texts } from '../../../l10n';
import { requireAccount } from '../../../session/accountAtom';
import { Answers } from '../../../ui/controls/Answers';
import { Modal } from '../../../ui/controls/Modal';
import { showMessage } from '../../../ui/controls/showMessage';
import { TextField } from '../../../ui/controls/TextField';

const SHORTEST_NAME = 2;

interface DeviceNameDialogProps {
  id: string;
  /** The one that it has so far, empty where it goes by its own. */
  customName: string;
  onSaved(): unknown;
  onClose(): void;
}

export function DeviceNameDialog({ id, customName, onSaved, onClose }: DeviceNameDialogProps) {
  // Ties the submit button in the footer to the form, although it stands outside of it.
  const formId = useId();
  const [name, setName] = useState(customName);
  const [error, setError] = useState<string>();
  const save = async (close: () => void) => {
    const wanted = name.trim();
    // An empty name is allowed and takes the custom name away. Otherwise the trimmed length
    // counts: " a " becomes "a" with length 1 and is refused, while "TV" passes.
    if (wanted && wanted.length < SHORTEST_NAME) return setError(texts.nameTooShort);
    try {
      await ask(requireAccount().server, operations.updateDeviceOptions, { id, body: { customName: wanted } });
      showMessage(texts.customNameSaved, { kind: 'success' });
      // Closes before onSaved, whose result isn't awaited, so the dialog doesn't wait for the list
      // to be renewed.
      close();
      onSaved();
    } catch (failure) {
      appLogger.error('A device was not renamed', failure);
      setError(describeFailure(failure));
    }
  };
  return (
    <Modal
      title={texts.editCustomDisplayName}
      subtitle={texts.customNameExplained}
      onClose={onClose}
      footer={close => (
        <Answers type="submit" form={formId} onCancel={close} onClick={() => save(close)}>
          {texts.save}
        </Answers>
      )}
    >
      <form id={formId} noValidate onSubmit={event => event.preventDefault()}>
        <TextField
          label={texts.enterCustomDisplayName}
          value={name}
          error={error}
          onChange={event => setName(event.target.value)}
        />
      </form>
    </Modal>
  );
}
