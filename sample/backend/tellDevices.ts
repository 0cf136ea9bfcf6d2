import type { Backend } from './Backend';

/** What a server says when it calls a link: a media server has the first three, the request service the others. */
export type News = Partial<Record<'Name' | 'Overview' | 'ItemId' | 'subject' | 'message', string>>;

/** Sends the news of a server to all devices that the link is for. False where there is no such link. */
export function tellDevices(
  backend: Backend,
  secret: string,
  news: News,
  send: (token: string, message: object) => void,
): boolean {
  const link = backend.links.get(secret);
  if (!link) return false;
  const message = {
    notification: { title: news.Name ?? news.subject ?? 'Sample server', body: news.Overview ?? news.message ?? '' },
    data: news.ItemId ? { type: 'link', link: `/item/${news.ItemId}`, actionButtonText: 'Open' } : {},
  };
  for (const { rcuid, deviceId, firebaseMessagingToken: token } of backend.devices.values())
    if (token && rcuid === link.rcuid && (!link.deviceId || link.deviceId === deviceId)) send(token, message);
  return true;
}
