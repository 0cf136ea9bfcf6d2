import type { UserDto } from '../../api/jellyfin/models';
import type { SavedUser } from '../../platform/Accounts';

/** What is saved of a user, without what signs them in. */
export function describeUser(id: string, user: UserDto): SavedUser {
  return {
    id,
    name: user.name,
    serverId: user.serverId,
    serverName: user.serverName,
    primaryImageTag: user.primaryImageTag ?? null,
    hasConfiguredPassword: user.hasConfiguredPassword,
    hasConfiguredEasyPassword: user.hasConfiguredEasyPassword,
    enableAutoLogin: user.enableAutoLogin,
    lastLoginDate: user.lastLoginDate,
    lastActivityDate: user.lastActivityDate,
    primaryImageAspectRatio: user.primaryImageAspectRatio,
  };
}
