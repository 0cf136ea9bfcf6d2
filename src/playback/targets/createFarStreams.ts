import type { DeviceProfile } from '../../api/jellyfin/models';
import type { Account } from '../../session/Account';
import type { ChosenStreams } from '../PlayItemsIntent';
import type { QueueEntry } from '../queue/QueueEntry';
import type { Surroundings } from '../Surroundings';
import { createWishes } from '../streams/createWishes';
import { endStream } from '../streams/endStream';
import { findStream } from '../streams/findStream';
import { isStreamRefused } from '../streams/isStreamRefused';
import { type ChosenIndexes, chooseStreams } from '../streams/planTracks';

/** An entry, as the server sends it to a player that isn't of this machine. */
export interface FarStream {
  readonly entry: QueueEntry;
  readonly account: Account;
  readonly stream: Awaited<ReturnType<typeof findStream>>;
  /** What is heard and seen of it. Such players can't change that by themselves. */
  readonly indexes: ChosenIndexes;
}

export interface FarSurroundings extends Pick<Surroundings, 'readAccount' | 'log'> {
  /** The user's limit in bits per second, as for this machine. */
  readBitrateLimit(): number | undefined;
}

/** By which streams a player gets the queue that fetches them from the server itself. */
export function createFarStreams({ readAccount, readBitrateLimit, log }: FarSurroundings) {
  const wishes = createWishes();

  const streams = {
    /** With the sound and the subtitles that were handed over with it, or those that the entries before it had. */
    async open(entry: QueueEntry, deviceProfile: DeviceProfile, handedOver?: ChosenStreams): Promise<FarStream> {
      const found = await find(entry, deviceProfile, handedOver ?? entry.chosen);
      if (handedOver) {
        const indexes = chooseStreams(found.stream.source, handedOver);
        wishes.keep(found.stream.source, indexes);
        return { ...found, indexes };
      }
      wishes.follow(found);
      const indexes = wishes.chooseFor(found);
      const other = wishes.findOther(found);
      if (!other) return { ...found, indexes };
      const askingOther = find(entry, deviceProfile, other);
      if (await isStreamRefused(askingOther, log))
        return { ...found, indexes: chooseStreams(found.stream.source, entry.chosen) };
      await streams.release(found);
      return { ...(await askingOther), indexes };
    },
    async release(item: Pick<FarStream, 'account' | 'stream'> | undefined): Promise<void> {
      if (item) await endStream(item.account, item.stream).catch(error => log('The server may go on sending', error));
    },
    /** What comes next has nothing to do with what has played. */
    forgetWishes: wishes.forget,
  };
  return streams;

  async function find(entry: QueueEntry, deviceProfile: DeviceProfile, chosen?: ChosenStreams) {
    const account = readAccount();
    if (!account) throw new Error('Nobody is signed in');
    const wanted = { ...chosen, maxStreamingBitrate: readBitrateLimit(), deviceProfile };
    return { entry, account, stream: await findStream(account, entry, wanted) };
  }
}
