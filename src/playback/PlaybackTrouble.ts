/**
 * Why a film doesn't start, or stops. The user is told one of these, and the browser's console has the error behind it.
 * `nameTrouble` says it where nothing could be opened, `createStartHelp` after all else was tried.
 */
export type PlaybackTrouble =
  /** libmpv is missing, or its process doesn't start. */
  | 'noPlayer'
  /** That process has crashed. */
  | 'playerGone'
  /** The server can't be reached, or no picture comes for a long time. */
  | 'tooSlow'
  /** The data ended long before the film. */
  | 'brokenOff'
  /** The server has no stream for it, or the player can't read what it sends, converted or not. */
  | 'unplayable';
