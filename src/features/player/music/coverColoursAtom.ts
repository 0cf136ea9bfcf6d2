import { atom } from 'jotai';
import { unwrap } from 'jotai/utils';
import { pictureAddress } from '../../../ui/cards';
import { readPixels } from '../../items';
import { pictureOfEntry } from '../pictureOfEntry';
import type { CoverColours } from './chooseCoverColours';
import { besidePagesAtom } from './songAtom';

const TIMEOUT_MS = 5000;

const addressAtom = atom(get => {
  const song = get(besidePagesAtom);
  return song && (pictureOfEntry(song)?.url ?? '');
});

const choiceAtom = atom((get, { signal }): Promise<CoverColours | undefined> => {
  const address = get(addressAtom);
  if (address === undefined) return new Promise(() => {}); // the last song leaves with its colours
  return findColours(address, signal).catch(() => undefined); // without a picture the app's own colours do
});

const coloursAtom = unwrap(choiceAtom, before => before); // the ones before stay until the new ones are known

/** The colours of the song's cover, as the style of what stands around it. */
export const coverColoursAtom = atom(get => {
  const colours = get(coloursAtom);
  return colours && { '--art-back': colours.back, '--art-front': colours.front, '--art-second': colours.second };
});

async function findColours(url: string, isOver: AbortSignal): Promise<CoverColours | undefined> {
  if (!url) return undefined;
  const signal = AbortSignal.any([isOver, AbortSignal.timeout(TIMEOUT_MS)]);
  const [pixels, { chooseCoverColours }] = await Promise.all([
    readPixels(pictureAddress(url, 200), signal),
    import('./chooseCoverColours'),
  ]);
  return chooseCoverColours(pixels);
}
