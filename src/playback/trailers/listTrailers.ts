import { readTrailerAddress } from './readTrailerAddress';
import type { SiteVideo, VideoSite } from './VideoSite';

const MOST_OF_A_LIST = 5;

/** The videos behind the addresses, in their order. One that can't be had doesn't hide the others. */
export async function listTrailers(
  site: VideoSite,
  addresses: readonly string[],
  log: (message: string, error: unknown) => void,
): Promise<readonly SiteVideo[]> {
  const look = async (address: string): Promise<readonly SiteVideo[]> => {
    const { videoId, playlistId } = readTrailerAddress(address) ?? {};
    const ids = playlistId ? (await site.listPlaylist(playlistId)).slice(0, MOST_OF_A_LIST) : videoId ? [videoId] : [];
    return Promise.all(ids.map(site.findVideo));
  };
  const found = addresses.map(address =>
    look(address).catch(error => {
      log(`No trailer: ${address}`, error);
      return [];
    }),
  );
  return (await Promise.all(found)).flat();
}
