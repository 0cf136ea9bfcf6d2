import { useAtomValue } from 'jotai';
import { texts } from '../l10n';
import { locationOf, pageEntriesAtom } from '../pages';
import {
  currentServerAtom,
  currentUserAtom,
  isServerSlowAtom,
  type Reachability,
  serverStateAtom,
  takenAddressAtom,
} from '../session/session';
import { failedListsAtom, isKeptOutAtom } from '../ui/cards/isServerAwayAtom';
import { Button } from '../ui/controls/Button';
import { Icon } from '../ui/Icon';
import { usePageStack } from '../ui/PageStack';
import { useIsLasting } from '../ui/useIsLasting';
import styles from './HostNotices.module.css';
import { frameOf } from './shell/frameOf';

/** Who looks at a page that is there already needn't hear of a short loss. */
const TELL_AFTER_MS = 2000;

/** Why nothing new comes. The app tries again by itself, so there is mostly nothing to press. */
export function ServerNotice() {
  const state = useAtomValue(serverStateAtom);
  const { name = '' } = useAtomValue(currentServerAtom) ?? {};
  const isSignedIn = useAtomValue(currentUserAtom) !== undefined;
  const page = useAtomValue(pageEntriesAtom).at(-1)?.page;
  const isAboutServers = frameOf(page?.name, false, isSignedIn) === 'serverPages'; // these tell it in their own way
  const isKeptOut = useAtomValue(isKeptOutAtom);
  const takenAddress = useAtomValue(takenAddressAtom);
  const isToldInPage = useAtomValue(failedListsAtom) > 0 && !takenAddress;
  const pages = usePageStack();
  const isSlow = useAtomValue(isServerSlowAtom);
  const absence = takenAddress ? texts.anotherServerAt(takenAddress) : describeAbsence(state, name);
  const wait = isSlow ? texts.serverIsSlow(name) : undefined;
  const sentence = absence ?? (isKeptOut ? texts.signInRefused : wait);
  const isAway = useIsLasting(sentence !== undefined, TELL_AFTER_MS);
  if (!isAway || !isSignedIn || isAboutServers || isToldInPage) return null;
  return (
    <div className={styles.notice}>
      <Icon name={isKeptOut && !absence ? 'lock' : 'cloud_off'} />
      <p className={styles.sentence}>{sentence}</p>
      {takenAddress && (
        <Button kind="text" onClick={() => pages.push(locationOf('serverSelect'))}>
          {texts.changeServer}
        </Button>
      )}
    </div>
  );
}

function describeAbsence(state: Reachability, server: string): string | undefined {
  switch (state) {
    case 'starting':
      return texts.serverIsStarting(server);
    case 'failing':
      return texts.serverHasFault(server);
    case 'unreachable':
      return navigator.onLine ? texts.noConnectionTo(server) : texts.noNetwork;
  }
}
