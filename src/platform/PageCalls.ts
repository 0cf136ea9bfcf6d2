/** What the host may tell the page. */
export interface PageCalls {
  /** The host goes on, but the user should know, such as of a full disk: one sentence. */
  reportTrouble(sentence: string): void;
}
