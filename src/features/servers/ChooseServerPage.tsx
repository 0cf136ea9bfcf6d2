import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { appLogger } from '../../core/appLogger';
import { describeFailure } from '../../core/describeFailure';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import type { SavedServer } from '../../platform/Accounts';
import { accountAtom } from '../../session/accountAtom';
import { removeServer, savedServersAtom, selectServer } from '../../session/accounts';
import { ConnectTrouble, connectTo } from '../../session/connect';
import { savedServerAtom } from '../../session/savedServerAtom';
import { Button } from '../../ui/controls/Button';
import { runWithLoadingDialog } from '../../ui/controls/runWithLoadingDialog';
import { usePageStack } from '../../ui/PageStack';
import styles from './forms.module.css';
import { ServerEntry } from './ServerEntry';
import { ServerPage } from './ServerPage';

export function ChooseServerPage() {
  const pages = usePageStack();
  const servers = useAtomValue(savedServersAtom);
  const current = useAtomValue(savedServerAtom);
  const isSignedIn = useAtomValue(accountAtom) !== undefined;
  const [trouble, setTrouble] = useState<{ id: number; text(): string }>();
  const leaving = useRef<AbortController>(undefined);
  useEffect(() => () => leaving.current?.abort(), []);

  const connect = async ({ id, publicAddress }: SavedServer) => {
    setTrouble(undefined);
    if (!publicAddress) return setTrouble({ id, text: () => texts.noPublicAddress });
    const attempt = new AbortController();
    const { signal } = attempt;
    leaving.current = attempt;
    const choose = async (closed: AbortSignal) => {
      closed.onabort = () => attempt.abort();
      await selectServer(id, await connectTo(publicAddress, signal));
    };
    try {
      await runWithLoadingDialog(choose, { message: texts.connectingToServer });
      // Whoever chooses the server that they are at wants to be somebody else there.
      if (isSignedIn && id === current?.id) pages.push(locationOf('serverLogin'));
      else pages.go('/');
    } catch (error) {
      if (signal.aborted) return;
      appLogger.warning('The server was not chosen', error);
      setTrouble({ id, text: () => (error instanceof ConnectTrouble ? error.text : describeFailure(error)) });
    }
  };
  const remove = async ({ id }: SavedServer) => {
    setTrouble(undefined);
    try {
      await removeServer(id);
    } catch (error) {
      appLogger.warning('The server was not removed', error);
      setTrouble({ id, text: () => describeFailure(error) });
    }
  };
  return (
    <ServerPage title={texts.selectServer} height={240 + servers.length * 70}>
      <ul className={styles.servers}>
        {servers.map(server => (
          <ServerEntry
            key={server.id}
            server={server}
            error={trouble?.id === server.id ? trouble.text() : undefined}
            onConnect={() => connect(server)}
            onDelete={() => remove(server)}
          />
        ))}
      </ul>
      <Button kind="tonal" isWide onClick={() => pages.push(locationOf('serverAdd'))}>
        {texts.addServerLabel}
      </Button>
    </ServerPage>
  );
}
