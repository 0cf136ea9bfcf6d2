import { useId, useState } from 'react';
import { describeFailure } from '../../core/describeFailure';
import { changeDownloadFolder } from '../../downloads/changeDownloadFolder';
import { texts } from '../../l10n';
import type { DownloadTrouble } from '../../platform/Downloads';
import { Answers } from '../../ui/controls/Answers';
import { Modal } from '../../ui/controls/Modal';
import { TextField } from '../../ui/controls/TextField';

interface DownloadFolderDialogProps {
  folder: string;
  onClose(): void;
}

export function DownloadFolderDialog({ folder, onClose }: DownloadFolderDialogProps) {
  const formId = useId();
  const [path, setPath] = useState(folder);
  const [error, setError] = useState<string>();
  const save = async (close: () => void) => {
    try {
      await changeDownloadFolder(path.trim());
      close();
    } catch (failure) {
      const { trouble } = failure as { trouble?: DownloadTrouble };
      setError(trouble ? texts.downloadTroubles[trouble] : describeFailure(failure));
    }
  };
  return (
    <Modal
      title={texts.downloadFolder}
      subtitle={texts.downloadFolderExplained}
      onClose={onClose}
      footer={close => (
        <Answers type="submit" form={formId} onCancel={close} onClick={() => save(close)}>
          {texts.save}
        </Answers>
      )}
    >
      <form id={formId} noValidate onSubmit={event => event.preventDefault()}>
        <TextField
          label={texts.path}
          value={path}
          placeholder={texts.withAppData}
          error={error}
          onChange={event => setPath(event.target.value)}
        />
      </form>
    </Modal>
  );
}
