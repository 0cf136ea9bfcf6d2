/** What the host may tell the page. */
export interface PageCalls {
  /** The host goes on, but the user should know, such as of a full disk: one sentence. */
  reportTrouble(sentence: string): void;
  /** The user has followed a link into the app, such as "quorvin://…/item/1". */
  openAppLink(link: string): void;
}
