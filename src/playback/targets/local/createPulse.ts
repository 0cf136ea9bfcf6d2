/** While something plays, the player tells its place some times a second. */
const SILENT_AFTER_MS = 2000;

/** A player that hangs tells nothing, until the host ends it. Meanwhile the user shall not believe that the film goes on. */
export function createPulse(onSilence: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isSilent = false;
  return {
    isSilent: () => isSilent,
    /** It has told something. */
    beat(): void {
      clearTimeout(timer);
      isSilent = false;
      timer = setTimeout(() => {
        isSilent = true;
        onSilence();
      }, SILENT_AFTER_MS);
    },
  };
}
