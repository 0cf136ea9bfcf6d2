import { askServer } from './askServer';
import { sendThrough } from './sendThrough';

/** For tests only: asks servers as the page does, but no stored answers. */
export const sendFromTest = sendThrough(askServer);
