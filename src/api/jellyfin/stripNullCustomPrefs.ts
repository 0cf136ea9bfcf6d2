import type { ApiAnswer } from '../http/ApiRequest';

/** Servers keep a removed preference as null, where a map of texts is expected. */
export function stripNullCustomPrefs(answer: ApiAnswer): ApiAnswer {
  const { CustomPrefs: prefs } = (answer.data ?? {}) as { CustomPrefs?: unknown };
  if (!prefs || typeof prefs !== 'object') return answer;
  const present = Object.entries(prefs).filter(([, value]) => value !== null);
  return { ...answer, data: { ...(answer.data as object), CustomPrefs: Object.fromEntries(present) } };
}
