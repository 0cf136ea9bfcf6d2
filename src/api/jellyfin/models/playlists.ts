import { bool, list, type RecordOf, type RecordType, text } from '../../../records';
import { record } from '../declare';
import { MediaType } from './shared';

const collectionCreationResultFields = () => ({
  id: text,
});
export interface CollectionCreationResult extends RecordOf<typeof collectionCreationResultFields> {}
export const CollectionCreationResult: RecordType<CollectionCreationResult> = record(
  'CollectionCreationResult',
  collectionCreationResultFields,
);

const createPlaylistDtoFields = () => ({
  name: text,
  ids: list(text),
  userId: text,
  mediaType: MediaType,
  users: list(PlaylistUserPermissions),
  isPublic: bool,
});
export interface CreatePlaylistDto extends RecordOf<typeof createPlaylistDtoFields> {}
export const CreatePlaylistDto: RecordType<CreatePlaylistDto> = record('CreatePlaylistDto', createPlaylistDtoFields);

const playlistCreationResultFields = () => ({
  id: text,
});
export interface PlaylistCreationResult extends RecordOf<typeof playlistCreationResultFields> {}
export const PlaylistCreationResult: RecordType<PlaylistCreationResult> = record(
  'PlaylistCreationResult',
  playlistCreationResultFields,
);

const playlistDtoFields = () => ({
  openAccess: bool,
  shares: list(PlaylistUserPermissions),
  itemIds: list(text),
});
export interface PlaylistDto extends RecordOf<typeof playlistDtoFields> {}
export const PlaylistDto: RecordType<PlaylistDto> = record('PlaylistDto', playlistDtoFields);

const playlistUserPermissionsFields = () => ({
  userId: text,
  canEdit: bool,
});
export interface PlaylistUserPermissions extends RecordOf<typeof playlistUserPermissionsFields> {}
export const PlaylistUserPermissions: RecordType<PlaylistUserPermissions> = record(
  'PlaylistUserPermissions',
  playlistUserPermissionsFields,
);

const updatePlaylistDtoFields = () => ({
  name: text,
  ids: list(text),
  users: list(PlaylistUserPermissions),
  isPublic: bool,
});
export interface UpdatePlaylistDto extends RecordOf<typeof updatePlaylistDtoFields> {}
export const UpdatePlaylistDto: RecordType<UpdatePlaylistDto> = record('UpdatePlaylistDto', updatePlaylistDtoFields);

const updatePlaylistUserDtoFields = () => ({
  canEdit: bool,
});
export interface UpdatePlaylistUserDto extends RecordOf<typeof updatePlaylistUserDtoFields> {}
export const UpdatePlaylistUserDto: RecordType<UpdatePlaylistUserDto> = record(
  'UpdatePlaylistUserDto',
  updatePlaylistUserDtoFields,
);
