/** The first whose addresses name no user: to those before, most of the app's questions lead nowhere. */
const OLDEST = [10, 9, 0];

/** Whether the app can talk to a server of this version. A preview comes before its release; no version is none. */
export function isNewEnough(version = ''): boolean {
  const [, ...parts] = /^(\d+)\.(\d+)\.(\d+)(-[\w.-]+)?(\+[\w.-]+)?$/.exec(version) ?? [];
  if (parts.length === 0) return false;
  const difference = OLDEST.map((oldest, i) => Number(parts[i]) - oldest).find(difference => difference !== 0);
  return difference === undefined ? !parts[3] : difference > 0;
}
