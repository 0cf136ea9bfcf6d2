import type { OpenServerSocket, ServerSocket } from '../../../platform/ServerSockets';
import { parseJson } from '../../http/parseJson';
import { OutboundWebSocketMessage } from '../models';

const FIRST_PAUSE_MS = 250;
const LONGEST_PAUSE_MS = 30_000;
/** A connection that has held so long was a good one. What drops each at once shall not be asked all the time. */
const HOLDS_AFTER_MS = 10_000;
/** Until the server's first word. */
const GREETING_TIMEOUT_MS = 30_000;
/** The marks of a whole library would hold up the page while the log cuts secrets. */
const LONGEST_LOGGED = 2000;

interface SocketOptions {
  openSocket: OpenServerSocket;
  log: { debug(message: string): void; warning(message: string, error?: unknown): void };
  onMessage(message: OutboundWebSocketMessage): void;
  /** The connection is back after a drop. What the server has said meanwhile is lost. */
  onReturn(): void;
  /** `status` is the server's answer when it has refused the connection. */
  onLost(status?: number): void;
}

export interface KeptSocket {
  /** Ends the pause before the next try. */
  hurry(): void;
  /** Connects anew, as the old connection may be dead without having said so. */
  renew(): void;
  end(): void;
}

/** Stays connected with a media server until the end, and answers when it asks whether somebody still listens. */
export function keepSocket(address: string, options: SocketOptions): KeptSocket {
  const { openSocket, log, onMessage, onReturn, onLost } = options;
  /** Absent between two tries. */
  let socket: ServerSocket | undefined;
  let timer: ReturnType<typeof setTimeout>;
  let failures = 0;
  let wasLost = false;
  /** Absent until the server's first word. */
  let greetedAt: number | undefined;
  let longestSilenceMs: number;
  connect();

  return {
    hurry: () => void (socket ?? connect()),
    renew() {
      leave();
      failures = 0;
      wasLost = true;
      connect();
    },
    end: leave,
  };

  function connect(): void {
    greetedAt = undefined;
    longestSilenceMs = GREETING_TIMEOUT_MS;
    const opened = openSocket(address, {
      onMessage: text => opened === socket && receive(text),
      onEnd: status => opened === socket && lose(status),
    });
    socket = opened;
    waitForWord();
  }

  function leave(): void {
    clearTimeout(timer);
    const left = socket;
    socket = undefined;
    left?.end();
  }

  function lose(status?: number): void {
    leave();
    wasLost = true;
    if (greetedAt !== undefined && performance.now() - greetedAt >= HOLDS_AFTER_MS) failures = 0;
    timer = setTimeout(connect, Math.min(FIRST_PAUSE_MS * 2 ** failures++, LONGEST_PAUSE_MS));
    log.debug(`The connection for the server's messages was lost${status ? `: ${status}` : ''}`);
    onLost(status);
  }

  /** A connection can die without a word, as when the machine has slept. */
  function waitForWord(): void {
    clearTimeout(timer);
    timer = setTimeout(lose, longestSilenceMs);
  }

  function receive(text: string): void {
    waitForWord();
    if (greetedAt === undefined) {
      greetedAt = performance.now();
      if (wasLost) onReturn();
    }
    try {
      if (text) understand(text);
    } catch (error) {
      log.warning('A message of the server was skipped', error);
    }
  }

  function understand(text: string): void {
    const json = parseJson(text) as { MessageType?: string; Data?: unknown };
    if (json.MessageType === 'ForceKeepAlive') {
      socket?.send(JSON.stringify({ MessageType: 'KeepAlive' }));
      longestSilenceMs = (Number(json.Data) || 60) * 1500; // by then it has asked again
      waitForWord();
    } else if (json.MessageType !== 'KeepAlive') {
      log.debug(`Received websocket message ${text.length > LONGEST_LOGGED ? json.MessageType : text}`);
      onMessage(OutboundWebSocketMessage.read(json));
    }
  }
}
