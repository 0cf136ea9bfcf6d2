/** What is kept on this machine for the day on which the user reports a fault. Nobody gets it but by the user's hand. */
export interface NoteCalls {
  noteCrash(crash: CrashNote): Promise<void>;
  noteUsage(event: UsageEvent): Promise<void>;
}

interface CrashNote {
  /** The error with its causes, as text. */
  trace: string;
  /** False where only the network failed. */
  isFatal: boolean;
}

interface UsageEvent {
  name: string;
  parameters: Record<string, unknown>;
}
