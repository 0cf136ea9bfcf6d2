import type { Page } from 'playwright-core';

export type PageToShow = {
  /** Its pictures are called after it. */
  name: string;
  location: string;
  /** What a user does there first. It ends when the page has all that its picture needs. */
  prepare?(page: Page): Promise<void>;
};

/** Every page of the app, in the order in which a user meets them. */
export const PAGES: PageToShow[] = [
  {
    name: 'first',
    location: '/',
    prepare: page => page.getByRole('img', { name: 'Ready' }).nth(1).waitFor(),
  },
];
