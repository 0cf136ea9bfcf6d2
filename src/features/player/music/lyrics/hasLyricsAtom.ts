import { atom } from 'jotai';
import { lyricsAtom } from './lyricsAtom';

/** False once nobody knows what is sung in the song that plays. Until then there is hope. */
export const hasLyricsAtom = atom(get => get(lyricsAtom)?.length !== 0);
