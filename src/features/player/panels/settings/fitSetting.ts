import { texts } from '../../../../l10n';
import type { VideoFit } from '../../../../playback/PlaybackState';
import { playback } from '../../../../playback/playback';
import type { Setting } from './createSetting';

const CHOICES = [
  { value: 'contain', text: () => texts.fits.auto },
  { value: 'cover', text: () => texts.fits.fillInShape },
  { value: 'fill', text: () => texts.fits.stretch },
  { value: 'fitHeight', text: () => texts.fits.height },
  { value: 'fitWidth', text: () => texts.fits.width },
] as const;

/** How a film of another shape than the screen fits into it. */
export function fitSetting(chosen: VideoFit): Setting<VideoFit> {
  const isOffered = CHOICES.some(({ value }) => value === chosen);
  return {
    text: () => texts.aspectRatio,
    icon: 'fit_screen',
    choices: CHOICES,
    chosen,
    valueText: chosen === 'cover' ? texts.fits.fill : isOffered ? undefined : texts.fits.auto,
    choose: playback.setFitMode,
  };
}
