import { DeviceProfile, type DirectPlayProfile } from '../../../api/jellyfin/models';
import { buildConvertingProfile } from './buildConvertingProfile';

const SONGS = ['mp3', 'aac', 'opus', 'flac', 'wav'];

/** For a player that can't say what it reads, such as a receiver in the network: what all of them read. */
export const buildFixedProfile = (): DeviceProfile =>
  DeviceProfile.change(buildConvertingProfile(), {
    directPlayProfiles: [
      { container: 'mp4,m4v', type: 'video', videoCodec: 'h264', audioCodec: 'aac,mp3' },
      { container: 'webm', type: 'video', videoCodec: 'vp8,vp9', audioCodec: 'vorbis,opus' },
      ...SONGS.map((container): DirectPlayProfile => ({ container, type: 'audio' })),
    ],
  });
