import { useIsLasting } from '../../../ui/useIsLasting';

/** As long as a player takes for that, after the one before has gone. */
const COMES_IN_MS = 2000;

/** Whether the player has come to its place. */
export const useHasComeIn = (isShown: boolean): boolean => useIsLasting(isShown, COMES_IN_MS);
