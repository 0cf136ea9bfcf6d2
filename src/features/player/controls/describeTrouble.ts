import { texts } from '../../../l10n';
import type { PlaybackTrouble } from '../../../playback/PlaybackTrouble';

const TROUBLES: Record<PlaybackTrouble, () => string> = {
  unplayable: () => texts.thisItemCantBePlayed,
  brokenOff: () => texts.streamBrokeOff,
  tooSlow: () => texts.takesTooLong,
  playerGone: () => texts.playerStopped,
  noPlayer: () => texts.playerNotInstalled('libmpv'),
};

export const describeTrouble = (trouble: PlaybackTrouble = 'unplayable'): string => TROUBLES[trouble]();
