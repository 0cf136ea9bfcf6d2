/** What is kept on this machine for the day on which the user reports a fault. Nothing leaves it by itself. */
export interface NoteCalls {
  noteCrash(crash: CrashNote): Promise<void>;
  noteUsage(event: UsageEvent): Promise<void>;
}

interface CrashNote {
  /** The error with its causes, as text. */
  trace: string;
  /** False where only the network has failed. */
  isFatal: boolean;
}

export interface UsageEvent {
  /** Which of the two services would get it. */
  service: 'feedback' | 'analytics';
  name: string;
  parameters: Record<string, unknown>;
}
