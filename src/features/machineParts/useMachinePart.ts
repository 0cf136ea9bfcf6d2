import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { host, isConnectedAtom } from '../../core/host';
import type { MachinePart, MachinePartName } from '../../platform/MachineParts';

/** Looks again when the user comes back to the window, who may have installed what was missing. */
export function useMachinePart(name: MachinePartName): MachinePart | undefined {
  const isConnected = useAtomValue(isConnectedAtom);
  const [part, setPart] = useState<MachinePart>();
  const isReady = part?.isReady ?? false;
  useEffect(() => {
    if (!isConnected || isReady) return;
    // It fails with the connection only, and is asked again when that is back.
    const check = () => host.checkMachinePart(name).then(setPart, () => {});
    check();
    window.addEventListener('focus', check);
    return () => window.removeEventListener('focus', check);
  }, [name, isConnected, isReady]);
  return part;
}
