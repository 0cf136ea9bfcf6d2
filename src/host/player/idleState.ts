import type { PlayerState } from '../../platform/Player';

/** What libmpv tells before anything plays. Its names are also what is watched. */
export const IDLE_STATE: PlayerState = {
  'time-pos': null,
  duration: null,
  'demuxer-cache-time': null,
  pause: false,
  'paused-for-cache': null,
  'playlist-pos': -1,
  'playlist-count': 0,
  speed: 1,
  volume: 100,
  mute: false,
  'track-list': [],
  'sub-text': null,
  'audio-device-list': [],
  'audio-device': 'auto',
  'current-ao': null,
  'video-params': null,
};
