import { atom } from 'jotai';

interface TypedText {
  text: string;
  /** The user has pressed Enter: there is nothing to wait for. */
  isFinished?: boolean;
  /** Nothing is looked for until they do. */
  waitsForEnter?: boolean;
}

/** What the user has typed to search for. The search page that is shown follows it. */
export const typedTextAtom = atom<TypedText>({ text: '' });
