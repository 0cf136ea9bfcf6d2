import type { HostTrouble } from './HostTrouble';

/** What the app stands on: "mediaEngine" plays films and music. */
export type MachinePartName = 'database' | 'mediaEngine';

export interface MachinePartCalls {
  /** Tells whether this machine has the part in working order. */
  checkMachinePart(name: MachinePartName): Promise<MachinePart>;
}

export type MachinePart =
  | { isReady: true }
  | {
      isReady: false;
      trouble: HostTrouble;
      /** What to type to install it here. */
      installCommand?: string;
    };
