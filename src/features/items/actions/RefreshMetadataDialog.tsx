import { useState } from 'react';
import { ask } from '../../../api/ask';
import type { ApiClient } from '../../../api/http/createApiClient';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { texts } from '../../../l10n';
import { dropTask, upsertTaskProgress } from '../../../session/taskProgress';
import { Answers } from '../../../ui/controls/Answers';
import { Checkbox } from '../../../ui/controls/Checkbox';
import { Modal } from '../../../ui/controls/Modal';
import { Select } from '../../../ui/controls/Select';
import { showMessage } from '../../../ui/controls/showMessage';
import styles from './dialogs.module.css';

type Method = 'scan' | 'missing' | 'all';

interface RefreshMetadataDialogProps {
  item: BaseItemDto;
  server: ApiClient;
  onClose(): void;
}

export function RefreshMetadataDialog({ item, server, onClose }: RefreshMetadataDialogProps) {
  const [method, setMethod] = useState<Method>('scan');
  const [replacesImages, setReplacesImages] = useState(false);
  const choose = (next: Method) => {
    setMethod(next);
    if (next === 'scan') setReplacesImages(false);
  };
  return (
    <Modal
      title={texts.refreshMetadata}
      onClose={onClose}
      footer={close => (
        <Answers
          onCancel={close}
          onClick={() => {
            close();
            void refreshMetadata(server, item, method, replacesImages);
          }}
        >
          {texts.refresh}
        </Answers>
      )}
    >
      <div className={styles.form}>
        <p className={styles.explanation}>{texts.metadataIsRefreshedBasedOnSettings}</p>
        <Select
          label={texts.refresh}
          value={method}
          onChange={choose}
          options={[
            { value: 'scan', text: texts.scanForNewAndUpdatedFiles },
            { value: 'missing', text: texts.searchForMissingMetadata },
            { value: 'all', text: texts.replaceAllMetadata },
          ]}
        />
        {method !== 'scan' && (
          <Checkbox
            label={texts.replaceExistingImages}
            checked={replacesImages}
            onChange={event => setReplacesImages(event.target.checked)}
          />
        )}
      </div>
    </Modal>
  );
}

async function refreshMetadata(server: ApiClient, { id = '' }: BaseItemDto, method: Method, replaceAllImages: boolean) {
  const mode = method === 'scan' ? 'default_' : 'fullRefresh';
  const how = {
    metadataRefreshMode: mode,
    imageRefreshMode: mode,
    replaceAllMetadata: method === 'all', // what is only missing must leave the rest as it is
    replaceAllImages,
  } as const;
  upsertTaskProgress(id); // at once: the server may be done before it answers
  try {
    await ask(server, operations.refreshItem, { itemId: id, ...how });
    showMessage(texts.metadataRefreshEnqueued, { kind: 'success' });
  } catch (error) {
    appLogger.error(`The metadata of ${id} were not refreshed`, error);
    dropTask(id);
    showMessage(describeFailure(error, texts.failedToRefreshItems), { kind: 'error' });
  }
}
