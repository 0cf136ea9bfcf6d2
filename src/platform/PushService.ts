/** Brings messages to this device that it hasn't asked for. */
export interface PushService {
  listen(hear: (message: string) => void): PushChannel;
}

export interface PushChannel {
  /** Whoever has it can send messages here. It ends with the channel. */
  readonly token: string;
  end(): void;
}
