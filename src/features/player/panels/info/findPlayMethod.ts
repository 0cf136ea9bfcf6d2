import type { SessionInfoDto } from '../../../../api/jellyfin/models';

/** What the server does with the file on its way. `Remux`: another container. `DirectStream`: another sound, too. */
export type PlayMethod = 'Remux' | 'DirectStream' | 'Transcode' | 'DirectPlay';

export function findPlayMethod({ nowPlayingItem, transcodingInfo, playState }: SessionInfoDto): PlayMethod | undefined {
  if (!nowPlayingItem) return undefined;
  if (transcodingInfo?.isVideoDirect) return transcodingInfo.isAudioDirect ? 'Remux' : 'DirectStream';
  if (playState?.playMethod === 'transcode') return 'Transcode';
  return playState?.playMethod ? 'DirectPlay' : undefined;
}
