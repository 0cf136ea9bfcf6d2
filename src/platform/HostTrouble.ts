/** What has gone wrong in the host. The page says it in the user's language. */
export interface HostTrouble {
  kind:
    | StorageTroubleKind
    | 'forgetful'
    | 'portTaken'
    | 'portClosed'
    | 'noBrowser'
    | 'browserWithoutWindow'
    | 'browserFailed'
    | 'noMediaEngine'
    | 'unexpected';
  /** The file, folder, port, browser or reason that the sentence names. */
  about?: string;
}

export type StorageTroubleKind =
  'damaged' | 'locked' | 'full' | 'newer' | 'noAccess' | 'keptAside' | 'accountsKeptAside' | 'diskError';
