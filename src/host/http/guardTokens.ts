import { EventEmitter } from 'node:events';
import { buffer } from 'node:stream/consumers';
import { createFailure } from '../../common/createFailure';
import type { SavedServer } from '../../platform/Accounts';
import type { ServerRequest } from '../../platform/Requests';
import { limitBody } from './limitBody';
import { listOwnAddresses } from './listOwnAddresses';
import type { AskServer, ServerAnswer } from './ServerAnswer';

const INTRODUCTION = '/System/Info/Public';
/** Of an introduction or a refusal, also where a login page gives it. */
const MOST_BYTES = 1024 * 1024;
/** The page asks the server for it every 30 seconds, or every minute while its window is hidden. */
const KNOWN_FOR_MS = 150_000;
const TIMEOUTS = { connectTimeoutMs: 20_000, readTimeoutMs: 30_000 };

/** Who was at an address, when, and with which addresses of this machine. */
interface Meeting {
  id: unknown;
  at: number;
  ownAddresses: string;
}

/**
 * In another network, another server may be at the address of the user's own. It shall neither see their token or password
 * nor end their sign-in: these go only to a server that has told who it is. Mostly it has, as others ask for that too.
 */
export function guardTokens(ask: AskServer, findServer: (url: string) => SavedServer | undefined) {
  const meetings = new Map<string, Meeting>();
  const introductions = new EventEmitter().setMaxListeners(0);

  return { ask: askGuarded, approach };

  async function askGuarded(request: ServerRequest, signal: AbortSignal): Promise<ServerAnswer> {
    const server = findServer(request.url);
    const introduction = server?.publicAddress + INTRODUCTION;
    if (request.url === introduction) return hear(request, signal);
    if (!server || !holdsSecret(request)) return ask(request, signal);

    const instead = await meet(server, request, signal);
    if (instead) return instead;
    const answer = await ask(request, signal);
    if (answer.status !== 401) return answer;
    const refusal = await readAnswer(answer);
    meetings.delete(introduction); // it may be another one by now
    return (await meet(server, request, signal)) ?? refusal;
  }

  /** Fails where the server of an address isn't there. For a socket, and to know it before the first question. */
  async function approach(url: string): Promise<void> {
    const server = findServer(url);
    const instead = server && (await meet(server, TIMEOUTS, new AbortController().signal));
    if (instead) throw Object.assign(new Error('The server is not there'), { status: instead.status });
  }

  /** Fails where another server is there. What says no name, such as a login page, answers in the server's place. */
  async function meet(
    { publicAddress, reference }: SavedServer,
    { connectTimeoutMs, readTimeoutMs }: typeof TIMEOUTS,
    signal: AbortSignal,
  ): Promise<ServerAnswer | undefined> {
    const url = publicAddress + INTRODUCTION;
    const isThere = () => {
      const { id, at, ownAddresses } = meetings.get(url) ?? { at: 0 };
      return id === reference && Date.now() - at < KNOWN_FOR_MS && ownAddresses === listOwnAddresses();
    };
    if (!reference || isThere()) return undefined;

    const question = { method: 'GET', url, connectTimeoutMs, readTimeoutMs };
    let hearOther = (_: ServerAnswer) => {};
    const answer = await new Promise<ServerAnswer>((resolve, reject) => {
      hearOther = resolve;
      introductions.once(url, hearOther);
      hear(question, signal).then(resolve, reject);
    }).finally(() => introductions.off(url, hearOther));
    if (isThere()) return undefined;
    if (answer.status >= 400) return answer;
    throw createFailure('Another server is at this address', 'refused');
  }

  async function hear(request: ServerRequest, signal: AbortSignal): Promise<ServerAnswer> {
    const answer = await ask(request, signal).catch(error => {
      if (!signal.aborted) meetings.delete(request.url); // whoever comes next may be another one
      throw error;
    });
    const heard = await readAnswer(answer);
    meetings.set(request.url, { id: readId(heard.body[0]), at: Date.now(), ownAddresses: listOwnAddresses() });
    introductions.emit(request.url, heard);
    return heard;
  }
}

const holdsSecret = ({ headers = {}, body }: ServerRequest) =>
  body !== undefined || Object.values(headers).some(value => /\bToken="[^"]/.test(value));

async function readAnswer(answer: ServerAnswer) {
  return { ...answer, body: [await buffer(limitBody(answer.body, MOST_BYTES))] as const };
}

/** A server that is starting writes it in small letters. */
function readId(body: Buffer): unknown {
  try {
    const { Id, id = Id } = JSON.parse(body.toString());
    return id;
  } catch {
    return undefined;
  }
}
