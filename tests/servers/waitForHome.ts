import type { Page } from 'playwright-core';

/** Until the frame is there that only a signed-in user sees. */
export const waitForHome = (page: Page): Promise<void> => page.getByTitle('Account Menu').waitFor();
