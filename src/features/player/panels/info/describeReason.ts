import type { TranscodeReason } from '../../../../api/jellyfin/models';
import { texts } from '../../../../l10n';

const REASONS: { [reason in TranscodeReason]?: () => string } = {
  anamorphicVideoNotSupported: () => texts.anamorphicVideoNotSupported,
  audioBitDepthNotSupported: () => texts.audioBitDepthNotSupported,
  audioBitrateNotSupported: () => texts.audioBitrateNotSupported,
  audioChannelsNotSupported: () => texts.audioChannelsNotSupported,
  audioCodecNotSupported: () => texts.audioCodecNotSupported,
  audioIsExternal: () => texts.audioIsExternal,
  audioProfileNotSupported: () => texts.audioProfileNotSupported,
  audioSampleRateNotSupported: () => texts.audioSampleRateNotSupported,
  containerBitrateExceedsLimit: () => texts.containerBitrateExceedsLimit,
  containerNotSupported: () => texts.containerNotSupported,
  interlacedVideoNotSupported: () => texts.interlacedVideoNotSupported,
  refFramesNotSupported: () => texts.refFramesNotSupported,
  secondaryAudioNotSupported: () => texts.secondaryAudioNotSupported,
  subtitleCodecNotSupported: () => texts.subtitleCodecNotSupported,
  videoBitDepthNotSupported: () => texts.videoBitDepthNotSupported,
  videoCodecNotSupported: () => texts.videoCodecNotSupported,
  videoFramerateNotSupported: () => texts.videoFramerateNotSupported,
  videoLevelNotSupported: () => texts.videoLevelNotSupported,
  videoProfileNotSupported: () => texts.videoProfileNotSupported,
  videoResolutionNotSupported: () => texts.videoResolutionNotSupported,
};

/** Why the server converts. What has no text yet is shown as the server calls it: "Direct Play Error". */
export function describeReason(reason: TranscodeReason): string {
  const words = reason.replace(/([a-z])([A-Z])/g, '$1 $2');
  return REASONS[reason]?.() ?? words.charAt(0).toUpperCase() + words.slice(1);
}
