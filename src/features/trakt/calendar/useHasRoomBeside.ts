import { type RefObject, useLayoutEffect, useState } from 'react';

/** In the measure of words, so that enlarged ones keep to one column. */
const TWO_COLUMNS_REM = 49;

/** Whether a list fits beside the calendar. */
export function useHasRoomBeside(calendar: RefObject<HTMLElement | null>): boolean {
  const [hasRoom, setHasRoom] = useState(false);
  useLayoutEffect(() => {
    const element = calendar.current!;
    const measure = () => {
      if (element.clientWidth === 0) return; // nobody sees it
      const rem = Number.parseFloat(getComputedStyle(document.documentElement).fontSize);
      setHasRoom(element.clientWidth >= TWO_COLUMNS_REM * rem);
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [calendar]);
  return hasRoom;
}
