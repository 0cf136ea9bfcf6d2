import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import { TONE_MAPPINGS, type ToneMapping } from '../../../../playback/ToneMapping';
import type { Setting } from './createSetting';

/** How films that are brighter than the screen look on it. */
export const toneMappingSetting = (chosen: ToneMapping): Setting<ToneMapping> => ({
  text: () => texts.toneMapping,
  icon: 'contrast',
  choices: TONE_MAPPINGS.map(mapping => ({ value: mapping.mode, text: () => mapping.label })),
  chosen,
  choose: playback.setToneMapping,
});
