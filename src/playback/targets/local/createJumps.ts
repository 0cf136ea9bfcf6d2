/** Most jumps have their picture sooner. From then on the user sees that it is on its way. */
const LONG_JUMP_MS = 700;

interface Jump {
  readonly toSeconds: number;
  /** Else it goes to the nearest key frame before, which takes a third of the time or less. */
  readonly isExact: boolean;
  isLong: boolean;
}

interface Player {
  /** Where the user wants to be. That may change while a jump is under way. */
  readGoal(): number;
  seek(seconds: number, isExact: boolean): Promise<void>;
  /** The picture isn't there after all this time. */
  onLong(): void;
  log(message: string, error: unknown): void;
}

/** Jumps within a film. Each shows its picture before the next one begins, or a user who drags would see none. */
export function createJumps({ readGoal, seek, onLong, log }: Player) {
  let jump: Jump | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const forget = () => {
    clearTimeout(timer);
    jump = undefined;
  };
  const begin = async (isExact: boolean) => {
    const begun: Jump = { toSeconds: readGoal(), isExact, isLong: jump?.isLong ?? false };
    clearTimeout(timer);
    timer = setTimeout(noteLong, LONG_JUMP_MS);
    jump = begun;
    await seek(begun.toSeconds, isExact).catch(error => {
      if (jump === begun) forget();
      log('It could not jump', error);
    });
  };
  function noteLong(): void {
    if (!jump) return;
    jump.isLong = true;
    if (jump.toSeconds !== readGoal()) void begin(true);
    onLong();
  }
  return {
    /** Until its picture is there, what the player tells of the position is old. */
    isUnderWay: () => jump !== undefined,
    isLong: () => jump?.isLong ?? false,
    forget,
    /** The goal has changed. */
    async follow(): Promise<void> {
      if (!jump || jump.isLong) await begin(true);
    },
    /** The picture is there. As long as the user goes on, one from nearby is enough. */
    arrived(): void {
      const made = jump;
      forget();
      if (!made) return;
      const isThere = made.toSeconds === readGoal();
      if (!isThere || !made.isExact) void begin(isThere);
    },
  };
}
