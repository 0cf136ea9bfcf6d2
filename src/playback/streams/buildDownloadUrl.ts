/** The item's file as the server has it. The address carries the token: it is for programs that can't send headers. */
export function buildDownloadUrl(serverAddress: string, itemId: string, accessToken: string): string {
  if (!itemId) throw new TypeError('itemId cannot be empty');
  if (!serverAddress) throw new TypeError('serverAddress cannot be empty');
  const url = new URL(`${serverAddress.replace(/\/$/, '')}/Items/${encodeURIComponent(itemId)}/Download`);
  url.searchParams.set('ApiKey', accessToken);
  return url.href;
}
