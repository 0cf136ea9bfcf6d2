import { DeviceProfile, TranscodingProfile } from '../../../api/jellyfin/models';

/** For players that take little more than MP4. */
export function buildCompactProfile(): DeviceProfile {
  const convert = (draft: Partial<TranscodingProfile>) =>
    TranscodingProfile.build({
      type: 'video',
      videoCodec: 'h264,mpeg4',
      context: 'streaming',
      protocol: 'hls',
      ...draft,
    });
  return DeviceProfile.build({
    directPlayProfiles: [
      { container: 'mov,mp4', type: 'video', videoCodec: 'h264', audioCodec: 'aac,mp3,alac' },
      { container: 'aac,mp3,alac', type: 'audio' },
    ],
    transcodingProfiles: [
      convert({ container: 'ts', audioCodec: 'aac,mp3,alac' }),
      convert({
        container: 'mp4',
        audioCodec: 'aac,mp3,wav,eac3,ac3,opus',
        maxAudioChannels: '6',
        minSegments: 2,
        breakOnNonKeyFrames: true,
      }),
    ],
    codecProfiles: [
      {
        type: 'video',
        codec: 'h264',
        conditions: [],
        applyConditions: [
          { property: 'isAnamorphic', condition: 'notEquals', value: 'true', isRequired: false },
          {
            property: 'videoProfile',
            condition: 'equalsAny',
            value: 'high|main|baseline|constrained baseline',
            isRequired: false,
          },
          { property: 'videoLevel', condition: 'lessThanEqual', value: '80', isRequired: false },
          { property: 'isInterlaced', condition: 'notEquals', value: 'true', isRequired: false },
        ],
      },
    ],
  });
}
