import { once } from 'node:events';
import type { Server as HttpServer } from 'node:http';
import type { AddressInfo, Server } from 'node:net';
import { onTestFinished } from 'vitest';

/** For tests only: opens a server on this machine until the test ends, and gives its port. */
export async function listenInTest(server: Server): Promise<number> {
  await once(server.listen(0, '127.0.0.1'), 'listening');
  onTestFinished(() => {
    server.close();
    (server as HttpServer).closeAllConnections?.();
  });
  return (server.address() as AddressInfo).port;
}
