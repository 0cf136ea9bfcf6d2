import type { QueueEntry } from '../../queue/QueueEntry';
import type { Surroundings } from '../../Surroundings';
import { buildStreamUrl } from '../../streams/buildStreamUrl';
import type { createWishes } from '../../streams/createWishes';
import type { StreamWishes } from '../../streams/findStream';
import { hasWholeFile } from '../../streams/hasWholeFile';
import { isStreamRefused } from '../../streams/isStreamRefused';
import { isMixedIn } from '../../streams/planTracks';
import { type OpenStream, openStream } from './openStream';
import type { Playing } from './Playing';

/** By which stream an entry comes, and with which sound and subtitles. */
export function createStreams(
  surroundings: Surroundings,
  wishes: ReturnType<typeof createWishes>,
  listCodecs: () => Promise<readonly string[] | undefined>,
) {
  let ahead: { readonly entry: QueueEntry; readonly stream: Promise<OpenStream> } | undefined;

  const streams = {
    /** Asks the server for an entry that is about to play, while something else is still open. */
    async askAhead(entry: QueueEntry): Promise<void> {
      streams.forgetAhead();
      ahead = { entry, stream: streams.open(entry, entry.chosen) };
      await ahead.stream.catch(() => {}); // whoever plays it hears of that
    },

    /** It won't play after all. */
    forgetAhead(): void {
      ahead?.stream.then(stream => stream.close()).catch(() => {});
      ahead = undefined;
    },

    /** For an entry that begins. */
    async openNew(entry: QueueEntry): Promise<OpenStream> {
      const isAhead = ahead?.entry === entry;
      const asking = isAhead ? ahead!.stream : streams.open(entry, entry.chosen);
      if (isAhead) ahead = undefined;
      const stream = await asking;
      wishes.follow({ entry, stream });
      const other = wishes.findOther({ entry, stream }, index => isMixedIn(stream, index));
      if (!other) return stream;
      const askingOther = streams.open(entry, other);
      if (await isStreamRefused(askingOther, surroundings.log)) {
        const wanted = [other.audioStreamIndex, other.subtitleStreamIndex];
        return { ...stream, refused: wanted.filter(index => isMixedIn(stream, index)) };
      }
      await stream.close();
      return askingOther;
    },

    async open(entry: QueueEntry, wanted: StreamWishes = {}, mustConvert = false): Promise<OpenStream> {
      const codecs = await listCodecs(); // this starts the player, which a file needs too
      if (mustConvert && entry.item)
        entry = { ...entry, url: undefined }; // only the server can do that
      else {
        const file = await findFile(entry, wanted);
        if (file) return openStream(surroundings, file, wanted);
      }
      return openStream(surroundings, entry, {
        maxStreamingBitrate: surroundings.bitrateLimit.read(),
        ...wanted,
        deviceProfile: await surroundings.chooseProfile(codecs, mustConvert),
      });
    },

    /** Whether the server has all of the film. Else it ends too soon. */
    async isWhole({ stream }: Playing): Promise<boolean> {
      const account = surroundings.readAccount();
      if (stream?.protocol === 'file') return true; // a download is there once it is whole
      if (!account || !stream?.source) return false;
      const asItIs = { ...stream.source, supportsDirectPlay: true };
      const file = buildStreamUrl(account.server.address, asItIs, 'video', account.deviceId);
      const address = await stream.openBeside(file!.url);
      return hasWholeFile(async (from, count) => {
        const answer = await fetch(address, { headers: { range: `bytes=${from}-${from + count - 1}` } });
        if (answer.status !== 206) {
          await answer.body?.cancel(); // it would send the film
          throw new Error(`The server answers ${answer.status}`);
        }
        const [, fileLength] = /\/(\d+)$/.exec(answer.headers.get('content-range') ?? '') ?? [];
        return { bytes: new DataView(await answer.arrayBuffer()), fileLength: Number(fileLength) };
      });
    },
  };
  return streams;

  /** What was downloaded needs no server. Each version of a film has its own id, and any will do without the server. */
  async function findFile(entry: QueueEntry, { mediaSourceId, mediaSourceIndex = -1 }: StreamWishes) {
    const { item, url } = entry;
    if (url?.startsWith('file:')) return entry;
    const versionId = mediaSourceId ?? item?.mediaSources?.[mediaSourceIndex]?.id ?? item?.id;
    if (!versionId) return undefined;
    const find = (id: string) =>
      surroundings.findFile(id).catch(error => surroundings.log('Nothing comes from disk', error));
    const isAlone = !surroundings.isServerReachable();
    const file = (await find(versionId)) ?? (isAlone && item?.id ? await find(item.id) : undefined);
    return file && { ...entry, item: file.item ?? item, url: file.url };
  }
}
