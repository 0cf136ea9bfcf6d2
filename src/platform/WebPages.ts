export interface WebPageCalls {
  /** Shows it in the user's own browser. False where the machine can't. */
  openWebPage(address: string): Promise<boolean>;
}
