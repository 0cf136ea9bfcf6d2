import { useEffect, useState } from 'react';

/** Whether it has been so for a while. */
export function useIsLasting(isSo: boolean, forMs: number): boolean {
  const [isLasting, setIsLasting] = useState(false);
  useEffect(() => {
    if (!isSo) return setIsLasting(false);
    const timer = setTimeout(() => setIsLasting(true), forMs);
    return () => clearTimeout(timer);
  }, [isSo, forMs]);
  return isLasting && isSo;
}
