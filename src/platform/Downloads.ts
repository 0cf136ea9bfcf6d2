/** Files of media servers that lie on this device, or are on their way. */
export interface DownloadCalls {
  /**
   * Who is signed in from now on. Only this user's downloads go on; the others wait. It is kept in memory, and goes to
   * the server at this address only.
   */
  signInDownloads(signIn?: DownloadSignIn): Promise<void>;
  /** Fetches a file behind those that wait already. */
  startDownload(file: DownloadFile): Promise<void>;
  /** Also tries again at once what waits or has failed. */
  resumeDownload(itemId: string): Promise<void>;
  pauseDownload(itemId: string): Promise<void>;
  /** Ends it. What is there of the file goes too. */
  deleteDownload(itemId: string): Promise<void>;
  /** In place of the one before of the same user. */
  keepDownloadPlace(itemId: string, place: DownloadPlace): Promise<void>;
  /** In the order in which they were started. Fails where their only folder can't be read. */
  listDownloads(): Promise<Download[]>;
  /** The address of the file, if all of it is still there. */
  findDownload(itemId: string): Promise<string | undefined>;
  /** What the page gave along, for those of these items that it has. */
  readDownloadDetails(itemIds: readonly string[]): Promise<{ itemId: string; details: string }[]>;
  /** What lies beside the film on the server comes along as text, by its number there. */
  keepDownloadSubtitles(itemId: string, index: number, text: string): Promise<void>;
  readDownloadSubtitles(itemId: string, index: number): Promise<string | undefined>;
  /** Makes the folder where it is missing in another one. Fails where nothing can be written. */
  checkDownloadFolder(path: string): Promise<void>;
  /** Of the disk on which the next ones will lie. */
  readDownloadSpace(): Promise<DownloadSpace>;
}

interface DownloadSpace {
  /** By all downloads, as far as they have come. */
  usedBytes: number;
  /** What others write to the disk needs some of it. */
  freeBytes: number;
}

export interface DownloadSignIn {
  /** The server's. */
  address: string;
  userId: string;
  headers: Record<string, string>;
  /**
   * Where what others have downloaded is not for them: their ids at all servers. They can neither play nor change the rest.
   */
  limitedTo?: readonly string[];
}

export interface DownloadFile {
  itemId: string;
  userId: string;
  /** Without anything that signs somebody in. */
  url: string;
  /** The user finds the file by it. What a disk can't carry is left out. */
  name: string;
  /** What the page will want to know of the item without a server. */
  details: string;
  /** The film of which this is a further file. */
  filmId?: string;
  /** The film of which this is another version. They share its places. */
  versionOf?: string;
}

export interface Download {
  itemId: string;
  status: 'waiting' | 'running' | 'paused' | 'complete' | 'failed';
  /** From 0 to 1. */
  progress: number;
  /** Of the whole file, once the server has told. */
  sizeBytes?: number;
  /** While it runs. */
  bytesPerSecond?: number;
  /** Of the file on this device. It begins with "file:", and nothing is there before the download is complete. */
  url: string;
  trouble?: DownloadTrouble;
  /** How much room the disk lacks, where that is the trouble. */
  lackingBytes?: number;
  filmId?: string;
  versionOf?: string;
  /** The record beside the file was lost. To start the download once more repairs it. */
  isUnknown?: boolean;
  /** Somebody else's, and not for whoever is signed in. */
  isHidden?: boolean;
  /** One for each user who has begun it. */
  places?: readonly DownloadPlace[];
}

/** Where somebody has left it. */
export interface DownloadPlace {
  /** Empty where nobody was signed in. */
  userId: string;
  positionTicks: number;
  leftAtMs: number;
  /** The server knows it. */
  isTold?: boolean;
  /** For the server it was seen to its end. Absent where only this device knows the place. */
  isSeen?: boolean;
}

/** Why it waits, has failed, or begins again. */
export type DownloadTrouble =
  /** Nobody is signed in who may fetch it, or the server has ended the sign-in. */
  | 'signedOut'
  /** The server doesn't answer, or breaks off. It is tried again by itself. */
  | 'unreachable'
  /** The user may not have it. */
  | 'forbidden'
  /** The server has it no more. */
  | 'missing'
  /** The server has another file than before. It is fetched from the beginning. */
  | 'changed'
  | 'full'
  /** The file system takes no file of this size. */
  | 'tooLarge'
  /** The folder for downloads, or the file itself, was removed or can't be written. */
  | 'noFolder'
  | 'unexpected';
