/** The windows of the app reach each other through the host. The main one has the number 0. */
export interface WindowCalls {
  /** Tells all other windows. Once a window is gone, they hear "onExit" from it. */
  tellWindows(topic: string, news: unknown): Promise<void>;
  /** Asks the others one after the other, until one answers with true. */
  offerToWindows(topic: string, news: unknown): Promise<boolean>;
  /** The answer, or the failure, is that of the window. */
  callWindow(number: number, method: string, argument?: unknown): Promise<unknown>;
}

export interface MainWindowCalls {
  /** Brings it to the front. */
  showMainWindow(): Promise<void>;
}

/** What a launcher has started the app for. */
export interface LaunchedWindow {
  readonly shows: 'film' | 'controls';
  /** The launcher's own for it. */
  readonly number?: number;
  /** What to play there, as "initialize" takes it. */
  readonly message?: string;
}
