import { useCallback, useMemo, useRef, useState } from 'react';
import type { ApiClient } from '../../../api/http/createApiClient';
import { describeFailure } from '../../../core/describeFailure';
import { useLoaded } from '../../../core/LoadedValue';
import { useRenewal } from '../../../session/useRenewal';
import { PageHeading } from '../../../ui/cards';
import { Notice } from '../../../ui/controls/Notice';
import { Sheet } from '../../../ui/controls/Sheet';
import { Spinner } from '../../../ui/controls/Spinner';
import { usePageStack } from '../../../ui/PageStack';
import { useIsLasting } from '../../../ui/useIsLasting';
import { DayList } from './DayList';
import { toCalendarDate } from './dates';
import { formatDate } from './formatDate';
import { findEnds, moveByMonths } from './listDays';
import { MonthButtons } from './MonthButtons';
import { MonthGrid } from './MonthGrid';
import { openMonths } from './openMonths';
import { openRelease } from './openRelease';
import type { Release, ReleasesByDay } from './Release';
import styles from './ReleaseCalendar.module.css';
import { ReleaseRows } from './ReleaseRows';
import { useHasRoomBeside } from './useHasRoomBeside';
import { useSwipe } from './useSwipe';
import { useToday } from './useToday';

const NONE: ReleasesByDay = new Map();
const SLOW_MS = 300;

/** A month of releases, and those of the chosen day beside it, or where there is no room, over it. */
export function ReleaseCalendar({ client }: { client: ApiClient }) {
  const pages = usePageStack();
  const today = useToday();
  const [day, setDay] = useState(today);
  const [isDayOpen, setIsDayOpen] = useState(false);
  const openMonth = useMemo(() => openMonths(client), [client]);
  const month = openMonth(day);
  const { value: releases = NONE, status, error } = useLoaded(month);
  useRenewal(month, () => false);
  const isSlow = useIsLasting(status === 'loading', SLOW_MS);
  const open = useCallback((release: Release) => openRelease(release, pages), [pages]);

  const ref = useRef<HTMLDivElement>(null);
  const hasRoomBeside = useHasRoomBeside(ref);
  const choose = (chosen: Date) => {
    setDay(chosen);
    setIsDayOpen(!hasRoomBeside && releases.has(toCalendarDate(chosen)));
  };
  const swipe = useSwipe(months => {
    const [first, last] = findEnds(today);
    const next = moveByMonths(day, months);
    if (next >= first && next <= last) setDay(next);
  });
  const buttons = <MonthButtons day={day} today={today} onChange={setDay} />;
  return (
    <>
      <PageHeading title={formatDate(day, 'month')}>{hasRoomBeside && buttons}</PageHeading>
      <div ref={ref} className={styles.calendar}>
        {!hasRoomBeside && buttons}
        {status === 'failed' && (
          <Notice kind="error" onRetry={month.reload}>
            {describeFailure(error)}
          </Notice>
        )}
        <div className={hasRoomBeside ? styles.columns : undefined}>
          <div className={styles.month} data-column="" aria-busy={status === 'loading'} {...swipe}>
            <MonthGrid
              key={formatDate(day, 'month')}
              day={day}
              today={today}
              releases={releases}
              isWide={hasRoomBeside}
              onChoose={choose}
            />
            {isSlow && (
              <div className={styles.loading}>
                <Spinner />
              </div>
            )}
          </div>
          {hasRoomBeside && <DayList day={day} releases={releases} onOpen={open} />}
        </div>
      </div>
      {isDayOpen && (
        <Sheet title={formatDate(day, 'day')} onClose={() => setIsDayOpen(false)}>
          {close => (
            <ReleaseRows
              releases={releases.get(toCalendarDate(day)) ?? []}
              onOpen={release => {
                close();
                return open(release);
              }}
            />
          )}
        </Sheet>
      )}
    </>
  );
}
