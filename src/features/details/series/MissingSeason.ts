import type { BaseItemDto } from '../../../api/jellyfin/models';

/** A season that the library lacks and that can be asked for. */
export interface MissingSeason {
  number: number;
  /** How far the wish for it has come, or an offer to ask for it. */
  status(): string;
  /** It has been asked for, or is there. */
  isSettled?: boolean;
  /** Tells whether it is now asked for. */
  request(series: BaseItemDto): Promise<boolean>;
}
