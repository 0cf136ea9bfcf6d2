/**
 * The way to a player that the system brings along, and that can send films to a television by itself. Where the app's
 * window belongs to a program that has one, that puts it into the page as `systemMessages`.
 */
export interface SystemMessages {
  /** Without an answer nobody is there. */
  send(channel: string, message?: Uint8Array): Promise<Uint8Array | undefined>;
  /** Each channel has one listener. Without one, nobody hears what comes there. */
  listen(channel: string, answer?: (message?: Uint8Array) => Promise<Uint8Array>): void;
}

declare global {
  var systemMessages: SystemMessages | undefined;
}
