import { DeviceProfile, TranscodingProfile } from '../../../api/jellyfin/models';

/** Names no file that plays as it is, so that the server converts every one into what any player reads. */
export function buildConvertingProfile(): DeviceProfile {
  const convert = (type: 'video' | 'audio', container: string, videoCodec?: string) =>
    TranscodingProfile.build({
      container,
      type,
      videoCodec,
      audioCodec: 'aac',
      context: 'streaming',
      protocol: 'hls',
      maxAudioChannels: '2',
      minSegments: 2,
      breakOnNonKeyFrames: true,
    });
  return DeviceProfile.build({
    maxStreamingBitrate: 120_000_000,
    maxStaticBitrate: 100_000_000,
    musicStreamingTranscodingBitrate: 384_000,
    transcodingProfiles: [convert('audio', 'mp4'), convert('video', 'ts', 'h264')],
    codecProfiles: [
      {
        type: 'video',
        codec: 'h264',
        // Level 4.1, as servers write it.
        conditions: [{ property: 'videoLevel', condition: 'lessThanEqual', value: '41', isRequired: false }],
      },
    ],
    subtitleProfiles: [
      { format: 'srt', method: 'external_' },
      { format: 'vtt', method: 'external_' },
    ],
    responseProfiles: [{ type: 'video', container: 'mp4', mimeType: 'video/mp4' }],
  });
}
