import type { ApiHook } from '../../http/createApiClient';
import type { UserItemDataDto } from '../models';

const moments = new WeakMap<UserItemDataDto, number>();

/** When the server was asked for these marks, by `performance.now()`. Whatever it has told later is newer. */
export const askedAt = (marks: UserItemDataDto): number => moments.get(marks) ?? 0;

export const noteMoments: ApiHook = {
  onRequest: request => ({ ...request, extra: { ...request.extra, sentAt: performance.now() } }),
  onAnswer(answer) {
    // A stored answer, which stands in for a server that fails, knows nothing of what was told since.
    const ageMs = Number(answer.response.headers.get('age')) * 1000;
    noteMoment(answer.data, answer.request.extra!.sentAt! - ageMs);
    return answer;
  },
};

/** Notes it for every item of an answer: one, several, or a page of them. */
function noteMoment(answer: unknown, moment: number): void {
  if (Array.isArray(answer)) {
    for (const each of answer) noteMoment(each, moment);
  } else if (typeof answer === 'object' && answer !== null) {
    const { userData, items } = answer as { userData?: UserItemDataDto; items?: unknown };
    if (userData) moments.set(userData, moment);
    if (items) noteMoment(items, moment);
  }
}
