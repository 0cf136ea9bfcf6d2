import type { BaseItemDto } from '../../../api/jellyfin/models';

/** Where the item's trailer can be seen. Addresses come from the server, and only web pages may open from here. */
export function findTrailer({ remoteTrailers = [] }: BaseItemDto): string | undefined {
  return remoteTrailers
    .map(({ url = '' }) => url)
    .find(url => URL.canParse(url) && /^https?:$/.test(new URL(url).protocol));
}
