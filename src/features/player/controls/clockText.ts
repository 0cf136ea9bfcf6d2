const DAY_SECONDS = 86_400;
const HOUR_SECONDS = 3600;

/** A position as on a clock, as wide as the whole film needs it, so that nothing moves while it plays. */
export function clockText(seconds: number, wholeSeconds = seconds): string {
  const total = Math.floor(Math.abs(seconds));
  const two = (value: number) => String(Math.floor(value)).padStart(2, '0');
  const minutesAndSeconds = `${two((total / 60) % 60)}:${two(total % 60)}`;
  if (wholeSeconds > DAY_SECONDS) {
    const days = String(Math.floor(total / DAY_SECONDS)).padStart(3, '0');
    return `${days}:${two((total % DAY_SECONDS) / HOUR_SECONDS)}:${minutesAndSeconds}`;
  }
  if (wholeSeconds > HOUR_SECONDS) return `${two(total / HOUR_SECONDS)}:${minutesAndSeconds}`;
  return `${two(total / 60)}:${two(total % 60)}`;
}
