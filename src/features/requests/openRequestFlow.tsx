import { ask } from '../../api/ask';
import { statusOf } from '../../api/http/statusOf';
import type { MovieDetails, TvDetails } from '../../api/seerr/models';
import { requestOperations } from '../../api/seerr/requestOperations';
import { appLogger } from '../../core/appLogger';
import { describeFailure } from '../../core/describeFailure';
import { store } from '../../core/host';
import { texts } from '../../l10n';
import { reopenRequests, wakeRequests } from '../../session/requests/reopenRequests';
import { hasRequestsLinkAtom, requestsAtom } from '../../session/requests/requestsAtom';
import { runWithLoadingDialog } from '../../ui/controls/runWithLoadingDialog';
import { showMessage } from '../../ui/controls/showMessage';
import { waitForAnswer } from '../../ui/controls/waitForAnswer';
import { askRequests } from './askRequests';
import { FilmRequest } from './FilmRequest';
import { KindSheet } from './KindSheet';
import { openRequestsLink } from './link/openRequestsLink';
import type { RequestIntent } from './RequestIntent';
import { SeriesRequest } from './SeriesRequest';

let isOpen = false;

/** Lets the user ask the request service for a title. True once it has the request; false when they left it at that. */
export async function openRequestFlow(intent: RequestIntent): Promise<boolean> {
  if (isOpen) return false; // a second press, while the first one waits for the service
  isOpen = true;
  try {
    if (!(await findService())) return false;
    const kind = intent.kind ?? (await findKind(intent.tmdbId));
    return kind !== undefined && (await openSheet(kind, intent));
  } catch (error) {
    appLogger.error('The request service did not say what this is', error);
    showMessage(describeFailure(error, texts.couldNotCompleteRequestTryAgain), { kind: 'error' });
    return false;
  } finally {
    isOpen = false;
  }
}

/** Whether the user has one to ask, or links one now. They can give up one that hangs. */
async function findService(): Promise<boolean> {
  const isAsleep = store.get(hasRequestsLinkAtom) && !store.get(requestsAtom);
  const answer = isAsleep ? await runWithLoadingDialog(wake, { isDismissible: true }) : await reopenRequests();
  if (answer === 'away') showMessage(texts.jellyseerrConnectionFailed, { kind: 'error' });
  return typeof answer === 'object' || (answer === undefined && (await openRequestsLink()) === true);
}

const wake = (closed: AbortSignal) =>
  Promise.race([
    wakeRequests().catch(() => 'away' as const),
    new Promise<'given up'>(resolve => closed.addEventListener('abort', () => resolve('given up'))),
  ]);

async function openSheet(kind: 'movie' | 'series', intent: RequestIntent): Promise<boolean> {
  const Request = kind === 'movie' ? FilmRequest : SeriesRequest;
  const isRequested = await waitForAnswer<boolean>((answer, close) => (
    <Request intent={intent} onRequested={() => answer(true)} onClose={close} />
  ));
  return isRequested ?? false;
}

async function findKind(tmdbId: number): Promise<'movie' | 'series' | undefined> {
  const [film, series] = await askRequests(({ client }) =>
    Promise.all([
      findTitle(ask(client, requestOperations.getMovie, { movieId: tmdbId })),
      findTitle(ask(client, requestOperations.getSeries, { tvId: tmdbId })),
    ]),
  );
  if (film && series) return chooseKind(film, series);
  if (!film && !series) showMessage(texts.titleNotFound, { kind: 'error' });
  return film ? 'movie' : series && 'series';
}

/** The service answers 500 for a number that it has no title for. */
const findTitle = <Details,>(answer: Promise<Details | undefined>): Promise<Details | undefined> =>
  answer.catch(error => {
    if ([0, 401, 403].includes(statusOf(error))) throw error;
    return undefined;
  });

const chooseKind = (film: MovieDetails, series: TvDetails): Promise<'movie' | 'series' | undefined> =>
  waitForAnswer((choose, close) => <KindSheet film={film} series={series} onChoose={choose} onClose={close} />);
