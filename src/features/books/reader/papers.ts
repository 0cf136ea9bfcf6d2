import { atom } from 'jotai';
import { clientSettingsAtom } from '../../../core/clientSettings';

/** By the numbers under which the choice is stored, from 1. */
export const PAPERS = [
  'original',
  'sepia',
  'paper',
  'grayScale',
  'blueLight',
  'highContrast',
  'lowBrightness',
] as const;

export type Paper = (typeof PAPERS)[number];

/** What the user reads all books on. */
export const paperAtom = atom(
  (get): Paper => PAPERS[get(clientSettingsAtom).bookPaper - 1] ?? 'original',
  (_get, set, paper: Paper) => set(clientSettingsAtom, { bookPaper: PAPERS.indexOf(paper) + 1 }),
);
