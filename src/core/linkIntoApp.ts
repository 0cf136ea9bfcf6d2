import { MAKER } from './MAKER';

/** Opens a page of this app from outside: "quorvin://tv.example/item/1". */
export const linkIntoApp = (location: string): string =>
  `quorvin://${MAKER.website ? new URL(MAKER.website).host : 'app'}${location}`;
