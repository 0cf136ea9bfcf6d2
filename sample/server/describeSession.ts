import type { Item } from '../catalogue/Library';
import type { Sample, SampleSession } from './Sample';

/** Fields of an item that the server leaves out of what is playing now. */
const LEFT_OUT = new Set([
  'Etag',
  'CanDelete',
  'CanDownload',
  'SortName',
  'MediaSources',
  'ProductionLocations',
  'PlayAccess',
  'RemoteTrailers',
  'People',
  'UserData',
  'DisplayPreferencesId',
  'Tags',
  'LockedFields',
  'LockData',
]);

const STANDING_STILL = {
  CanSeek: false,
  IsPaused: false,
  IsMuted: false,
  RepeatMode: 'RepeatNone',
  PlaybackOrder: 'Default',
};

/** A session as clients see it. */
export function describeSession(sample: Sample, session: SampleSession) {
  const { capabilities, playing, user } = session;
  const item = sample.library.items.find(({ Id }) => Id === playing?.itemId);
  const customName = sample.deviceNames.get(session.deviceId);
  return {
    PlayState: playing?.state ?? STANDING_STILL,
    AdditionalUsers: [],
    Capabilities: capabilities,
    RemoteEndPoint: session.remoteAddress,
    PlayableMediaTypes: capabilities.PlayableMediaTypes,
    Id: session.id,
    UserId: user.id,
    UserName: user.name,
    Client: session.client,
    LastActivityDate: session.lastSeenAt,
    LastPlaybackCheckIn: session.lastReportAt ?? '0001-01-01T00:00:00.0000000Z',
    DeviceName: customName || session.deviceName,
    NowPlayingItem: item && { ...leaveOut(item), ServerId: sample.id },
    DeviceId: session.deviceId,
    ApplicationVersion: session.version,
    IsActive: true,
    SupportsMediaControl: capabilities.SupportsMediaControl,
    SupportsRemoteControl: capabilities.SupportsMediaControl,
    NowPlayingQueue: playing?.queue ?? [],
    HasCustomDeviceName: Boolean(customName),
    PlaylistItemId: playing?.playlistItemId,
    ServerId: sample.id,
    SupportedCommands: capabilities.SupportedCommands,
  };
}

function leaveOut(item: Item) {
  return Object.fromEntries(Object.entries(item).filter(([field]) => !LEFT_OUT.has(field)));
}
