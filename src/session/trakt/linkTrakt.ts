import { ask } from '../../api/ask';
import { backendOperations } from '../../api/backend/backendOperations';
import type { TraktUser } from '../../api/backend/models';
import { isRefused } from '../../api/http/isRefused';
import { statusOf } from '../../api/http/statusOf';
import { makeToken } from '../../common/makeToken';
import { takeTurns } from '../../common/takeTurns';
import { appLogger } from '../../core/appLogger';
import { clientInfoAtom } from '../../core/ClientInfo';
import { store } from '../../core/host';
import { texts } from '../../l10n';
import { showInfo } from '../../ui/controls/showInfo';
import { requireAccount } from '../accountAtom';
import { saveTraktLink } from '../accounts';
import { type TraktLink, traktAtom, traktClientAtom, traktLinkAtom } from './traktAtom';

/** Whoever asks while another asks would hear of the same answer twice. */
const inOrder = takeTurns();

/** Trakt's way to say that nobody will answer a code any more: unknown, used, too old, refused. */
const CODE_IS_OVER = [404, 409, 410, 418];

/**
 * It is kept, as the app may end before the answer comes. Whoever asks twice may answer the first question, in a browser
 * tab that is still open: both are one.
 */
export async function askForTrakt(destination: string): Promise<TraktLink> {
  const address = store.get(clientInfoAtom)?.backendAddress;
  if (!address) throw new Error('No backend is set');
  const earlier = store.get(traktLinkAtom);
  const { token, secret } = earlier?.secret ? earlier : { token: makeToken(), secret: makeToken() };
  const link = { address, token, secret, destination };
  await save(link);
  return link;
}

/** Keeps the code of a question, so that its answer is heard after a restart too. */
export async function rememberCode(deviceCode: string): Promise<void> {
  const link = store.get(traktLinkAtom);
  if (link && link.name === undefined) await save({ ...link, deviceCode });
}

/** An answer that comes later links nothing. */
export async function forgetQuestion(): Promise<void> {
  const link = store.get(traktLinkAtom);
  if (link && link.name === undefined) await save(undefined);
}

/** A request as the Trakt user has failed. Where it was refused, the link may have been ended elsewhere. */
export function noteFailure(error: unknown): void {
  const client = store.get(traktClientAtom);
  if (!client || !isRefused(client, error)) return;
  renewTrakt().catch(failure => appLogger.warning('The Trakt account could not be kept', failure));
}

/** From now on the account counts as linked. */
export async function linkTrakt(user: TraktUser): Promise<void> {
  const link = store.get(traktLinkAtom);
  const name = nameAccount(user);
  if (!link || name === undefined) throw new Error('Nobody has asked for a Trakt account');
  if (name !== link.name) await save({ address: link.address, token: link.token, name });
}

/** Fails where the backend can't be reached, and the account stays linked. */
export async function unlinkTrakt(): Promise<void> {
  const { userId } = requireAccount(); // by the answer somebody else may be there
  const client = store.get(traktClientAtom);
  try {
    if (client) await ask(client, backendOperations.signOutOfTrakt);
  } catch (error) {
    if (!isRefused(client!, error)) throw error;
  }
  await saveTraktLink(userId, undefined);
}

/**
 * Asks the backend whose account it reads for the current user. A backend that is away or fails changes nothing; only one
 * that reads none any more unlinks it. A question that is still open stays so.
 * Tells whether an account is linked now.
 */
export const renewTrakt = () => inOrder(renew);

async function renew(): Promise<boolean> {
  const [link, client] = [store.get(traktLinkAtom), store.get(traktClientAtom)];
  if (!link || !client) return false;
  const isStillMeant = () => store.get(traktLinkAtom) === link;
  try {
    const user = link.deviceCode
      ? await ask(client, backendOperations.pollDeviceToken, { code: link.deviceCode })
      : await ask(client, backendOperations.getTraktUser);
    if (!isStillMeant()) return isLinked(); // another question has been quicker
    if (user) {
      await linkTrakt(user);
      if (link.name === undefined) void showInfo(texts.traktLinked);
    } else if (link.name !== undefined) await save(undefined);
  } catch (error) {
    const isOver = link.deviceCode
      ? CODE_IS_OVER.includes(statusOf(error))
      : link.name !== undefined && isRefused(client, error);
    if (isOver && isStillMeant()) await save(undefined);
    else if (link.name !== undefined) appLogger.warning('The Trakt account could not be renewed', error);
  }
  return isLinked();
}

const isLinked = () => store.get(traktAtom) !== undefined;

/** The first two words of the name, as there is little room for it. */
function nameAccount({ name, username }: TraktUser): string | undefined {
  return name === undefined ? username : name.split(' ').filter(Boolean).slice(0, 2).join(' ');
}

const save = (link: TraktLink | undefined) => saveTraktLink(requireAccount().userId, link && JSON.stringify(link));
