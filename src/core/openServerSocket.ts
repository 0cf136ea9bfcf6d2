import type { OpenServerSocket } from '../platform/ServerSockets';

/** Opens a web socket through the host, which finds the server's address in the first message. */
export const openServerSocket: OpenServerSocket = (address, { onMessage, onEnd }) => {
  const socket = new WebSocket(new URL('sockets', document.baseURI));
  socket.addEventListener('open', () => socket.send(address));
  socket.addEventListener('message', ({ data }) => onMessage(data));
  socket.addEventListener('close', ({ reason }) => onEnd(Number(reason) || undefined));
  return {
    send: text => void (socket.readyState === WebSocket.OPEN && socket.send(text)),
    end: () => socket.close(),
  };
};
