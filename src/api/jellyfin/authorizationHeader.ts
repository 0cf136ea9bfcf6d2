interface Client {
  appVersion: string;
  deviceId: string;
  deviceModel: string;
}

/** What a header can't carry, what would end the value, and what servers take for the encoding of something else. */
const UNSAFE = /[^ -~]|["%+]/gu;

/** Tells a media server who asks: this app on this device and, with a token, a user. */
export function authorizationHeader({ appVersion, deviceId, deviceModel }: Client, token = ''): string {
  const device = deviceModel.replaceAll('’', "'").replace(UNSAFE, encodeURIComponent);
  const parts = { Client: 'Quorvin', Device: device, DeviceId: deviceId, Version: appVersion, Token: token };
  const text = Object.entries(parts).map(([name, value]) => `${name}="${value}"`);
  return `MediaBrowser ${text.join(', ')}`;
}
