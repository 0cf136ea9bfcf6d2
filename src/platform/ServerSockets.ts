/** Opens a web socket to a server. The host does it, so that certificates count as they do for requests. */
export type OpenServerSocket = (address: string, events: ServerSocketEvents) => ServerSocket;

export interface ServerSocketEvents {
  onMessage(text: string): void;
  /** Also where no connection has come about. `status` is the server's answer when it has refused. */
  onEnd(status?: number): void;
}

export interface ServerSocket {
  /** Does nothing while there is no connection. */
  send(text: string): void;
  end(): void;
}
