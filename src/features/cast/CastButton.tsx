import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { playback } from '../../playback/playback';
import { accountAtom } from '../../session/accountAtom';
import { serverStateAtom } from '../../session/session';
import { IconButton } from '../../ui/controls/IconButton';
import { openOverlay } from '../../ui/controls/openOverlay';
import { castReceiverAtom } from './castReceiverAtom';

/** Leads to the receivers on the network, and back from there. A television is one itself. */
export function CastButton({ className }: { className?: string }) {
  const isCasting = useAtomValue(castReceiverAtom) !== undefined;
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const isElsewhere = useAtomValue(playback.targetNameAtom) !== undefined; // the system sends the film to a television
  const isServerThere = useAtomValue(serverStateAtom) !== 'unreachable';
  const isOwner = useAtomValue(accountAtom) !== undefined; // a window of its own has none
  if (isTv || !isOwner || !(isCasting || (isServerThere && !isElsewhere))) return null;
  return (
    <IconButton
      icon={isCasting ? 'cast_connected' : 'cast'}
      label={isCasting ? texts.stopCasting : texts.castElsewhere}
      className={className}
      data-on={isCasting ? '' : undefined}
      onClick={isCasting ? askToStop : openSheet}
    />
  );
}

async function openSheet(): Promise<void> {
  const { CastSheet } = await import('./CastSheet');
  openOverlay(close => <CastSheet onClose={close} />);
}

const askToStop = async () => (await import('./confirmStopCasting')).confirmStopCasting();
