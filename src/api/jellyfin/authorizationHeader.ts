interface Client {
  appVersion: string;
  deviceId: string;
  deviceModel: string;
}

/** Tells a media server who asks: this app on this device and, with a token, a user. */
export function authorizationHeader({ appVersion, deviceId, deviceModel }: Client, token = ''): string {
  const parts = { Client: 'Quorvin', Device: deviceModel, DeviceId: deviceId, Version: appVersion, Token: token };
  const text = Object.entries(parts).map(([name, value]) => `${name}="${value}"`);
  return `MediaBrowser ${text.join(', ')}`.replaceAll('’', "'"); // a header can't carry the typographic one
}
