/*
 * Shows one row for each linked service and takes both the link icon and the name from shared
 * atoms, so a row changes as soon as its session does. Opening the request row runs
 * openRequestsLink in either state, whereas opening the other row links or leaves depending on
 * what it shows. The only state kept here is whether the last attempt to reopen the request
 * session failed.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import { reopenRequests } from '../../session/requests/reopenRequests';
import { hasRequestsLinkAtom, requestsAtom } from '../../session/requests/requestsAtom';
import { traktAtom } from '../../session/trakt/traktAtom';
import { showInfo } from '../../ui/controls/showInfo';
import { usePageStack } from '../../ui/PageStack';
import { SettingRow } from '../../ui/rows/SettingRow';
import { openRequestsLink } from '../requests';

interface LinkedRowsProps {
  /** The request service can send its news to this device. */
  canCopyLinks: boolean;
}

/** Other services at which the user has an account. */
export const LinkedRows = ({ canCopyLinks }: LinkedRowsProps) => (
  <>
    <RequestsRow canCopyLinks={canCopyLinks} />
    <TraktRow />
  </>
);

function TraktRow() {
  const pages = usePageStack();
  const name = useAtomValue(traktAtom)?.name;
  const isLinked = name !== undefined;
  return (
    <SettingRow
      icon={isLinked ? 'link' : 'link_off'}
      isIconLit={isLinked}
      label={texts.trakt}
      value={name ?? texts.notLinked}
      onOpen={async () => {
        const { leaveTrakt, startTraktLink } = await import('../trakt');
        await (isLinked ? leaveTrakt() : startTraktLink(pages, locationOf('settings')));
      }}
    />
  );
}

function RequestsRow({ canCopyLinks }: LinkedRowsProps) {
  const user = useAtomValue(requestsAtom)?.user;
  const hasLink = useAtomValue(hasRequestsLinkAtom);
  const [hasFailed, setHasFailed] = useState(false);
  // Runs once per mount. The `void` is needed because React would take a returned promise for a
  // cleanup function.
  useEffect(() => void reopenRequests().then(answer => setHasFailed(!answer)), []);

  const openLink = async () => {
    if (!(await openRequestsLink())) return;
    // Without canCopyLinks the second entry is `false`, which the filter drops, so the message
    // doesn't end in an empty line.
    const hints = [texts.requestsLinked, canCopyLinks && texts.requestsNoticesHint];
    await showInfo(hints.filter(Boolean).join('\n'), texts.hint);
  };
  // Stays undefined without a user, which lets the row say that nothing is linked. A user with no
  // name at all yields an empty string, which `??` keeps, so a linked account is not shown as
  // unlinked.
  const name = user && (user.jellyfinUsername ?? user.username ?? user.email ?? '');
  return (
    <SettingRow
      icon={user ? 'link' : 'link_off'}
      isIconLit={user !== undefined}
      label={texts.jellyseerr}
      description={hasLink && !user && hasFailed ? texts.jellyseerrConnectionFailed : undefined}
      value={name ?? (hasLink ? undefined : texts.notLinked)}
      onOpen={openLink}
    />
  );
}
