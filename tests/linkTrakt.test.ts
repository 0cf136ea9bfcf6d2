import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { startBackend } from '../sample/backend/startBackend';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openPage } from './openPage';
import { runApp } from './runApp';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

it('links a Trakt account by a code, after one that has expired and one that was refused', async () => {
  const { backend, start } = await prepare();
  Object.assign(backend, { codeLifetimeSeconds: 1, pollSeconds: 1 });
  const { address } = await startTestServer();
  const page = await openSignedIn(address, {}, start().address());
  const row = await openTraktRow(page);
  await row.press('Enter');

  await page.getByText('has expired').waitFor();
  backend.codeLifetimeSeconds = 600;
  await page.getByRole('button', { name: 'Retry' }).press('Enter');
  await page.getByText('has expired').waitFor({ state: 'detached' }); // until then the old code is there
  for (const [decision, outcome] of [
    ['refused', 'was refused'],
    ['allowed', 'successfully linked'],
  ] as const) {
    const shown = await page.locator('output').innerText();
    const code = [...backend.codes.values()].find(({ userCode }) => userCode === shown)!;
    code.decision = decision;
    await page.getByText(outcome).waitFor();
    await page.getByRole('button', { name: /Retry|Okay/ }).press('Enter');
    await page.getByText(outcome).waitFor({ state: 'detached' });
  }

  await page.getByText('Anna Sample').waitFor();
  await row.press('Enter');
  await page.getByRole('button', { name: 'Sign out' }).press('Enter');
  await page.getByText('You have been signed out').waitFor();
  expect(backend.linked.size).toBe(0);
});

it('hears the answer of a browser after a restart, and no answer to a question that it has not asked', async () => {
  const { address } = await startTestServer();
  const { start } = await prepare('/oauth/authorize?client_id=sample');
  const first = start();
  const page = await openSignedIn(address, {}, first.address());
  const opening = page.waitForEvent('popup');
  await (await openTraktRow(page)).press('Enter');
  const question = await opening;
  await first.end();

  const again = start();
  const later = await openPage();
  await later.goto(await again.address());
  await later.getByTitle('Account Menu').waitFor();
  const refusal = later.waitForEvent('console', { predicate: it => it.text().includes('nobody has asked for') });
  start('quorvin://app/settings?secret=guessed&traktConnectResult=false');
  await refusal;
  await question.getByRole('link', { name: 'Allow' }).click();
  start((await question.getByRole('link', { name: 'Go back' }).getAttribute('href'))!);
  await later.getByText('successfully linked').waitFor();
  expect(await later.getByText('Could not link').count()).toBe(0);
});

/** A backend, and the way to start an app that knows it, always with the same data. */
async function prepare(traktPage?: string) {
  const { address, backend, stop } = await startBackend();
  onTestFinished(stop);
  const dataFolder = makeTestFolder();
  const env = { QUORVIN_BACKEND: address, QUORVIN_TRAKT: traktPage && address + traktPage };
  const start = (...args: string[]) => {
    const app = runApp({ args, env, dataFolder });
    onTestFinished(app.end);
    return app;
  };
  return { backend, start };
}

async function openTraktRow(page: Page) {
  await page.getByTitle('Account Menu').press('Enter');
  await page.getByRole('menuitem', { name: 'Settings' }).press('Enter');
  return page.getByRole('button', { name: 'Trakt' });
}
