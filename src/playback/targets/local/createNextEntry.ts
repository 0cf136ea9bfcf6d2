import type { QueueEntry } from '../../queue/QueueEntry';
import type { Playing } from './Playing';

interface Player {
  /** Asks the server for it. */
  open(entry: QueueEntry): Promise<Playing>;
  /** Puts it behind the one that plays. */
  insert(playing: Playing): Promise<void>;
  /** Takes it away from there. */
  remove(): Promise<void>;
}

/** What the player has behind the entry that plays, so that no silence comes between two songs. */
export function createNextEntry(player: Player) {
  let ready: Playing | undefined;
  let awaited: QueueEntry | undefined;

  const next = {
    read: () => ready,
    /** From now on it is the caller's. What is still on its way is not wanted any more. */
    take(): Playing | undefined {
      const taken = ready;
      ready = undefined;
      awaited = undefined;
      return taken;
    },
    /** Has this entry ready in place of the one before, or nothing. */
    async keep(entry: QueueEntry | undefined): Promise<void> {
      if (ready?.entry === entry) return;
      const dropped = next.take();
      if (dropped) await Promise.all([player.remove(), dropped.stream?.close()]);
      if (!entry) return;
      awaited = entry;
      const opened = await player.open(entry);
      if (awaited === entry) await player.insert(opened);
      if (awaited === entry) ready = opened;
      else await opened.stream?.close();
    },
  };
  return next;
}
