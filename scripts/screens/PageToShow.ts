import type { Page } from 'playwright-core';

export type PageToShow = {
  /** Its pictures are called after it. */
  name: string;
  location: string;
  /** Gives the address where it isn't a page of the app. */
  serve?(): Promise<string>;
  /** Is shown around. */
  isNewcomer?: boolean;
  /** There are some on its network. */
  hasReceivers?: boolean;
  /** Gives the settings that the app starts with. */
  env?(): Promise<NodeJS.ProcessEnv>;
  /** What a user does there first. It ends when the page has all that its picture needs. */
  prepare?(page: Page): Promise<void>;
};
