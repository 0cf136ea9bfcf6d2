import type { Receiver } from '../../platform/Receivers';

/** Several loudspeakers as one answer at the address of one of them, with a port of their own. */
export const isSameReceiver = (one: Receiver | undefined, other: Receiver) =>
  one?.address === other.address && one.port === other.port;
