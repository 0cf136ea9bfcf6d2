/*
 * Describes users, the lists and settings that belong to them, and the bodies that create, import
 * or change them. JellyseerrUser is the hub: the user list and the watchlist entry embed it, and
 * the sign-in calls in requestOperations answer with it. Media, request, paging and notification
 * records come from sibling modules. The field functions refer to them by name and are handed to
 * record uncalled, so those names are not read when the functions are defined.
 */
import { bool, int, list, number, type RecordOf, type RecordType, record, required, text } from '../../../records';
import { NotificationAgentTypes } from './agents';
import { JellyseerrMediaInfo, MediaRequest } from './requests';
import { PageInfo } from './search';

/**
 * Only id is required, so code that shows a name must cope without displayName or username.
 * plexToken and jellyfinAuthToken are credentials in the same record as the avatar, which matters
 * wherever a user is logged or saved.
 */
const jellyseerrUserFields = () => ({
  id: required(int),
  email: text,
  username: text,
  plexUsername: text,
  plexToken: text,
  jellyfinAuthToken: text,
  jellyfinUsername: text,
  jellyfinUserId: text,
  displayName: text,
  userType: int,
  permissions: number,
  avatar: text,
  createdAt: text,
  updatedAt: text,
  requestCount: number,
});
export interface JellyseerrUser extends RecordOf<typeof jellyseerrUserFields> {}
export const JellyseerrUser: RecordType<JellyseerrUser> = record('JellyseerrUser', jellyseerrUserFields);

/**
 * Paging is nested under pageInfo here, while the watchlist answer puts page, totalPages and
 * totalResults beside results. Code that pages through both must read the page count from
 * pageInfo.pages in one case and totalPages in the other.
 */
const userGet200ResponseFields = () => ({
  pageInfo: PageInfo,
  results: list(JellyseerrUser),
});
export interface UserGet200Response extends RecordOf<typeof userGet200ResponseFields> {}
export const UserGet200Response: RecordType<UserGet200Response> = record(
  'UserGet200Response',
  userGet200ResponseFields,
);

/**
 * The ids are text, as jellyfinUserId is on a user, whereas UserPutRequest takes ids as int.
 * JellyseerrUser.id therefore does not fit here.
 */
const userImportFromJellyfinPostRequestFields = () => ({
  jellyfinIds: list(text),
});
export interface UserImportFromJellyfinPostRequest extends RecordOf<typeof userImportFromJellyfinPostRequestFields> {}
export const UserImportFromJellyfinPostRequest: RecordType<UserImportFromJellyfinPostRequest> = record(
  'UserImportFromJellyfinPostRequest',
  userImportFromJellyfinPostRequestFields,
);

const userImportFromPlexPostRequestFields = () => ({
  plexIds: list(text),
});
export interface UserImportFromPlexPostRequest extends RecordOf<typeof userImportFromPlexPostRequestFields> {}
export const UserImportFromPlexPostRequest: RecordType<UserImportFromPlexPostRequest> = record(
  'UserImportFromPlexPostRequest',
  userImportFromPlexPostRequestFields,
);

const userPostRequestFields = () => ({
  email: text,
  username: text,
  permissions: number,
});
export interface UserPostRequest extends RecordOf<typeof userPostRequestFields> {}
export const UserPostRequest: RecordType<UserPostRequest> = record('UserPostRequest', userPostRequestFields);

/**
 * One permissions value goes with the whole list of ids, so a single body cannot give user 3 and
 * user 5 different values; that takes two bodies.
 */
const userPutRequestFields = () => ({
  ids: list(int),
  permissions: int,
});
export interface UserPutRequest extends RecordOf<typeof userPutRequestFields> {}
export const UserPutRequest: RecordType<UserPutRequest> = record('UserPutRequest', userPutRequestFields);

/**
 * The browser's PushSubscription.toJSON() puts auth and p256dh under keys, while this body wants
 * them flat beside endpoint, so they have to be lifted out: { endpoint, auth: keys.auth, p256dh:
 * keys.p256dh }.
 */
const userRegisterPushSubscriptionPostRequestFields = () => ({
  endpoint: required(text),
  auth: required(text),
  p256dh: required(text),
});
export interface UserRegisterPushSubscriptionPostRequest
  extends RecordOf<typeof userRegisterPushSubscriptionPostRequestFields> {}
export const UserRegisterPushSubscriptionPostRequest: RecordType<UserRegisterPushSubscriptionPostRequest> = record(
  'UserRegisterPushSubscriptionPostRequest',
  userRegisterPushSubscriptionPostRequestFields,
);

