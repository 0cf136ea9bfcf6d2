export type KeyName = Pick<KeyboardEvent, 'key' | 'shiftKey'>;

/** The same with Caps Lock as without. Together with Shift, a key is another one. */
export const plainKey = ({ key, shiftKey }: KeyName): string => (shiftKey ? `Shift+${key}` : key.toLowerCase());
