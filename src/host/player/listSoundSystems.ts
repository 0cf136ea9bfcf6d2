import { existsSync } from 'node:fs';

/** It is there once a JACK server has run since the machine was started. */
const JACK = '/dev/shm/jack-shm-registry';

/**
 * What libmpv may try, in its own order. JACK's library locks notes that all its users share, even where no server runs: a
 * player that is killed meanwhile leaves them locked, and nothing would play until the machine is started anew. SDL may
 * ask JACK too, unless somebody has told it what to use.
 */
export function listSoundSystems(): string {
  if (process.platform !== 'linux' || existsSync(JACK)) return '';
  return process.env.SDL_AUDIODRIVER ? 'pipewire,pulse,alsa,sdl' : 'pipewire,pulse,alsa';
}
