import { existsSync } from 'node:fs';

/** Where there is none, libmpv would look for it with each film, for as long as the film's first picture takes. */
export const hasGraphicsProcessor = (): boolean =>
  process.platform !== 'linux' || ['/dev/dri', '/dev/nvidia0'].some(existsSync);
