import type { JellyseerrUser } from '../../../api/seerr/models';

/** Each is a bit of a user's `permissions`. */
export const Permission = {
  none: 0,
  admin: 2,
  manageSettings: 4,
  manageUsers: 8,
  manageRequests: 16,
  request: 32,
  vote: 64,
  autoApprove: 128,
  autoApproveMovie: 256,
  autoApproveTv: 512,
  request4k: 1024,
  request4kMovie: 2048,
  request4kTv: 4096,
  requestAdvanced: 8192,
  requestView: 16384,
  autoApprove4k: 32768,
  autoApprove4kMovie: 65536,
  autoApprove4kTv: 131072,
  requestMovie: 262144,
  requestTv: 524288,
  manageIssues: 1048576,
  viewIssues: 2097152,
  createIssues: 4194304,
  autoRequest: 8388608,
  autoRequestMovie: 16777216,
  autoRequestTv: 33554432,
  recentView: 67108864,
  watchlistView: 134217728,
} as const;

/** "and": all of them are needed; "or": one is enough. An administrator has them all. */
export function hasPermission(
  { permissions = 0 }: JellyseerrUser,
  needed: readonly number[],
  check: 'and' | 'or' = 'and',
): boolean {
  const has = (permission: number) => (permissions & permission) === permission;
  if (needed.length === 0 || has(Permission.admin)) return true;
  return check === 'or' ? needed.some(has) : needed.every(has);
}
