import { bool, number, type RecordOf, type RecordType, record, text } from '../../../records';

const discordSettingsFields = () => ({
  enabled: bool,
  types: number,
  options: DiscordSettingsOptions,
});
export interface DiscordSettings extends RecordOf<typeof discordSettingsFields> {}
export const DiscordSettings: RecordType<DiscordSettings> = record('DiscordSettings', discordSettingsFields);

const discordSettingsOptionsFields = () => ({
  botUsername: text,
  botAvatarUrl: text,
  webhookUrl: text,
  enableMentions: bool,
});
export interface DiscordSettingsOptions extends RecordOf<typeof discordSettingsOptionsFields> {}
export const DiscordSettingsOptions: RecordType<DiscordSettingsOptions> = record(
  'DiscordSettingsOptions',
  discordSettingsOptionsFields,
);

const gotifySettingsFields = () => ({
  enabled: bool,
  types: number,
  options: GotifySettingsOptions,
});
export interface GotifySettings extends RecordOf<typeof gotifySettingsFields> {}
export const GotifySettings: RecordType<GotifySettings> = record('GotifySettings', gotifySettingsFields);

const gotifySettingsOptionsFields = () => ({
  url: text,
  token: text,
});
export interface GotifySettingsOptions extends RecordOf<typeof gotifySettingsOptionsFields> {}
export const GotifySettingsOptions: RecordType<GotifySettingsOptions> = record(
  'GotifySettingsOptions',
  gotifySettingsOptionsFields,
);

const lunaSeaSettingsFields = () => ({
  enabled: bool,
  types: number,
  options: LunaSeaSettingsOptions,
});
export interface LunaSeaSettings extends RecordOf<typeof lunaSeaSettingsFields> {}
export const LunaSeaSettings: RecordType<LunaSeaSettings> = record('LunaSeaSettings', lunaSeaSettingsFields);

const lunaSeaSettingsOptionsFields = () => ({
  webhookUrl: text,
  profileName: text,
});
export interface LunaSeaSettingsOptions extends RecordOf<typeof lunaSeaSettingsOptionsFields> {}
export const LunaSeaSettingsOptions: RecordType<LunaSeaSettingsOptions> = record(
  'LunaSeaSettingsOptions',
  lunaSeaSettingsOptionsFields,
);

const notificationAgentTypesFields = () => ({
  discord: number,
  email: number,
  pushbullet: number,
  pushover: number,
  slack: number,
  telegram: number,
  webhook: number,
  webpush: number,
});
export interface NotificationAgentTypes extends RecordOf<typeof notificationAgentTypesFields> {}
export const NotificationAgentTypes: RecordType<NotificationAgentTypes> = record(
  'NotificationAgentTypes',
  notificationAgentTypesFields,
);

const notificationEmailSettingsFields = () => ({
  enabled: bool,
  types: number,
  options: NotificationEmailSettingsOptions,
});
export interface NotificationEmailSettings extends RecordOf<typeof notificationEmailSettingsFields> {}
export const NotificationEmailSettings: RecordType<NotificationEmailSettings> = record(
  'NotificationEmailSettings',
  notificationEmailSettingsFields,
);

const notificationEmailSettingsOptionsFields = () => ({
  emailFrom: text,
  senderName: text,
  smtpHost: text,
  smtpPort: number,
  secure: bool,
  ignoreTls: bool,
  requireTls: bool,
  authUser: text,
  authPass: text,
  allowSelfSigned: bool,
});
export interface NotificationEmailSettingsOptions extends RecordOf<typeof notificationEmailSettingsOptionsFields> {}
export const NotificationEmailSettingsOptions: RecordType<NotificationEmailSettingsOptions> = record(
  'NotificationEmailSettingsOptions',
  notificationEmailSettingsOptionsFields,
);

const pushbulletSettingsFields = () => ({
  enabled: bool,
  types: number,
  options: PushbulletSettingsOptions,
});
export interface PushbulletSettings extends RecordOf<typeof pushbulletSettingsFields> {}
export const PushbulletSettings: RecordType<PushbulletSettings> = record(
  'PushbulletSettings',
  pushbulletSettingsFields,
);

const pushbulletSettingsOptionsFields = () => ({
  accessToken: text,
  channelTag: text,
});
export interface PushbulletSettingsOptions extends RecordOf<typeof pushbulletSettingsOptionsFields> {}
export const PushbulletSettingsOptions: RecordType<PushbulletSettingsOptions> = record(
  'PushbulletSettingsOptions',
  pushbulletSettingsOptionsFields,
);

const pushoverSettingsFields = () => ({
  enabled: bool,
  types: number,
  options: PushoverSettingsOptions,
});
export interface PushoverSettings extends RecordOf<typeof pushoverSettingsFields> {}
export const PushoverSettings: RecordType<PushoverSettings> = record('PushoverSettings', pushoverSettingsFields);

const pushoverSettingsOptionsFields = () => ({
  accessToken: text,
  userToken: text,
});
export interface PushoverSettingsOptions extends RecordOf<typeof pushoverSettingsOptionsFields> {}
export const PushoverSettingsOptions: RecordType<PushoverSettingsOptions> = record(
  'PushoverSettingsOptions',
  pushoverSettingsOptionsFields,
);

const slackSettingsFields = () => ({
  enabled: bool,
  types: number,
  options: SlackSettingsOptions,
});
export interface SlackSettings extends RecordOf<typeof slackSettingsFields> {}
export const SlackSettings: RecordType<SlackSettings> = record('SlackSettings', slackSettingsFields);

const slackSettingsOptionsFields = () => ({
  webhookUrl: text,
});
export interface SlackSettingsOptions extends RecordOf<typeof slackSettingsOptionsFields> {}
export const SlackSettingsOptions: RecordType<SlackSettingsOptions> = record(
  'SlackSettingsOptions',
  slackSettingsOptionsFields,
);

const telegramSettingsFields = () => ({
  enabled: bool,
  types: number,
  options: TelegramSettingsOptions,
});
export interface TelegramSettings extends RecordOf<typeof telegramSettingsFields> {}
export const TelegramSettings: RecordType<TelegramSettings> = record('TelegramSettings', telegramSettingsFields);

const telegramSettingsOptionsFields = () => ({
  botUsername: text,
  botAPI: text,
  chatId: text,
  sendSilently: bool,
});
export interface TelegramSettingsOptions extends RecordOf<typeof telegramSettingsOptionsFields> {}
export const TelegramSettingsOptions: RecordType<TelegramSettingsOptions> = record(
  'TelegramSettingsOptions',
  telegramSettingsOptionsFields,
);

const webPushSettingsFields = () => ({
  enabled: bool,
  types: number,
});
export interface WebPushSettings extends RecordOf<typeof webPushSettingsFields> {}
export const WebPushSettings: RecordType<WebPushSettings> = record('WebPushSettings', webPushSettingsFields);

const webhookSettingsFields = () => ({
  enabled: bool,
  types: number,
  options: WebhookSettingsOptions,
});
export interface WebhookSettings extends RecordOf<typeof webhookSettingsFields> {}
export const WebhookSettings: RecordType<WebhookSettings> = record('WebhookSettings', webhookSettingsFields);

const webhookSettingsOptionsFields = () => ({
  webhookUrl: text,
  authHeader: text,
  jsonPayload: text,
});
export interface WebhookSettingsOptions extends RecordOf<typeof webhookSettingsOptionsFields> {}
export const WebhookSettingsOptions: RecordType<WebhookSettingsOptions> = record(
  'WebhookSettingsOptions',
  webhookSettingsOptionsFields,
);
