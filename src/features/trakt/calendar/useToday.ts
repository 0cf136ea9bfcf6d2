import { useMemo } from 'react';
import { useNow } from '../../../ui/useNow';
import { toCalendarDate } from './dates';

/** A new one after midnight, as the page may stand open for days. */
export function useToday(): Date {
  const now = new Date(useNow());
  return useMemo(() => now, [toCalendarDate(now)]);
}
