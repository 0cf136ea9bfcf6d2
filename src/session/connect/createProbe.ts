import { ask } from '../../api/ask';
import { ApiError } from '../../api/http/ApiError';
import { authorizationHeader } from '../../api/jellyfin/authorizationHeader';
import { createMediaServerClient } from '../../api/jellyfin/createMediaServerClient';
import { isStillStarting } from '../../api/jellyfin/isStillStarting';
import type { PublicSystemInfo } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { appLogger } from '../../core/appLogger';
import type { SendRequest } from '../../platform/Requests';
import type { ConnectTroubleKind } from './ConnectTrouble';
import { isNewEnough } from './isNewEnough';

const CONNECT_TIMEOUT_MS = 10_000;
const PRODUCT = 'Jellyfin Server';

/** A media server that has told who it is. */
export interface FoundServer {
  id: string;
  name: string;
  /** Where it has answered. */
  address: string;
  version: string;
  info: PublicSystemInfo;
}

/** What came back from one address. */
export interface Probe {
  /** Absent where no media server has answered. */
  server?: FoundServer;
  /** Absent for a server that can be used. */
  trouble?: ConnectTroubleKind;
}

export type ProbeAddress = (address: string, signal: AbortSignal) => Promise<Probe>;

interface Surroundings {
  sendRequest: SendRequest;
  readClientInfo(): Parameters<typeof authorizationHeader>[0];
}

/** Asks addresses who is there. Each time with a client of its own, which knows no user. */
export function createProbe({ sendRequest, readClientInfo }: Surroundings): ProbeAddress {
  return async (address, signal) => {
    let answeredAt = address;
    const client = createMediaServerClient({
      address,
      async sendRequest(request, signal) {
        const cookieJar = 'probes'; // the host keeps each jar for good
        const send = (url: string) => sendRequest({ ...request, url, cookieJar }, signal);
        let response = await send(request.url);
        // A server that lies below a path leads whoever leaves that out to its pages there.
        const place = /^(.+)\/web\/$/.exec(response.url)?.[1];
        if (place) {
          await response.body?.cancel();
          response = await send(place + request.url.slice(address.length));
        }
        answeredAt = response.url.replace(/\/System\/Info\/Public$/i, '');
        return response;
      },
      connectTimeoutMs: CONNECT_TIMEOUT_MS,
      headers: { Authorization: authorizationHeader(readClientInfo()) },
      log: appLogger,
      onServerMissing() {},
      onSignedOut() {},
    });
    try {
      const info = await ask(client, operations.getPublicSystemInfo, {}, signal);
      const isLessSafe = address.startsWith('https:') && !answeredAt.startsWith('https:');
      const { id, version, serverName, productName } = info ?? {};
      if (!info || !id || !version || productName !== PRODUCT || isLessSafe) return { trouble: 'isAnotherProduct' };
      const server = { id, name: serverName || answeredAt, address: answeredAt, version, info };
      return { server, trouble: findTrouble(info) };
    } catch (error) {
      return { trouble: nameFailure(error) };
    }
  };
}

function findTrouble(info: PublicSystemInfo & { isStarting: boolean }): ConnectTroubleKind | undefined {
  if (!isNewEnough(info.version)) return 'isTooOld';
  if (info.isStarting) return 'isStarting';
  return info.startupWizardCompleted ? undefined : 'isNotSetUp';
}

function nameFailure(error: unknown): ConnectTroubleKind {
  if (!(error instanceof ApiError)) throw error;
  const response = error.answer?.response;
  if (isStillStarting(error)) return 'isStarting';
  if (response?.status === 500) return 'isFailing';
  // What stands before a server answers for one that is gone.
  if (response) return response.status >= 500 ? 'isUnreachable' : 'isAnotherProduct';
  return error.kind === 'untrustedCertificate' ? 'hasUntrustedCertificate' : 'isUnreachable';
}
