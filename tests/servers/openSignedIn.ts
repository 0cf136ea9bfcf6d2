import type { Page } from 'playwright-core';
import { openPage } from '../openPage';
import { startApp } from '../startApp';
import { addServer } from './addServer';
import { signIn } from './signIn';

/** The page of a new app, or of the one at its address, with somebody signed in at the server of this address. */
export async function openSignedIn(
  address: string,
  options?: Parameters<typeof openPage>[0],
  app: string | Promise<string> = startApp(),
): Promise<Page> {
  const page = await openPage(options);
  await page.goto(await app);
  await addServer(page, address);
  await signIn(page);
  return page;
}
