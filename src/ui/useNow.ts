import { useEffect, useState } from 'react';

const MINUTE_MS = 60_000;
const minuteOf = (time: number) => Math.floor(time / MINUTE_MS);

/** The time, as exact as a clock without seconds: a page may stand open for hours, or be come back to. */
export function useNow(): number {
  const [now, setNow] = useState(() => Date.now());
  useEffect(() => {
    const look = () => setNow(before => (minuteOf(before) === minuteOf(Date.now()) ? before : Date.now()));
    look();
    const timer = setInterval(look, MINUTE_MS);
    return () => clearInterval(timer);
  }, []);
  return now;
}
