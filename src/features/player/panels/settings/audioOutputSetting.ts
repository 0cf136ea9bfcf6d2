import { texts } from '../../../../l10n';
import type { AudioDevice } from '../../../../platform/Player';
import { playback } from '../../../../playback/playback';

import type { Change, Setting } from './createSetting';

const nameOf = ({ name, description }: AudioDevice) => (name === 'auto' ? texts.automatic : description || name);

/** Where the sound comes out, as far as the player can really open it. */
export const audioOutputSetting = (
  devices: readonly AudioDevice[],
  chosen: AudioDevice | undefined,
  change: Change,
): Setting<string | undefined> => ({
  text: () => texts.audioOutput,
  icon: 'speaker',
  choices: devices.map(device => ({ value: device.name, text: () => nameOf(device) })),
  chosen: chosen?.name,
  choose(name) {
    const device = devices.find(each => each.name === name)!;
    return change(playback.setAudioDevice(device.name), texts.couldNotPlayOnDevice(nameOf(device)));
  },
});
