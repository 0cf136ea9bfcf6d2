import { useAtomValue } from 'jotai';
import { Suspense, useEffect, useEffectEvent } from 'react';
import { formatTimeOfDay } from '../../l10n';
import { later } from '../../pages';
import { blurPicture } from '../../ui/cards/blurPicture';
import { songAtom } from './music/songAtom';
import { pictureOfEntry } from './pictureOfEntry';
import { useIsEver } from './useIsEver';

const LargeMusicPlayer = later(() => import('./music/LargeMusicPlayer').then(it => it.LargeMusicPlayer));

/** The large music player, from the first song on. In a window without pages it stands alone. */
export function MusicLayer({ isAlone }: { isAlone?: boolean }) {
  const song = useAtomValue(songAtom);
  const isNeeded = useIsEver(song !== undefined);
  const warmUp = useEffectEvent(() => {
    formatTimeOfDay(0);
    blurPicture((song && pictureOfEntry(song)?.blurHash) ?? '', true);
  });
  // What takes the browser long for the first time only. Else the player would come in with a jerk.
  useEffect(() => {
    if (isNeeded) requestIdleCallback(() => warmUp());
  }, [isNeeded]);
  return <Suspense>{isNeeded && <LargeMusicPlayer isAlone={isAlone} />}</Suspense>;
}
