import { randomUUID } from 'node:crypto';
import type { Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';

/** Each device listens at "/push/" and a token of its own. What is sent while it doesn't is lost. */
export function openPushService(server: Server) {
  const door = new WebSocketServer({ noServer: true });
  const listeners = new Map<string, WebSocket>();
  server.on('upgrade', (request, connection, head) => {
    const [, token] = /^\/push\/(\w+)$/.exec(request.url!) ?? [];
    if (!token) return void connection.end('HTTP/1.1 404 Not Found\r\nConnection: close\r\n\r\n');
    door.handleUpgrade(request, connection, head, socket => {
      listeners.set(token, socket);
      socket.on('error', () => {}); // its end follows
      socket.on('close', () => listeners.delete(token));
    });
  });
  return {
    send(token: string, message: object): void {
      listeners.get(token)?.send(JSON.stringify({ messageId: randomUUID(), ...message }));
    },
    end(): void {
      for (const socket of listeners.values()) socket.terminate();
    },
  };
}
