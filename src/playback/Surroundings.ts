import type { createStore } from 'jotai';
import type { BaseItemDto, DeviceProfile } from '../api/jellyfin/models';
import type { DownloadPlace } from '../platform/Downloads';
import type { PlayerHostCalls } from '../platform/Player';
import type { Account } from '../session/Account';
import type { VideoFit } from './PlaybackState';
import type { connectPlayer } from './targets/local/connectPlayer';

/** What playing needs of the rest of the app. */
export interface Surroundings {
  store: ReturnType<typeof createStore>;
  host: PlayerHostCalls;
  connectPlayer: typeof connectPlayer;
  readAccount(): Account | undefined;
  isServerReachable(): boolean;
  /** The whole file of an item that lies on this device. */
  findFile(itemId: string): Promise<{ url: string; item?: BaseItemDto } | undefined>;
  /** Those beside the film that came along with it, by the server's index. */
  readSubtitles(itemId: string, index: number): Promise<string | undefined>;
  /** What plays belongs to another window, which keeps the queue and tells the server. */
  isLent(): boolean;
  /** Shows the place at once: servers tell it only a moment after they have heard of it, for which `telling` stands. */
  leaveAt(item: BaseItemDto, positionTicks: number, telling: Promise<unknown>): void;
  /** For downloads, and for what the server hasn't heard. It will once it is back. */
  keepPlace(itemId: string, place: DownloadPlace): void;
  /** Without codecs the player doesn't tell them. No profile: files come as they are, whatever they are. */
  chooseProfile(codecs: readonly string[] | undefined, mustConvert: boolean): Promise<DeviceProfile | undefined>;
  /** The user's limit in bits per second, until they close the player. */
  bitrateLimit: { read(): number | undefined; store(limit: number | undefined): Promise<void> };
  /** How films fit the screen, from one start of the app to the next. */
  fitMode: { read(): VideoFit; store(fit: VideoFit): Promise<void> };
  /** For the user. With the title of what was passed over. */
  tell(news: 'takesLonger' | 'noSubtitles' | 'noOtherStream' | 'passedOver', title?: string): void;
  log(message: string, error: unknown): void;
}
