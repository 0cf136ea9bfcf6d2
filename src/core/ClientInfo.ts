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
  /** Of the service that brings the backend's messages. Absent where none is set. */
  pushAddress?: string;
  /** Where a browser asks the user about their Trakt account. Absent: they enter a code elsewhere. */
  traktPage?: string;
}

/** Filled at the start. */
export const clientInfoAtom = atom<ClientInfo>();
