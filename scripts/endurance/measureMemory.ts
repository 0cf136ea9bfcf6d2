import { readFileSync } from 'node:fs';
import { findPlayers } from '../../tests/player/findPlayers';
import type { Hand } from './holdPage';

/** Megabytes of each place where code runs. */
export type Memory = Record<'host' | 'player' | 'page' | 'pageObjects', number>;

export async function measureMemory({ askPage, askBrowser }: Hand, hostId: number): Promise<Memory> {
  await askPage('HeapProfiler.collectGarbage');
  const { usedSize } = await askPage('Runtime.getHeapUsage');
  const { processInfo } = await askBrowser('SystemInfo.getProcessInfo');
  const pages = processInfo.filter(({ type }: { type: string }) => type === 'renderer');
  return {
    host: sum([hostId]),
    player: sum(findPlayers(hostId)),
    page: sum(pages.map(({ id }: { id: number }) => id)),
    pageObjects: Math.round(usedSize / 1024 ** 2),
  };
}

const sum = (ids: number[]) => Math.round(ids.reduce((total, id) => total + readResidentKilobytes(id), 0) / 1024);

const readResidentKilobytes = (id: number) =>
  Number(/^VmRSS:\s*(\d+)/m.exec(readFileSync(`/proc/${id}/status`, 'utf8'))?.[1]);
