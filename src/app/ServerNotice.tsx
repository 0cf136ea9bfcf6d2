import { useAtomValue } from 'jotai';
import { texts } from '../l10n';
import { pageEntriesAtom } from '../pages';
import { currentServerAtom, currentUserAtom, serverStateAtom } from '../session/session';
import { Icon } from '../ui/Icon';
import { useIsLasting } from '../ui/useIsLasting';
import styles from './HostNotices.module.css';
import { frameOf } from './shell/frameOf';

/** Who looks at a page that is there already needn't hear of a short loss. */
const TELL_AFTER_MS = 2000;

/** Why nothing new comes. The app tries again by itself, so there is nothing to press. */
export function ServerNotice() {
  const state = useAtomValue(serverStateAtom);
  const { name = '' } = useAtomValue(currentServerAtom) ?? {};
  const isSignedIn = useAtomValue(currentUserAtom) !== undefined;
  const page = useAtomValue(pageEntriesAtom).at(-1)?.page;
  const isAway = useIsLasting(state === 'starting' || state === 'unreachable', TELL_AFTER_MS);
  const isAboutServers = frameOf(page?.name, false) === 'serverPages'; // these tell it in their own way
  if (!isAway || !isSignedIn || isAboutServers) return null;
  return (
    <div className={styles.notice}>
      <Icon name="link_off" />
      <p className={styles.sentence}>
        {state === 'starting'
          ? texts.serverIsStarting(name)
          : navigator.onLine
            ? texts.noConnectionTo(name)
            : texts.noNetwork}
      </p>
    </div>
  );
}
