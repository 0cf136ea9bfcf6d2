import type { MediaStream } from '../../../../api/jellyfin/models';
import { texts } from '../../../../l10n';
import { bitrateLimit } from '../../../../playback/playback';
import type { Setting } from './createChoices';
import { findQuality, listQualities } from './listQualities';

/** How much the server may send of a film, in bits per second. */
export function qualitySetting(
  film: MediaStream,
  choose: (limit: number | undefined) => Promise<void>,
): Setting<number | undefined> {
  const qualities = listQualities(film, window.innerWidth);
  const limits = qualities.map(({ label, bitsPerSecond }) => ({ value: bitsPerSecond, text: () => label }));
  return {
    text: () => texts.quality,
    icon: 'high_quality',
    choices: [{ value: undefined, text: () => texts.automatic }, ...limits],
    chosen: findQuality(qualities, bitrateLimit.read())?.bitsPerSecond,
    choose,
  };
}
