import { ApiError } from '../../api/http/ApiError';
import { messageOf } from '../../api/http/messageOf';
import { isStillStarting } from '../../api/jellyfin/isStillStarting';
import { describeFailure } from '../../core/describeFailure';
import { texts } from '../../l10n';

/** Why the server at this address has signed nobody in, in its own words where it has some. */
export function describeSignInFailure(error: unknown, address: string): string {
  if (!(error instanceof ApiError)) return describeFailure(error);
  if (isStillStarting(error)) return texts.serverIsStarting(address);
  const message = messageOf(error);
  if (message) return message;
  const { kind, answer } = error;
  if (!answer) return kind === 'unknown' ? texts.anErrorHappened : texts.couldNotConnectToServer(address);
  if (answer.response.status === 403) return texts.signInRefused; // locked out, or at another hour
  return answer.response.status < 500 ? texts.signInFailed : texts.anErrorHappened;
}
