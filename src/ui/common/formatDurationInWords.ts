const MS_PER_MINUTE = 60_000;

/** Such as "2 hours 05 minutes". Seconds are dropped; an hour is followed by a blank. */
export function formatDurationInWords(milliseconds: number): string {
  const allMinutes = Math.trunc(milliseconds / MS_PER_MINUTE);
  const hours = Math.trunc(allMinutes / 60);
  const minutes = ((allMinutes % 60) + 60) % 60;
  const hourPart = hours > 0 ? `${hours} hour${hours === 1 ? '' : 's'} ` : '';
  const minutePart = minutes > 0 ? `${String(minutes).padStart(2, '0')} minute${minutes === 1 ? '' : 's'}` : '';
  return hourPart + minutePart;
}
