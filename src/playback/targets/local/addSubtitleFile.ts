import { readBytes } from '../../../api/http/readBytes';
import type { MediaStream } from '../../../api/jellyfin/models';
import type { PlayerCalls } from '../../../platform/Player';
import type { Playing } from './Playing';

/** Shows subtitles that lie beside the film. The player gets each file once. */
export async function addSubtitleFile(
  player: PlayerCalls,
  { stream, subtitleFiles }: Playing,
  { index = -1, deliveryUrl = '', displayTitle, title, language }: MediaStream,
): Promise<void> {
  const known = subtitleFiles.get(index);
  if (known !== undefined) return player.selectTrack('sub', known);
  const isWebVtt = /^[^?]*\.vtt(\?|$)/.test(deliveryUrl);
  const kept = await stream!.readSubtitles?.(index);
  const address = kept === undefined ? await stream!.openBeside(deliveryUrl) : '';
  const text = isWebVtt ? repairWebVtt(kept ?? (await readText(address))) : kept;
  const source = text === undefined ? { url: address } : { text };
  subtitleFiles.set(index, await player.addSubtitle(source, displayTitle ?? title ?? '', language ?? ''));
}

/** Of an address that the host gave. */
export async function readText(address: string): Promise<string> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The server answers ${answer.status}`);
  return createDecoder(answer.headers.get('content-type') ?? '').decode(await readBytes(answer));
}

function createDecoder(contentType: string): TextDecoder {
  const [, charset] = /charset="?([\w-]+)/i.exec(contentType) ?? [];
  try {
    return new TextDecoder(charset);
  } catch {
    return new TextDecoder(); // a server may name anything
  }
}

/** Some servers write regions on lines of their own, which the player takes for subtitles: they join the first line. */
export function repairWebVtt(text: string): string {
  const header = text.split(/\n[^\n]*-->/, 1)[0]!;
  return header.replace(/(?<!\s)\s+(?=Region:)/g, ' ') + text.slice(header.length);
}