const userSettingsFields = () => ({
  locale: text,
  region: text,
  originalLanguage: text,
});
export interface UserSettings extends RecordOf<typeof userSettingsFields> {}
export const UserSettings: RecordType<UserSettings> = record('UserSettings', userSettingsFields);

/**
 * notificationTypes is a record from the agents module, while discordEnabledTypes is a bare
 * number, so the two are not interchangeable. The enabled flags are separate from the ids and
 * keys: telegramEnabled can be true with telegramChatId absent, so a caller must look at both.
 */
const userSettingsNotificationsFields = () => ({
  notificationTypes: NotificationAgentTypes,
  emailEnabled: bool,
  pgpKey: text,
  discordEnabled: bool,
  discordEnabledTypes: number,
  discordId: text,
  pushbulletAccessToken: text,
  pushoverApplicationToken: text,
  pushoverUserKey: text,
  telegramEnabled: bool,
  telegramBotUsername: text,
  telegramChatId: text,
  telegramSendSilently: bool,
});
export interface UserSettingsNotifications extends RecordOf<typeof userSettingsNotificationsFields> {}
export const UserSettingsNotifications: RecordType<UserSettingsNotifications> = record(
  'UserSettingsNotifications',
  userSettingsNotificationsFields,
);

/**
 * movie and tv use the same record, although its name ends in Movie, so a field added for one kind
 * appears on the other too. That record is set just below, which works because this function reads
 * it late.
 */
const userUserIdQuotaGet200ResponseFields = () => ({
  movie: UserUserIdQuotaGet200ResponseMovie,
  tv: UserUserIdQuotaGet200ResponseMovie,
});
export interface UserUserIdQuotaGet200Response extends RecordOf<typeof userUserIdQuotaGet200ResponseFields> {}
export const UserUserIdQuotaGet200Response: RecordType<UserUserIdQuotaGet200Response> = record(
  'UserUserIdQuotaGet200Response',
  userUserIdQuotaGet200ResponseFields,
);

/**
 * limit, used and remaining are separate numbers that nothing here ties together: with limit 10
 * and used 4, a remaining other than 6 would still fit the type. All five fields may be absent,
 * and an absent limit is not the same as a limit of 0.
 */
const userUserIdQuotaGet200ResponseMovieFields = () => ({
  days: number,
  limit: number,
  used: number,
  remaining: number,
  restricted: bool,
});
export interface UserUserIdQuotaGet200ResponseMovie extends RecordOf<typeof userUserIdQuotaGet200ResponseMovieFields> {}
export const UserUserIdQuotaGet200ResponseMovie: RecordType<UserUserIdQuotaGet200ResponseMovie> = record(
  'UserUserIdQuotaGet200ResponseMovie',
  userUserIdQuotaGet200ResponseMovieFields,
);

const userUserIdRequestsGet200ResponseFields = () => ({
  pageInfo: PageInfo,
  results: list(MediaRequest),
});
export interface UserUserIdRequestsGet200Response extends RecordOf<typeof userUserIdRequestsGet200ResponseFields> {}
export const UserUserIdRequestsGet200Response: RecordType<UserUserIdRequestsGet200Response> = record(
  'UserUserIdRequestsGet200Response',
  userUserIdRequestsGet200ResponseFields,
);

const userUserIdSettingsMainGet200ResponseFields = () => ({
  username: text,
});
export interface UserUserIdSettingsMainGet200Response
  extends RecordOf<typeof userUserIdSettingsMainGet200ResponseFields> {}
export const UserUserIdSettingsMainGet200Response: RecordType<UserUserIdSettingsMainGet200Response> = record(
  'UserUserIdSettingsMainGet200Response',
  userUserIdSettingsMainGet200ResponseFields,
);

/**
 * Has the same single field as the answer above but is a separate record, so a field can be added
 * to the body without touching the answer.
 */
const userUserIdSettingsMainPostRequestFields = () => ({
  username: text,
});
export interface UserUserIdSettingsMainPostRequest extends RecordOf<typeof userUserIdSettingsMainPostRequestFields> {}
export const UserUserIdSettingsMainPostRequest: RecordType<UserUserIdSettingsMainPostRequest> = record(
  'UserUserIdSettingsMainPostRequest',
  userUserIdSettingsMainPostRequestFields,
);

