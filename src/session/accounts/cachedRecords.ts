import { UserConfiguration, type UserDto, UserPolicy } from '../../api/jellyfin/models';
import type { Preferences } from '../../core/Preferences';
import type { Type } from '../../records';

const POLICY = '_user_policy_';
const CONFIGURATION = '_user_config_';

/** Keeps what a user may do and likes, for starts without the server. Without a record the stored one goes. */
export async function storeRecords(
  preferences: Preferences,
  id: string,
  { policy, configuration }: UserDto,
): Promise<void> {
  await preferences.store(POLICY + id, policy && JSON.stringify(UserPolicy.write(policy)));
  await preferences.store(CONFIGURATION + id, configuration && JSON.stringify(UserConfiguration.write(configuration)));
}

export const readPolicy = (preferences: Preferences, id: string) =>
  readRecord(UserPolicy, preferences.read(POLICY + id));

export const readConfiguration = (preferences: Preferences, id: string) =>
  readRecord(UserConfiguration, preferences.read(CONFIGURATION + id));

/** Whether the server keeps something from them, by age or tags, or lets them download nothing. */
export const isLimited = (policy: Partial<UserPolicy> = {}): boolean =>
  isChild(policy) || policy.enableContentDownloading === false;

/** Whether the server keeps something from them, by age or tags. */
export const isChild = ({ maxParentalRating, blockedTags = [], allowedTags = [] }: Partial<UserPolicy> = {}): boolean =>
  maxParentalRating !== undefined || blockedTags.length + allowedTags.length > 0;

/** A text that is no such record counts as none. */
function readRecord<T>(type: Type<T>, stored: unknown): T | undefined {
  try {
    return type.read(JSON.parse(String(stored)));
  } catch {
    return undefined;
  }
}
