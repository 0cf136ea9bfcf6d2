/**
 * Awake: something was done a moment ago. Resting: nothing was done for a while. Dismissed: the user has sent them away
 * from a picture that stands still, to look at it.
 */
export type Controls = 'awake' | 'resting' | 'dismissed';

/**
 * `used`: by a key, a button or a mouse that has really moved. `tapped`: a finger, on the picture. `left`: the mouse is
 * elsewhere, or the finger has done what it came for.
 */
export type ControlsEvent = 'used' | 'tapped' | 'left' | 'timeIsUp';

/** What the controls have to do with at this moment. */
export interface Scene {
  isPaused: boolean;
  /** A failure, or a film that has not begun: there is nothing else to look at. */
  isAlone: boolean;
}

export const areShown = (controls: Controls, { isPaused, isAlone }: Scene): boolean =>
  isAlone || controls === 'awake' || (isPaused && controls === 'resting');

/**
 * Only what the user does brings the controls, and nothing takes them out of the user's hand: an open menu, a slider that
 * is held.
 */
export function followControls(
  controls: Controls,
  event: ControlsEvent,
  { isInHand, ...scene }: Scene & { isInHand: boolean },
): Controls {
  if (event === 'used' || isInHand) return 'awake';
  if (event !== 'tapped') return controls === 'dismissed' ? controls : 'resting';
  if (!areShown(controls, scene)) return 'awake';
  return scene.isPaused ? 'dismissed' : 'resting';
}
