import type { Page } from 'playwright-core';
import { openPage } from '../openPage';
import { startApp } from '../startApp';
import { addServer } from './addServer';
import { signIn } from './signIn';

/** The app's page, with somebody signed in at the server of this address. */
export async function openSignedIn(address: string, options?: Parameters<typeof openPage>[0]): Promise<Page> {
  const page = await openPage(options);
  await page.goto(await startApp());
  await addServer(page, address);
  await signIn(page);
  return page;
}
