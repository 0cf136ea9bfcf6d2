import type { MediaStream } from '../../api/jellyfin/models';
import type { PlayerCalls, PlayerHostCalls } from '../../platform/Player';
import type { Playing } from '../Playing';

/** Shows subtitles that lie beside the film. The player gets each file once. */
export async function addSubtitleFile(
  host: PlayerHostCalls,
  player: PlayerCalls,
  { account, subtitleFiles }: Playing,
  { index = -1, deliveryUrl = '', displayTitle, title, language }: MediaStream,
): Promise<void> {
  const known = subtitleFiles.find(file => file.index === index);
  if (known) return player.selectTrack('sub', known.track);

  if (!account) throw new Error('Nobody is signed in');
  const isElsewhere = /^https?:/.test(deliveryUrl);
  const url = isElsewhere ? deliveryUrl : account.server.address + deliveryUrl;
  const address = await host.openStream(url, isElsewhere ? {} : account.streamHeaders);
  try {
    const isWebVtt = new URL(url).pathname.endsWith('.vtt');
    const source = isWebVtt ? { text: repairWebVtt(await readText(address)) } : { url: address };
    const track = await player.addSubtitle(source, displayTitle ?? title ?? '', language ?? '');
    subtitleFiles.push({ index, address, track });
  } catch (error) {
    await host.closeStream(address);
    throw error;
  }
}

async function readText(address: string): Promise<string> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The server answers ${answer.status}`);
  return createDecoder(answer.headers.get('content-type') ?? '').decode(await answer.arrayBuffer());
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
  return header.replace(/\s*\n\s*(?=Region:)/g, ' ') + text.slice(header.length);
}
