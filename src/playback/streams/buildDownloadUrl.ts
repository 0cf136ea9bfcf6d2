/** The item's file as the server has it. Whoever asks for it signs in by a header, so that the address can be kept. */
export function buildDownloadUrl(serverAddress: string, itemId: string): string {
  if (!itemId) throw new TypeError('itemId cannot be empty');
  if (!serverAddress) throw new TypeError('serverAddress cannot be empty');
  return `${serverAddress.replace(/\/$/, '')}/Items/${encodeURIComponent(itemId)}/Download`;
}
