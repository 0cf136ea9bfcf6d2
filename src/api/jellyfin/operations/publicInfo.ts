import type { Type } from '../../../records';
import { PublicSystemInfo } from '../models';

export interface PublicInfo extends PublicSystemInfo {
  /** It will answer everything else in a moment. */
  readonly isStarting: boolean;
}

/** A server that is starting tells already who it is, but the keys begin with small letters. */
export const publicInfo: Type<PublicInfo> = {
  ...PublicSystemInfo,
  read(json) {
    const entries = Object.entries(json ?? {});
    const raised = entries.map(([key, value]) => [key.charAt(0).toUpperCase() + key.slice(1), value]);
    const info = PublicSystemInfo.read(Object.fromEntries(raised));
    return Object.freeze({ ...info, isStarting: entries.some(([key]) => key === 'version') });
  },
};
