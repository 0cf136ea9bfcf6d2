/** The media servers and users that are kept on this machine. What signs somebody in is encrypted there. */
export interface AccountCalls {
  /** In the order in which they were added. */
  loadAccounts(): Promise<SavedAccounts>;
  /** Gives the server's id, which a new one gets here. A known id replaces what was saved. */
  saveServer(server: SavedServer | NewServer): Promise<number>;
  deleteServer(id: number): Promise<void>;
  /** A known user keeps what is left out here, but `signIn` is replaced in any case. */
  saveUser(user: SavedUser): Promise<void>;
  deleteUser(id: string): Promise<void>;
}

export interface SavedAccounts {
  servers: SavedServer[];
  /** Of all servers. */
  users: SavedUser[];
  /** What was saved can't be read now. These last until the app ends, and the next start may have the others again. */
  arePassing?: boolean;
}

export interface NewServer {
  /** The server's own id. */
  readonly reference?: string;
  readonly serverName?: string;
  readonly version?: string;
  readonly productName?: string;
  readonly operatingSystem?: string;
  readonly startupWizardCompleted?: boolean;
  /** Where the app reaches it. */
  readonly publicAddress?: string;
  /** Of the request service that belongs to it. */
  readonly jellyseerrAddress?: string;
  readonly isDefault?: boolean;
}

export interface SavedServer extends NewServer {
  readonly id: number;
}

export interface SavedUser {
  readonly id: string;
  readonly name?: string;
  /** The `reference` of the user's server. */
  readonly serverId?: string;
  readonly serverName?: string;
  /** `null` forgets it. */
  readonly primaryImageTag?: string | null;
  readonly hasPassword?: boolean;
  readonly hasConfiguredPassword?: boolean;
  readonly hasConfiguredEasyPassword?: boolean;
  readonly enableAutoLogin?: boolean;
  readonly lastLoginDate?: `${string}Z`;
  readonly lastActivityDate?: `${string}Z`;
  readonly primaryImageAspectRatio?: number;
  /** What signs the user in at the request service. `null` forgets it. */
  readonly jellyseerrCookie?: string | null;
  /** What the app knows of the user's Trakt account, with what signs it in there. `null` forgets it. */
  readonly traktRefreshToken?: string | null;
  /** Absent: the user must sign in again. */
  readonly signIn?: SignIn;
}

export interface SignIn {
  /** At which the user has signed in to the server that gave the token. No other may see it. */
  readonly addresses: readonly string[];
  readonly token: string;
}
