/*
 * Collects facts about the server and this client in a dialog. The server's part is asked for when
 * the dialog mounts, and its status decides between a spinner, a failure with a retry, and the
 * list. The client's rows wait for the server too, since the list appears only once loading has
 * succeeded.
 */
import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { ask } from '../../api/ask';
import { operations } from '../../api/jellyfin/operations';
import { clientInfoAtom } from '../../core/ClientInfo';
import { LoadedValue, useLoaded } from '../../core/LoadedValue';
import { texts } from '../../l10n';
import { requireAccount } from '../../session/accountAtom';
import { ListState } from '../../ui/cards';
import { Modal } from '../../ui/controls/Modal';
import { Spinner } from '../../ui/controls/Spinner';
import styles from './SystemInfoDialog.module.css';

/** What somebody who helps would ask for first. */
export function SystemInfoDialog({ onClose }: { onClose(): void }) {
  const { clientName = 'Quorvin', appVersion = '' } = useAtomValue(clientInfoAtom) ?? {};
  // The initialiser makes one LoadedValue per mount. Built in the render itself, it would be a new
  // one each time and would ask the server again.
  const [loaded] = useState(
    () => new LoadedValue(signal => ask(requireAccount().server, operations.getSystemInfo, {}, signal)),
  );
  const { value, status } = useLoaded(loaded);
  // Rows without text are skipped below, so a server that leaves out its architecture, or a client
  // with an empty version, costs a line and not the list.
  const rows = [
    [texts.server, value?.serverName],
    [texts.serverVersion, value?.version],
    [texts.operatingSystem, value?.operatingSystemDisplayName],
    [texts.architecture, value?.systemArchitecture],
    [texts.clientName, clientName],
    [texts.clientVersion, appVersion],
  ];
  return (
    <Modal title={texts.systemInfo} onClose={onClose}>
      {status === 'loading' && <Spinner />}
      {status === 'failed' && <ListState look="failed" onRetry={loaded.reload} />}
      {status === 'loaded' && (
        <dl className={styles.rows}>
          {rows.map(
            ([label, text]) =>
              text && (
                <div key={label} className={styles.row}>
                  <dt>{label}</dt>
                  <dd>{text}</dd>
                </div>
              ),
          )}
        </dl>
      )}
    </Modal>
  );
}
