import { useEffect, useState } from 'react';
import { formatClockSeconds } from '../../../ui/formatClockSeconds';

const SECOND_MS = 1000;

/** The time until a moment on the clock of `performance`, which goes on when somebody sets the machine's own. */
export function Countdown({ endsAt }: { endsAt: number }) {
  const [now, setNow] = useState(() => performance.now());
  useEffect(() => {
    const timer = setInterval(() => setNow(performance.now()), SECOND_MS);
    return () => clearInterval(timer);
  }, []);
  return <time role="timer">{formatClockSeconds(Math.max(0, Math.round((endsAt - now) / SECOND_MS)))}</time>;
}
