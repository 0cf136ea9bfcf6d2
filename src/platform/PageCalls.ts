import type { Download } from './Downloads';
import type { HostTrouble } from './HostTrouble';
import type { Receiver } from './Receivers';
import type { ServerHint } from './ServerSearch';
import type { LaunchedWindow } from './Windows';

/** What the host may tell the page. */
export interface PageCalls {
  /** The host goes on, but the user should know, such as of a full disk. */
  reportTrouble(trouble: HostTrouble): void;
  /** The user has followed a link into the app, such as "quorvin://…/item/1". */
  openAppLink(link: string): void;
  /** A launcher wants a window beside the main one. */
  openWindow(launched: LaunchedWindow): void;
  /** A media server of the local network has answered. */
  meetServer(server: ServerHint): void;
  /** The window of this number tells or asks it. */
  hearWindow(number: number, topic: string, news?: unknown): unknown;
  /** New downloads too. Several times a second at most, however many there are. */
  changeDownloads(changes: readonly Download[], deletedIds: readonly string[]): void;
  /** So much of the book is here, from 0 to 1. */
  bringBook(key: string, progress: number): void;
  /** The user has pressed one of the app's notices on the desktop. */
  pressNotice(id: string): void;
  /** A receiver of the local network has answered. */
  meetReceiver(receiver: Receiver): void;
}
