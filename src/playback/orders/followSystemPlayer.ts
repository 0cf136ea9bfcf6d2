import { atom } from 'jotai';
import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import type { SystemMessages } from '../../platform/SystemPlayer';
import { accountAtom } from '../../session/accountAtom';
import { isFilmPlayingAtom } from '../isFilmPlayingAtom';
import { noteCasting } from '../noteCasting';
import { bitrateLimit, playback } from '../playback';
import { connectSystem } from '../targets/system/connectSystem';
import { createSystemPlayer } from '../targets/system/createSystemPlayer';

const NAME = 'AirPlay';
/** One that is still being opened can't be handed over. */
const hasFilmBegunAtom = atom(get => get(isFilmPlayingAtom) && get(playback.stateAtom).status === 'Playing');

/** While the system sends films to a television, its own player plays them. Songs sound there without it. */
export function followSystemPlayer(messages: SystemMessages): void {
  const system = connectSystem(messages);
  const create = createSystemPlayer(system, NAME, {
    readAccount: () => store.get(accountAtom),
    readBitrateLimit: bitrateLimit.read,
    log: (message, error) => appLogger.warning(message, error),
  });
  let isConnected = false;
  const handOver = async () => {
    if (!isConnected || !store.get(hasFilmBegunAtom) || store.get(playback.playerTypeAtom) !== 'engine') return;
    noteCasting('airPlay');
    if (!(await playback.playOn(create))) isConnected = false; // else it would try again and again
  };
  store.sub(hasFilmBegunAtom, handOver);
  system.hear('onAirPlayConnectionStateChanged', 'boolean', (told: boolean) => {
    isConnected = told;
    if (isConnected) void handOver();
    else if (store.get(playback.targetNameAtom) === NAME) void playback.playOn();
  });
  system.hear('AppPictureInPictureApi.closeButtonClicked', 'undefined', () => void playback.setPaused(true));
  // Nothing follows from these, but the system waits for an answer.
  system.hear('AppPictureInPictureApi.maximizeButtonClicked', 'undefined', () => {});
  system.hear('AppPictureInPictureApi.pipEvent', 'number', () => {});
}
