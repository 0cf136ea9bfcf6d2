import type { HostTrouble } from '../platform/HostTrouble';
import type { Texts } from './en';

/** One sentence for the user. */
export const describeHostTrouble = ({ hostTroubles }: Texts, { kind, about = '' }: HostTrouble) =>
  hostTroubles[kind](about);
