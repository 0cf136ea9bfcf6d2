import type { Account } from '../../../session/Account';
import type { QueueEntry } from '../../queue/QueueEntry';
import type { Surroundings } from '../../Surroundings';
import { endStream } from '../../streams/endStream';
import { findStream, protocolOf, type Stream, type StreamWishes } from '../../streams/findStream';
import { findUsualTracks } from '../../streams/findUsualTracks';
import { placeOnServer } from '../../streams/placeOnServer';
import { sourceOfFile } from '../../streams/sourceOfFile';
import { whenPageGoes } from '../../whenPageGoes';

/** What the player of this machine reads, until it is closed. */
export interface OpenStream extends Stream {
  /** Subtitles beside it that came along to this device. */
  readSubtitles?(index: number): Promise<string | undefined>;
  /** The address of what lies beside it, such as subtitles. Ends with it. */
  openBeside(url: string): Promise<string>;
  close(): Promise<void>;
}

/** The player knows no sign-in: the host fetches for it what a server has. */
export async function openStream(
  surroundings: Pick<Surroundings, 'host' | 'readAccount' | 'isServerReachable' | 'readSubtitles' | 'log'>,
  entry: QueueEntry,
  wishes: StreamWishes,
): Promise<OpenStream> {
  const { host, readSubtitles, log } = surroundings;
  const account = surroundings.readAccount();
  const addresses: string[] = [];
  /** The sign-in is for the server alone. */
  const open = async (url: string) => {
    const isOwn = account && new URL(url).origin === new URL(account.server.address).origin;
    const address = await host.openStream(url, isOwn ? account.streamHeaders : {});
    addresses.push(address);
    return address;
  };
  const requireAccount = () => {
    if (!account) throw new Error('Nobody is signed in');
    return account;
  };
  let end = async () => {};

  const { item, url } = entry;
  let stream: Stream;
  if (url?.startsWith('file:')) {
    const source = item && sourceOfFile(item);
    const canAsk = account && source && item.mediaType === 'video' && surroundings.isServerReachable();
    const usual = canAsk ? await findUsualTracks(account, item, source).catch(() => undefined) : undefined;
    stream = { address: url, protocol: 'file', isTranscoded: false, source: source && { ...source, ...usual } };
  } else if (!item) stream = { address: await open(url!), protocol: protocolOf(url!), isTranscoded: false };
  else {
    const found = await findStream(requireAccount(), entry, wishes);
    stream = { ...found, address: await open(found.address) };
    end = holdStream(account!, found);
  }
  return {
    ...stream,
    readSubtitles:
      stream.protocol === 'file' ? index => readSubtitles(stream.source?.id ?? item?.id ?? '', index) : undefined,
    openBeside: async url => open(placeOnServer(requireAccount().server.address, url)),
    async close() {
      await Promise.all(addresses.map(host.closeStream));
      await end().catch(error => log('The server may go on sending', error));
    },
  };
}

/** The server keeps it going until the answer is called, or the window has gone. */
function holdStream(account: Account, stream: Stream): () => Promise<void> {
  const farewell = new AbortController();
  const whenGone = { ...account, server: whenPageGoes(account.server) };
  endStream(whenGone, stream, farewell.signal).catch(() => {}); // taken back
  return () => endStream(account, stream).finally(() => farewell.abort());
}
