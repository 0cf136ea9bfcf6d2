/** What the page must know of the device that it runs on. */
export interface MachineCalls {
  describeMachine(): Promise<MachineDescription>;
}

export interface MachineDescription {
  /** "desktop" stands for a machine with mouse and keyboard. */
  deviceKind: 'desktop' | 'tablet' | 'phone' | 'tv';
  /** The machine's name. */
  model: string;
  /** Made once for each installation: 64 hexadecimal digits. */
  deviceId: string;
  appVersion: string;
  isPhysicalDevice: boolean;
  language: string;
  /** The backend that the user of this machine has set. */
  backendAddress?: string;
  /** What brings the backend's messages to this machine. */
  pushAddress?: string;
  /** Where users allow the app to read their Trakt account, with the app's own id there. */
  traktPage?: string;
}
