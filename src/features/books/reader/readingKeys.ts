const KEYS = {
  ArrowRight: 'next',
  MediaTrackNext: 'next',
  n: 'next',
  ArrowLeft: 'previous',
  MediaTrackPrevious: 'previous',
  p: 'previous',
  ArrowDown: 'down',
  PageDown: 'down',
  ' ': 'down',
  ArrowUp: 'up',
  PageUp: 'up',
  'Shift+ ': 'up',
  '+': 'larger',
  '=': 'larger',
  '-': 'smaller',
  Enter: 'bars',
  Select: 'bars',
  Tab: 'bars',
} as const;

/** What a key does while the user reads, or nothing. */
export function nameReadingKey({ key, shiftKey }: Pick<KeyboardEvent, 'key' | 'shiftKey'>) {
  const name = key.length > 1 || key === '+' ? key : key.toLowerCase();
  return KEYS[(shiftKey && key === ' ' ? 'Shift+ ' : name) as keyof typeof KEYS];
}
