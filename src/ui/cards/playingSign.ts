import type { IconName } from '../Icon';

/** Marks what plays in a list: bars, or the sign of a pause. */
export const playingSign = (isCurrent: true | 'paused'): IconName => (isCurrent === 'paused' ? 'pause' : 'equalizer');
