/** Months count from 1. The time of day stays, and a day that the month lacks runs on into the next one. */
export function copyDateWith(date: Date, parts: { year?: number; month?: number; day?: number }): Date {
  const { year = date.getFullYear(), month = date.getMonth() + 1, day = date.getDate() } = parts;
  const copy = new Date(date);
  copy.setFullYear(year, month - 1, day);
  return copy;
}

export const firstDayOfMonth = (date: Date): Date => copyDateWith(date, { day: 1 });

export const lastDayOfMonth = (date: Date): Date => copyDateWith(date, { month: date.getMonth() + 2, day: 0 });

export const daysInMonth = (date: Date): number => lastDayOfMonth(date).getDate();

/** The day that the clock on the wall shows, as servers write it: "2024-03-07". */
export function toCalendarDate(date: Date): string {
  const twoDigits = (part: number) => String(part).padStart(2, '0');
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}
