import { makeToken } from '../../common/makeToken';
import { openServerSocket } from '../../core/openServerSocket';
import type { OpenServerSocket, ServerSocket } from '../../platform/ServerSockets';

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 300_000;
/** A connection that has held so long was a good one, also where nothing has come. */
const HOLDS_AFTER_MS = 60_000;

/** Brings messages to this device that it hasn't asked for. */
interface PushService {
  listen(hear: (message: string) => void): PushChannel;
}

export interface PushChannel {
  /** Whoever has it can send messages here. It ends with the channel. */
  readonly token: string;
  end(): void;
}

/** A desktop has no push service of its own, so it stays connected with the one at this address. */
export function openPushService(address: string, openSocket: OpenServerSocket = openServerSocket): PushService {
  return {
    listen(hear) {
      const token = makeToken();
      const channel = `${address.replace(/^http/, 'ws').replace(/\/$/, '')}/${token}`;
      let pauseMs = FIRST_PAUSE_MS;
      let timer: ReturnType<typeof setTimeout>;
      let socket: ServerSocket;
      connect();
      return {
        token,
        end() {
          clearTimeout(timer);
          const last = socket;
          socket = { send() {}, end() {} };
          last.end();
        },
      };

      function connect(): void {
        const startedAt = performance.now();
        const opened = openSocket(channel, {
          onMessage(message) {
            if (opened === socket) hear(message);
          },
          onEnd() {
            if (opened !== socket) return;
            if (performance.now() - startedAt >= HOLDS_AFTER_MS) pauseMs = FIRST_PAUSE_MS;
            timer = setTimeout(connect, pauseMs);
            pauseMs = Math.min(pauseMs * 2, LONGEST_PAUSE_MS);
          },
        });
        socket = opened;
      }
    },
  };
}
