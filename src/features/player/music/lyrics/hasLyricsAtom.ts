import { atom } from 'jotai';
import { lyricsAtom } from './lyricsAtom';

/** Whether it is known what is sung in the song that plays. */
export const hasLyricsAtom = atom(get => (get(lyricsAtom)?.length ?? 0) > 0);
