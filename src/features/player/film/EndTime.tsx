import { useEndTime } from '../controls/useEndTime';

/** When the film will be over, on the user's clock. */
export const EndTime = () => useEndTime();
