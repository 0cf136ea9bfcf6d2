import { ApiError } from '../api/http/ApiError';
import { isMissing } from '../api/http/isMissing';
import { describeHostTrouble, texts } from '../l10n';
import type { HostTrouble } from '../platform/HostTrouble';

/**
 * Why something was not done or didn't come, such as a full disk or a server that is away. Where the error itself tells
 * nothing that helps, `otherwise` stands for it.
 */
export function describeFailure(error: unknown, otherwise = texts.anErrorHappened): string {
  if (isMissing(error)) return texts.noLongerOnServer;
  if (error instanceof ApiError) return describeRequest(error) ?? otherwise;
  const { name, kind, about } = (error ?? {}) as HostTrouble & Error;
  return name === 'StorageTrouble' ? describeHostTrouble(texts, { kind, about }) : otherwise;
}

function describeRequest({ kind, answer }: ApiError): string | undefined {
  if (answer) return answer.response.status === 503 ? texts.serverIsStarting(texts.server) : undefined;
  return kind === 'unknown' || kind === 'cancelled' ? undefined : texts.serverNotReachable;
}
