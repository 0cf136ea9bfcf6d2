/*
 * Holds the request bodies for signing in and for resetting a password, and the answer to signing
 * out. Fields wrapped in required must be present, while hostname and email in the Jellyfin body
 * may be left out. requestOperations sends two of the bodies, for a media server and for a local
 * account, and both calls answer with a JellyseerrUser.
 */
import { type RecordOf, type RecordType, record, required, text } from '../../../records';

/**
 * Here username is required and email is an extra, while the local sign-in below is the reverse:
 * it needs email and has no username.
 */
const authJellyfinPostRequestFields = () => ({
  username: required(text),
  password: required(text),
  hostname: text,
  email: text,
});
export interface AuthJellyfinPostRequest extends RecordOf<typeof authJellyfinPostRequestFields> {}
export const AuthJellyfinPostRequest: RecordType<AuthJellyfinPostRequest> = record(
  'AuthJellyfinPostRequest',
  authJellyfinPostRequestFields,
);

const authLocalPostRequestFields = () => ({
  email: required(text),
  password: required(text),
});
export interface AuthLocalPostRequest extends RecordOf<typeof authLocalPostRequestFields> {}
export const AuthLocalPostRequest: RecordType<AuthLocalPostRequest> = record(
  'AuthLocalPostRequest',
  authLocalPostRequestFields,
);

/**
 * status is text in the body, not the numeric HTTP status.
 */
const authLogoutPost200ResponseFields = () => ({
  status: text,
});
export interface AuthLogoutPost200Response extends RecordOf<typeof authLogoutPost200ResponseFields> {}
export const AuthLogoutPost200Response: RecordType<AuthLogoutPost200Response> = record(
  'AuthLogoutPost200Response',
  authLogoutPost200ResponseFields,
);

const authPlexPostRequestFields = () => ({
  authToken: required(text),
});
export interface AuthPlexPostRequest extends RecordOf<typeof authPlexPostRequestFields> {}
export const AuthPlexPostRequest: RecordType<AuthPlexPostRequest> = record(
  'AuthPlexPostRequest',
  authPlexPostRequestFields,
);

/**
 * The body has the password alone, with nothing to say whose it is; that must travel elsewhere in
 * the request.
 */
const authResetPasswordGuidPostRequestFields = () => ({
  password: required(text),
});
export interface AuthResetPasswordGuidPostRequest extends RecordOf<typeof authResetPasswordGuidPostRequestFields> {}
export const AuthResetPasswordGuidPostRequest: RecordType<AuthResetPasswordGuidPostRequest> = record(
  'AuthResetPasswordGuidPostRequest',
  authResetPasswordGuidPostRequestFields,
);

const authResetPasswordPostRequestFields = () => ({
  email: required(text),
});
export interface AuthResetPasswordPostRequest extends RecordOf<typeof authResetPasswordPostRequestFields> {}
export const AuthResetPasswordPostRequest: RecordType<AuthResetPasswordPostRequest> = record(
  'AuthResetPasswordPostRequest',
  authResetPasswordPostRequestFields,
);
