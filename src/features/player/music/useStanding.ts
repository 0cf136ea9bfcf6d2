import { useEffect, useState } from 'react';

/** As long as a player takes to come in, after the one before has gone. */
const COMES_IN_MS = 2000;

/** Whether what is shown has come to its place. */
export function useStanding(isShown: boolean): boolean {
  const [isStanding, setStanding] = useState(false);
  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(setStanding, COMES_IN_MS, true);
    return () => {
      clearTimeout(timer);
      setStanding(false);
    };
  }, [isShown]);
  return isStanding;
}
