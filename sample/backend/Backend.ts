/** What the sample backend knows. */
export interface Backend {
  /** Without a slash at its end. */
  address: string;
  /** The tokens of apps whose user has allowed them to read their Trakt account. */
  readonly linked: Set<string>;
  readonly codes: Map<string, DeviceCode>;
  codeLifetimeSeconds: number;
  pollSeconds: number;
  /** Those that messages can be sent to, by their id. */
  readonly devices: Map<string, Device>;
  /** What a link leads to, by the secret at its end. */
  readonly links: Map<string, Pick<Device, 'rcuid' | 'deviceId'>>;
}

export interface Device {
  /** The app's name for the user. */
  rcuid: string;
  /** Absent in a link to all devices of the user. */
  deviceId?: string;
  firebaseMessagingToken?: string;
}

interface DeviceCode {
  /** What the user types elsewhere. */
  userCode: string;
  /** Of the app that shows the code. */
  token: string;
  /** On the clock of `performance`. */
  expiresAt: number;
  decision?: 'allowed' | 'refused';
}

export const USER = {
  username: 'anna-sample',
  name: 'Anna Sample',
  private: false,
  vip: false,
  vip_ep: false,
  ids: { slug: 'anna-sample' },
};
