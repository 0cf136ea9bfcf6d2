import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import type { WebSocketRoute } from 'playwright-core';
import { it, onTestFinished } from 'vitest';
import { openPage } from './openPage';
import { runApp } from './runApp';

it('tells of a trouble until the user closes it', async () => {
  const other = createServer().listen(0, '127.0.0.1');
  onTestFinished(() => void other.close());
  await once(other, 'listening');
  const { port } = other.address() as AddressInfo;
  const app = runApp({ env: { QUORVIN_PORT: String(port) } });
  onTestFinished(app.end);
  const page = await openPage();
  await page.goto(await app.address());

  const notice = page.getByRole('status').getByText(`Port ${port} is taken`);
  await notice.waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  await notice.waitFor({ state: 'hidden' });
});

it('tells of a lost connection while it lasts', async () => {
  const app = runApp();
  onTestFinished(app.end);
  const page = await openPage();
  let isCut = false;
  let socket: WebSocketRoute | undefined;
  await page.routeWebSocket(/calls$/, route => {
    if (isCut) return route.close();
    route.connectToServer();
    socket = route;
  });
  await page.goto(await app.address());
  await page.getByRole('heading', { name: 'Add server' }).waitFor();

  isCut = true;
  await socket!.close();
  const notice = page.getByText('The connection to Quorvin was lost');
  await notice.waitFor();
  isCut = false;
  await notice.waitFor({ state: 'hidden' });
});
