import { writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { createServer as createSafeServer } from 'node:https';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { listenInTest } from '../../src/host/http/listenInTest';
import { passOnInTest } from '../../src/host/http/passOnInTest';
import { testCertificate } from '../../src/host/http/testCertificate';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { runApp } from '../runApp';
import { openSignedIn } from './openSignedIn';
import { startTestServer } from './startTestServer';
import { waitForHome } from './waitForHome';

it('stays signed in when the server moves to a safe address while the app runs', async () => {
  const server = await startTestServer();
  const passOn = passOnInTest(server.address);
  let answer = passOn;
  const address = `http://127.0.0.1:${await listenInTest(createServer((...exchange) => answer(...exchange)))}`;
  const safeAddress = `https://127.0.0.1:${await listenInTest(createSafeServer(testCertificate, passOn))}`;
  const trusted = join(makeTestFolder(), 'trusted.pem');
  writeFileSync(trusted, testCertificate.cert);
  const app = runApp({ env: { SSL_CERT_FILE: trusted } });
  onTestFinished(app.end);
  const page = await openSignedIn(address, {}, app.address());
  await waitForHome(page);

  answer = ({ url }, response) => response.writeHead(301, { location: safeAddress + url }).end();
  const asked = server.received.length;
  await page.evaluate('dispatchEvent(new Event("focus"))'); // the app asks what the user may do now
  const isKnown = () =>
    server.received.slice(asked).some(({ headers }) => /Token="\w/.test(`${headers.authorization}`));
  await expect.poll(isKnown).toBe(true);
  await waitForHome(page);
});
