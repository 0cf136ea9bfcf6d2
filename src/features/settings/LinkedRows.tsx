import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { texts } from '../../l10n';
import { reopenRequests } from '../../session/requests/reopenRequests';
import { hasRequestsLinkAtom, requestsAtom } from '../../session/requests/requestsAtom';
import { showInfo } from '../../ui/controls/showInfo';
import { SettingRow } from '../../ui/rows/SettingRow';
import { openRequestsLink } from '../requests';

/** Other services at which the user has an account. */
export function LinkedRows() {
  const user = useAtomValue(requestsAtom)?.user;
  const hasLink = useAtomValue(hasRequestsLinkAtom);
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => void reopenRequests().then(answer => setHasFailed(!answer)), []);

  const openLink = async () => {
    if (await openRequestsLink()) await showInfo(texts.requestsLinked, texts.hint);
  };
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
