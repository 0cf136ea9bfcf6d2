import { useEffect, useState } from 'react';
import { appLogger } from '../../core/appLogger';
import { host } from '../../core/host';
import type { DownloadSpace } from '../../platform/Downloads';

const READ_EVERY_MS = 5000;

/** How much the downloads take, and what the disk has left. `isGrowing` while any of them is on its way. */
export function useSpace(isGrowing: boolean, count: number): DownloadSpace | undefined {
  const [space, setSpace] = useState<DownloadSpace>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each one that comes or goes changes it
  useEffect(() => {
    const read = () =>
      host.readDownloadSpace().then(setSpace, error => appLogger.warning('The free space is not known', error));
    void read();
    if (!isGrowing) return;
    const timer = setInterval(read, READ_EVERY_MS);
    return () => clearInterval(timer);
  }, [isGrowing, count]);
  return space;
}
