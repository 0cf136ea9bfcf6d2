import type { Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { createId } from './createId';
import type { Sample, SampleSession, SampleUser } from './Sample';
import { findSession } from './signIn';

/** Of the time in which a client must say something, what passes before it is reminded. */
const REMIND_AT = 0.8;

export interface Sockets {
  /** To all devices, or to those of one user. Of several windows of an app only the one that has spoken last hears it. */
  tell(type: string, data: unknown, user?: SampleUser): void;
  /** Ends all connections without a word. */
  drop(): void;
}

/** The messages that the server sends by itself. A client that stays silent is dropped. */
export function openSockets(server: Server, sample: Sample, keepAliveSeconds: number): Sockets {
  const door = new WebSocketServer({ noServer: true });
  const sessions = new Map<WebSocket, SampleSession>();

  server.on('upgrade', (request, connection, head) => {
    const session = findSession(sample, request);
    const isSocket = new URL(request.url!, sample.address).pathname.toLowerCase() === '/socket';
    const isStarting = sample.misbehaviour.isStarting || !sample.isReady;
    if (!session || !isSocket || isStarting) {
      const status = isStarting ? '503 Service Unavailable' : isSocket ? '403 Forbidden' : '404 Not Found';
      connection.end(`HTTP/1.1 ${status}\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`);
      return;
    }
    door.handleUpgrade(request, connection, head, socket => welcome(socket, session));
  });

  return {
    tell(type, data, user) {
      const latest = new Map([...sessions].map(([socket, session]) => [session, socket]));
      for (const [socket, session] of sessions) {
        if (!sample.sessions.includes(session)) socket.terminate();
        else if (latest.get(session) === socket && (!user || session.user === user)) send(socket, type, data);
      }
    },
    drop() {
      for (const socket of sessions.keys()) socket.terminate();
    },
  };

  function welcome(socket: WebSocket, session: SampleSession): void {
    const remind = () => send(socket, 'ForceKeepAlive', keepAliveSeconds);
    const reminder = setTimeout(remind, keepAliveSeconds * 1000 * REMIND_AT);
    const end = setTimeout(() => socket.terminate(), keepAliveSeconds * 1000);
    sessions.set(socket, session);
    socket.on('error', () => {}); // what the client sends wrongly ends its connection, which is told by "close"
    socket.on('close', () => {
      sessions.delete(socket);
      clearTimeout(reminder);
      clearTimeout(end);
    });
    socket.on('message', message => {
      sessions.delete(socket);
      sessions.set(socket, session); // now the latest
      if (!String(message).includes('"KeepAlive"')) return;
      reminder.refresh();
      end.refresh();
      send(socket, 'KeepAlive');
    });
    remind();
  }
}

function send(socket: WebSocket, type: string, data?: unknown): void {
  socket.send(JSON.stringify({ MessageId: createId(), Data: data, MessageType: type }));
}
