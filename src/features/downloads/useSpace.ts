import { useEffect, useState } from 'react';
import { appLogger } from '../../core/appLogger';
import { host } from '../../core/host';

const READ_EVERY_MS = 5000;

type Space = Awaited<ReturnType<typeof host.readDownloadSpace>>;

/** How much the downloads take, and what the disk has left. `isGrowing` while any of them is on its way. */
export function useSpace(isGrowing: boolean, count: number): Space | undefined {
  const [space, setSpace] = useState<Space>();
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