const userUserIdSettingsPasswordGet200ResponseFields = () => ({
  hasPassword: bool,
});
export interface UserUserIdSettingsPasswordGet200Response
  extends RecordOf<typeof userUserIdSettingsPasswordGet200ResponseFields> {}
export const UserUserIdSettingsPasswordGet200Response: RecordType<UserUserIdSettingsPasswordGet200Response> = record(
  'UserUserIdSettingsPasswordGet200Response',
  userUserIdSettingsPasswordGet200ResponseFields,
);

/**
 * currentPassword is not required, so the body may leave it out; hasPassword in the answer above
 * is a separate record's field and is not checked against it.
 */
const userUserIdSettingsPasswordPostRequestFields = () => ({
  newPassword: required(text),
  currentPassword: text,
});
export interface UserUserIdSettingsPasswordPostRequest
  extends RecordOf<typeof userUserIdSettingsPasswordPostRequestFields> {}
export const UserUserIdSettingsPasswordPostRequest: RecordType<UserUserIdSettingsPasswordPostRequest> = record(
  'UserUserIdSettingsPasswordPostRequest',
  userUserIdSettingsPasswordPostRequestFields,
);

const userUserIdSettingsPermissionsGet200ResponseFields = () => ({
  permissions: number,
});
export interface UserUserIdSettingsPermissionsGet200Response
  extends RecordOf<typeof userUserIdSettingsPermissionsGet200ResponseFields> {}
export const UserUserIdSettingsPermissionsGet200Response: RecordType<UserUserIdSettingsPermissionsGet200Response> =
  record('UserUserIdSettingsPermissionsGet200Response', userUserIdSettingsPermissionsGet200ResponseFields);

/**
 * permissions is required when writing but not when reading, so a value passed on from the answer
 * above must first be checked for absence.
 */
const userUserIdSettingsPermissionsPostRequestFields = () => ({
  permissions: required(number),
});
export interface UserUserIdSettingsPermissionsPostRequest
  extends RecordOf<typeof userUserIdSettingsPermissionsPostRequestFields> {}
export const UserUserIdSettingsPermissionsPostRequest: RecordType<UserUserIdSettingsPermissionsPostRequest> = record(
  'UserUserIdSettingsPermissionsPostRequest',
  userUserIdSettingsPermissionsPostRequestFields,
);

const userUserIdWatchDataGet200ResponseFields = () => ({
  recentlyWatched: list(JellyseerrMediaInfo),
  playCount: number,
});
export interface UserUserIdWatchDataGet200Response extends RecordOf<typeof userUserIdWatchDataGet200ResponseFields> {}
export const UserUserIdWatchDataGet200Response: RecordType<UserUserIdWatchDataGet200Response> = record(
  'UserUserIdWatchDataGet200Response',
  userUserIdWatchDataGet200ResponseFields,
);

const userUserIdWatchlistGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  results: list(UserUserIdWatchlistGet200ResponseResultsInner),
});
export interface UserUserIdWatchlistGet200Response extends RecordOf<typeof userUserIdWatchlistGet200ResponseFields> {}
export const UserUserIdWatchlistGet200Response: RecordType<UserUserIdWatchlistGet200Response> = record(
  'UserUserIdWatchlistGet200Response',
  userUserIdWatchlistGet200ResponseFields,
);

/**
 * An entry here has no id, dates or user; the fuller Watchlist record below adds these and the
 * media around the same four fields.
 */
const userUserIdWatchlistGet200ResponseResultsInnerFields = () => ({
  tmdbId: number,
  ratingKey: text,
  type: text,
  title: text,
});
export interface UserUserIdWatchlistGet200ResponseResultsInner
  extends RecordOf<typeof userUserIdWatchlistGet200ResponseResultsInnerFields> {}
export const UserUserIdWatchlistGet200ResponseResultsInner: RecordType<UserUserIdWatchlistGet200ResponseResultsInner> =
  record('UserUserIdWatchlistGet200ResponseResultsInner', userUserIdWatchlistGet200ResponseResultsInnerFields);

/**
 * id belongs to the entry and tmdbId to the title, so the one cannot stand in for the other when
 * looking up a film or series.
 */
const watchlistFields = () => ({
  id: int,
  tmdbId: number,
  ratingKey: text,
  type: text,
  title: text,
  media: JellyseerrMediaInfo,
  createdAt: text,
  updatedAt: text,
  requestedBy: JellyseerrUser,
});
export interface Watchlist extends RecordOf<typeof watchlistFields> {}
export const Watchlist: RecordType<Watchlist> = record('Watchlist', watchlistFields);
