import type { DownloadTrouble } from '../../platform/Downloads';
import type { ServerAnswer } from '../http/ServerAnswer';
import { DownloadFailure } from './DownloadFailure';

/** The file as the server has it. Only with both can a part of it be told from that of another. */
export interface ServerFile {
  sizeBytes?: number;
  /** As the server names it: by a tag or a time. */
  version?: string;
}

/** What an answer brings: the file, from its first byte or from where it was asked for. */
export interface Delivery {
  file: ServerFile;
  startsAt: number;
}

const REFUSALS: Record<number, DownloadTrouble> = {
  401: 'signedOut',
  403: 'forbidden',
  404: 'missing',
  410: 'missing',
};

/** Nothing, where the bytes that were asked for are not those of the file that was begun. */
export function readAnswer(
  { status, headers }: Omit<ServerAnswer, 'body'>,
  begun: ServerFile,
  askedFrom: number,
): Delivery | undefined {
  const { etag = '', ...found } = Object.fromEntries(headers);
  const version = etag.startsWith('"') ? etag : found['last-modified']; // a weak tag doesn't stand for each byte
  const isPage = found['content-type']?.startsWith('text/html'); // of a network that wants its guests to sign in
  if (status === 200 && !isPage) {
    const length = found['content-length'];
    return { file: { sizeBytes: length === undefined ? undefined : Number(length), version }, startsAt: 0 };
  }
  if (askedFrom > 0 && status === 416) return undefined;
  if (askedFrom === 0 || status !== 206) throw new DownloadFailure(REFUSALS[status] ?? 'unreachable');
  const isSame =
    found['content-range'] === `bytes ${askedFrom}-${begun.sizeBytes! - 1}/${begun.sizeBytes}` &&
    (version ?? begun.version) === begun.version;
  return isSame ? { file: begun, startsAt: askedFrom } : undefined;
}
