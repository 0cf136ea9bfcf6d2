import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import type { SavedServer } from '../../platform/Accounts';
import { IconButton } from '../../ui/controls/IconButton';
import { Menu } from '../../ui/controls/Menu';
import { Icon } from '../../ui/Icon';
import styles from './ServerEntry.module.css';

interface ServerEntryProps {
  server: SavedServer;
  /** Why it could not be chosen or removed. */
  error?: string;
  onConnect(): void;
  onDelete(): Promise<void>;
}

/** A saved server. On a television its menu offers what small buttons do elsewhere. */
export function ServerEntry({ server, error, onConnect, onDelete }: ServerEntryProps) {
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const { id, serverName = '', publicAddress = '' } = server;
  const common = { type: 'button', className: styles.server, 'data-key': `server-${id}` } as const;
  const words = (
    <>
      <Icon name="dns" className={styles.icon} />
      <span className={styles.words}>
        <span className={styles.name}>{serverName}</span>
        <span className={styles.address}>{publicAddress}</span>
      </span>
    </>
  );
  const actions = [
    { text: () => texts.connect, run: onConnect },
    { text: () => texts.delete, run: onDelete },
  ];
  return (
    <li className={styles.entry}>
      {isTv ? (
        <Menu label={serverName} actions={actions}>
          {opener => (
            <button {...common} {...opener}>
              {words}
            </button>
          )}
        </Menu>
      ) : (
        <>
          <button {...common} onClick={onConnect}>
            {words}
          </button>
          <IconButton icon="delete" label={`${texts.delete} ${serverName}`} onClick={onDelete} />
        </>
      )}
      {error && (
        <p className={styles.error} role="alert">
          {error}
        </p>
      )}
    </li>
  );
}
