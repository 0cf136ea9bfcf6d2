/** Media servers of the local network tell where they are, when somebody asks all of it. */
export interface ServerSearchCalls {
  /** Passes each server to the page's `meetServer` as soon as it answers. Ends when no more come. */
  findServers(): Promise<void>;
}

/** What a server says of itself. Anybody on the network can say it, so it is only a hint. */
export interface ServerHint {
  id: string;
  name: string;
  /** Begins with http or https. */
  address: string;
}
