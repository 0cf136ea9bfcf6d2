import { atom } from 'jotai';

interface TypedText {
  text: string;
  /** The user has pressed Enter: there is nothing to wait for. */
  isFinished?: boolean;
}

/** What the user has typed to search for. The search page that is shown follows it. */
export const typedTextAtom = atom<TypedText>({ text: '' });
