import { useAtomValue } from 'jotai';
import { texts } from '../../l10n';
import { currentServerAtom, currentUserAtom } from '../../session/session';
import { Menu } from '../../ui/controls/Menu';
import styles from './AccountMenu.module.css';
import { Avatar } from './Avatar';
import { useAccountActions } from './useAccountActions';

/** The user's face, which opens what can be done from everywhere. With words it tells who is signed in, and where. */
export function AccountMenu({ hasWords }: { hasWords?: boolean }) {
  const { name, pictureUrl } = useAtomValue(currentUserAtom) ?? { name: '' };
  const server = useAtomValue(currentServerAtom);
  const actions = useAccountActions();
  return (
    <Menu label={texts.accountMenu} actions={actions}>
      {opener => (
        <button
          type="button"
          data-key="account"
          data-tour="account"
          className={hasWords ? styles.account : styles.face}
          aria-label={hasWords ? undefined : texts.accountMenu}
          title={texts.accountMenu}
          {...opener}
        >
          <Avatar name={name} pictureUrl={pictureUrl} />
          {hasWords && (
            <span className={styles.words}>
              <span className={styles.name}>{name}</span>
              <span className={styles.server}>{server?.name}</span>
            </span>
          )}
        </button>
      )}
    </Menu>
  );
}
