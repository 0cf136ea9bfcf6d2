/** Where a server has what it names by a path, or by a whole address. No path can lead away from the server. */
export const placeOnServer = (serverAddress: string, place: string): string =>
  /^https?:/i.test(place) ? place : `${serverAddress}/${place.replace(/^\/+/, '')}`;
