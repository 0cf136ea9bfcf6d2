import { useAtomValue } from 'jotai';
import { Suspense, useEffect, useState } from 'react';
import { formatTimeOfDay } from '../../l10n';
import { later } from '../../pages';
import { songAtom } from './music/songAtom';

const LargeMusicPlayer = later(() => import('./music/LargeMusicPlayer').then(it => it.LargeMusicPlayer));

/** The large music player, from the first song on. In a window without pages it stands alone. */
export function MusicLayer({ isAlone }: { isAlone?: boolean }) {
  const hasSong = useAtomValue(songAtom) !== undefined;
  const [isNeeded, setNeeded] = useState(hasSong);
  if (hasSong && !isNeeded) setNeeded(true);
  useEffect(() => {
    // The first one takes the browser so long that the player would come in with a jerk.
    if (isNeeded) requestIdleCallback(() => formatTimeOfDay(0));
  }, [isNeeded]);
  return <Suspense>{isNeeded && <LargeMusicPlayer isAlone={isAlone} />}</Suspense>;
}
