import { createAccounts } from './accounts';
import type { RequestService, TitleRequest } from './RequestService';
import { TITLES, type Title } from './titles';

/** What others have asked for before: the one waits, two are on their way, and one was declined. */
const ASKED: [who: string, kind: Title['kind'], id: number, status: TitleRequest['status'], seasons?: number[]][] = [
  ['ben', 'movie', 97_000_002, 1],
  ['leo', 'movie', 97_000_003, 2],
  ['ben', 'movie', 97_000_004, 3],
  ['leo', 'tv', 96_000_001, 2, [1]],
];

export function createService(): RequestService {
  const accounts = createAccounts();
  const requests = ASKED.map(([who, kind, titleId, status, seasons = []], index) => ({
    id: index + 1,
    title: TITLES.find(title => title.kind === kind && title.id === titleId)!,
    status,
    account: accounts.find(({ name }) => name === who)!,
    seasons,
    createdAt: new Date().toISOString(),
  }));
  return { address: '', accounts, titles: TITLES, sessions: new Map(), requests, arrived: new Map() };
}
