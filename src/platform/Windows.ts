/** The windows of the app reach each other through the host. */
export interface WindowCalls {
  /** Tells all other windows. */
  tellWindows(topic: string, news: unknown): Promise<void>;
}
