import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { accountAtom } from '../../../session/accountAtom';
import { IconButton } from '../../../ui/controls/IconButton';
import { addInstantMix } from '../../items';
import { songAtom } from './songAtom';

const MIX_LENGTH = 50;

/** Lets the music go on with songs like the one that plays. */
export function MixButton() {
  const itemId = useAtomValue(songAtom)?.item?.id;
  const account = useAtomValue(accountAtom); // a window of its own has none
  if (!itemId || !account) return null;
  return <IconButton icon="graphic_eq" label={texts.instantMix} onClick={() => addInstantMix(itemId, MIX_LENGTH)} />;
}
