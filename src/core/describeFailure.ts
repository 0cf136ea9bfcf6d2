import { ApiError } from '../api/http/ApiError';
import { isLoginPage } from '../api/http/isLoginPage';
import { isStillStarting } from '../api/jellyfin/isStillStarting';
import { isStatusOfAbsence } from '../common/isStatusOfAbsence';
import { describeHostTrouble, texts } from '../l10n';
import type { HostTrouble } from '../platform/HostTrouble';

/**
 * Why something was not done or didn't come, such as a full disk or a server that is away. Where the error itself tells
 * nothing that helps, `otherwise` stands for it.
 */
export function describeFailure(error: unknown, otherwise = texts.anErrorHappened): string {
  if (error instanceof ApiError) return describeRequest(error) ?? otherwise;
  const { name, kind, about } = (error ?? {}) as HostTrouble & Error;
  return name === 'StorageTrouble' ? describeHostTrouble(texts, { kind, about }) : otherwise;
}

function describeRequest(error: ApiError): string | undefined {
  const { kind, answer } = error;
  if (answer && isLoginPage(answer)) return texts.serverNotReachable;
  if (isStillStarting(error)) return texts.serverIsStarting(texts.server);
  switch (answer?.response.status) {
    case 401:
    case 403:
      return texts.notAllowed;
    case 404:
      return texts.noLongerOnServer;
  }
  const isAway = answer ? isStatusOfAbsence(answer.response.status) : kind !== 'unknown' && kind !== 'cancelled';
  return isAway ? texts.serverNotReachable : undefined;
}
