import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import type { Setting } from './createSetting';

const SPEEDS = [0.5, 0.75, 1, 1.5, 1.75, 2];

export const speedSetting = (chosen: number): Setting<number> => ({
  text: () => texts.playbackRate,
  icon: 'speed',
  choices: SPEEDS.map(speed => ({ value: speed, text: () => speedText(speed) })),
  chosen,
  valueText: speedText(chosen),
  choose: playback.setSpeed,
});

/** Such as "2.0x". */
const speedText = (speed: number) =>
  speed === 1 ? texts.normal : `${Number.isInteger(speed) ? speed.toFixed(1) : speed}x`;
