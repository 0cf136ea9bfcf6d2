import { useEffect, useState } from 'react';
import { toCalendarDate } from '../../../ui/calendar';

const MINUTE_MS = 60_000;

/** A new one after midnight, as the page may stand open for days. A timer for midnight would count no hours of sleep. */
export function useToday(): Date {
  const [today, setToday] = useState(() => new Date());
  useEffect(() => {
    const look = () => {
      const now = new Date();
      setToday(before => (toCalendarDate(before) === toCalendarDate(now) ? before : now));
    };
    const timer = setInterval(look, MINUTE_MS);
    return () => clearInterval(timer);
  }, []);
  return today;
}
