import type { ApiClient } from '../api/http/createApiClient';

/** The signed-in user at their server: all that is needed to ask it for them. */
export interface Account {
  readonly server: ApiClient;
  /** As the server knows them. */
  readonly userId: string;
  readonly isAdministrator: boolean;
  readonly wantsNextEpisode?: boolean;
  readonly deviceId: string;
  /** Sign the streams of this server in. */
  readonly streamHeaders: Readonly<Record<string, string>>;
}
