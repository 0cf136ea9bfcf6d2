import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { findPlayers } from '../../tests/player/findPlayers';

/** Megabytes of each place where code runs. */
export type Memory = Record<'host' | 'player' | 'page' | 'pageObjects', number>;

export async function measureMemory(page: Page, hostId: number): Promise<Memory> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  const browser = await page.context().browser()!.newBrowserCDPSession();
  const { processInfo } = await browser.send('SystemInfo.getProcessInfo');
  await browser.detach();
  const pages = processInfo.filter(({ type }) => type === 'renderer').map(({ id }) => id);
  return {
    host: sum([hostId]),
    player: sum(findPlayers(hostId)),
    page: sum(pages),
    pageObjects: Math.round(usedSize / 1024 ** 2),
  };
}

const sum = (ids: number[]) => Math.round(ids.reduce((total, id) => total + readResidentKilobytes(id), 0) / 1024);

const readResidentKilobytes = (id: number) =>
  Number(/^VmRSS:\s*(\d+)/m.exec(readFileSync(`/proc/${id}/status`, 'utf8'))?.[1]);
