import {
  bool,
  dateTime,
  int,
  list,
  type RecordOf,
  type RecordType,
  required,
  text,
  type ValueOf,
} from '../../../records';
import { enumeration, record } from '../declare';
import { SessionInfoDto } from './sessions';
import { UserDto } from './users';

const authenticateUserByNameFields = () => ({
  username: text,
  pw: text,
});
export interface AuthenticateUserByName extends RecordOf<typeof authenticateUserByNameFields> {}
export const AuthenticateUserByName: RecordType<AuthenticateUserByName> = record(
  'AuthenticateUserByName',
  authenticateUserByNameFields,
);

const authenticationInfoFields = () => ({
  id: int,
  accessToken: text,
  deviceId: text,
  appName: text,
  appVersion: text,
  deviceName: text,
  userId: text,
  isActive: bool,
  dateCreated: dateTime,
  dateRevoked: dateTime,
  dateLastActivity: dateTime,
  userName: text,
});
export interface AuthenticationInfo extends RecordOf<typeof authenticationInfoFields> {}
export const AuthenticationInfo: RecordType<AuthenticationInfo> = record(
  'AuthenticationInfo',
  authenticationInfoFields,
);

const authenticationInfoQueryResultFields = () => ({
  items: list(AuthenticationInfo),
  totalRecordCount: int,
  startIndex: int,
});
export interface AuthenticationInfoQueryResult extends RecordOf<typeof authenticationInfoQueryResultFields> {}
export const AuthenticationInfoQueryResult: RecordType<AuthenticationInfoQueryResult> = record(
  'AuthenticationInfoQueryResult',
  authenticationInfoQueryResultFields,
);

const authenticationResultFields = () => ({
  user: UserDto,
  sessionInfo: SessionInfoDto,
  accessToken: text,
  serverId: text,
});
export interface AuthenticationResult extends RecordOf<typeof authenticationResultFields> {}
export const AuthenticationResult: RecordType<AuthenticationResult> = record(
  'AuthenticationResult',
  authenticationResultFields,
);

const forgotPasswordDtoFields = () => ({
  enteredUsername: required(text),
});
export interface ForgotPasswordDto extends RecordOf<typeof forgotPasswordDtoFields> {}
export const ForgotPasswordDto: RecordType<ForgotPasswordDto> = record('ForgotPasswordDto', forgotPasswordDtoFields);

const forgotPasswordPinDtoFields = () => ({
  pin: required(text),
});
export interface ForgotPasswordPinDto extends RecordOf<typeof forgotPasswordPinDtoFields> {}
export const ForgotPasswordPinDto: RecordType<ForgotPasswordPinDto> = record(
  'ForgotPasswordPinDto',
  forgotPasswordPinDtoFields,
);

const forgotPasswordResultFields = () => ({
  action: ForgotPasswordAction,
  pinFile: text,
  pinExpirationDate: dateTime,
});
export interface ForgotPasswordResult extends RecordOf<typeof forgotPasswordResultFields> {}
export const ForgotPasswordResult: RecordType<ForgotPasswordResult> = record(
  'ForgotPasswordResult',
  forgotPasswordResultFields,
);

const pinRedeemResultFields = () => ({
  success: bool,
  usersReset: list(text),
});
export interface PinRedeemResult extends RecordOf<typeof pinRedeemResultFields> {}
export const PinRedeemResult: RecordType<PinRedeemResult> = record('PinRedeemResult', pinRedeemResultFields);

const quickConnectDtoFields = () => ({
  secret: required(text),
});
export interface QuickConnectDto extends RecordOf<typeof quickConnectDtoFields> {}
export const QuickConnectDto: RecordType<QuickConnectDto> = record('QuickConnectDto', quickConnectDtoFields);

const quickConnectResultFields = () => ({
  authenticated: bool,
  secret: text,
  code: text,
  deviceId: text,
  deviceName: text,
  appName: text,
  appVersion: text,
  dateAdded: dateTime,
});
export interface QuickConnectResult extends RecordOf<typeof quickConnectResultFields> {}
export const QuickConnectResult: RecordType<QuickConnectResult> = record(
  'QuickConnectResult',
  quickConnectResultFields,
);

export const ForgotPasswordAction = enumeration('ForgotPasswordAction', () => ({
  contactAdmin: 'ContactAdmin',
  pinCode: 'PinCode',
  inNetworkRequired: 'InNetworkRequired',
}));
export type ForgotPasswordAction = ValueOf<typeof ForgotPasswordAction>;
