import type { HostTrouble } from './HostTrouble';

/** What the host may tell the page. */
export interface PageCalls {
  /** The host goes on, but the user should know, such as of a full disk. */
  reportTrouble(trouble: HostTrouble): void;
  /** The user has followed a link into the app, such as "quorvin://…/item/1". */
  openAppLink(link: string): void;
}
