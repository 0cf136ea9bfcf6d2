/** What a marker leaves on paper. */
export const NOTE_COLOURS = {
  yellow: '#e9bd45',
  orange: '#eb9a58',
  red: '#dd7a6c',
  pink: '#d98bb0',
  purple: '#a891d6',
  blue: '#7fadde',
  green: '#6dbb9c',
} as const;

export type NoteColour = keyof typeof NOTE_COLOURS;

export const BOOKMARK_COLOUR = '#2196f3';

/** Other versions of the app write it with a share of opacity before it, or without the sign. */
export const readNoteColour = (hex = '') => {
  const colour = /[\da-f]{6}$/i.exec(hex)?.[0];
  return colour ? `#${colour.toLowerCase()}` : NOTE_COLOURS.yellow;
};
