import type { MediaStream } from '../../../../api/jellyfin/models';
import { texts } from '../../../../l10n';
import { bitrateLimit, playback } from '../../../../playback/playback';
import type { Change, Setting } from './createSetting';
import { findQuality, listQualities } from './listQualities';

/** How much the server may send of a film, in bits per second. */
export function qualitySetting(film: MediaStream, change: Change): Setting<number | undefined> {
  const qualities = listQualities(film, window.innerWidth);
  const limits = qualities.map(({ label, bitsPerSecond }) => ({ value: bitsPerSecond, text: () => label }));
  return {
    text: () => texts.quality,
    icon: 'high_quality',
    choices: [{ value: undefined, text: () => texts.automatic }, ...limits],
    chosen: findQuality(qualities, bitrateLimit.read())?.bitsPerSecond,
    choose: limit => change(playback.changeStreamQuality(limit), texts.couldNotChangeQuality),
  };
}
