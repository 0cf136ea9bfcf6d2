import { useEffect, useState } from 'react';
import { copyDateWith } from '../../../ui/calendar';

/** A new one at midnight, as the page may stand open for days. */
export function useToday(): Date {
  const [today, setToday] = useState(() => new Date());
  useEffect(() => {
    const midnight = copyDateWith(today, { day: today.getDate() + 1 }).setHours(0, 0, 0, 0);
    const timer = setTimeout(() => setToday(new Date()), midnight - Date.now());
    return () => clearTimeout(timer);
  }, [today]);
  return today;
}
