import { atom } from 'jotai';

/** Who this client is, and on what kind of device it runs. */
export interface ClientInfo {
  clientName: string;
  appVersion: string;
  deviceId: string;
  deviceModel: string;
  isTv: boolean;
  isXrHeadset: boolean;
  /** It has a mouse and a keyboard. */
  isDesktop: boolean;
  isPhysicalDevice: boolean;
  /** Of this app's maker. Absent where none is set. */
  backendAddress?: string;
}

/** Filled at the start. */
export const clientInfoAtom = atom<ClientInfo>();
