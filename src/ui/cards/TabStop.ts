import { createContext, useContext } from 'react';

/** In a list of cards the Tab key stops at one only; the arrow keys lead on from there. */
export const TabStop = createContext(true);
export const useIsTabStop = () => useContext(TabStop);
