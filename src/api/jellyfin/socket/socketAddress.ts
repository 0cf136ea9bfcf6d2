interface Listener {
  address: string;
  token: string;
  deviceId: string;
}

/** Where a media server tells a user's device what happens. It holds the token, so it must not be logged. */
export function socketAddress({ address, token, deviceId }: Listener): string {
  return `${address.replace(/^http/i, 'ws')}/socket?${new URLSearchParams({ ApiKey: token, deviceId })}`;
}
