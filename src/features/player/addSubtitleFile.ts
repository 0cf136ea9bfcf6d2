import type { MediaStream } from '../../api/jellyfin/models';
import type { PlayerCalls, PlayerHostCalls, Track } from '../../platform/Player';
import type { Playing } from './Playing';

/** Shows subtitles that lie beside the film. The player gets each file once. */
export async function addSubtitleFile(
  host: PlayerHostCalls,
  player: PlayerCalls,
  { listener, subtitleFiles }: Playing,
  { index = -1, deliveryUrl = '', displayTitle, title, language }: MediaStream,
  tracks: readonly Track[],
): Promise<void> {
  const place = subtitleFiles.findIndex(file => file.index === index);
  const known = tracks.filter(({ type, external }) => type === 'sub' && external)[place];
  if (known) return player.selectTrack('sub', known.id);

  const isElsewhere = /^https?:/.test(deliveryUrl);
  const url = isElsewhere ? deliveryUrl : listener.server.address + deliveryUrl;
  const address = await host.openStream(url, isElsewhere ? {} : listener.streamHeaders);
  subtitleFiles.push({ index, address });
  const isWebVtt = new URL(url).pathname.endsWith('.vtt');
  const source = isWebVtt ? { text: repairWebVtt(await readText(address)) } : { url: address };
  await player.addSubtitle(source, displayTitle ?? title ?? '', language ?? '');
}

async function readText(address: string): Promise<string> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The server answers ${answer.status}`);
  const [, charset = 'utf-8'] = /charset="?([\w-]+)/i.exec(answer.headers.get('content-type') ?? '') ?? [];
  return new TextDecoder(charset).decode(await answer.arrayBuffer());
}

/** Some servers write regions on lines of their own, which the player takes for subtitles: they join the first line. */
export function repairWebVtt(text: string): string {
  const header = text.split(/\n[^\n]*-->/, 1)[0]!;
  return header.replace(/\s*\n\s*(?=Region:)/g, ' ') + text.slice(header.length);
}
