import { useAtomValue } from 'jotai';
import { Suspense, useState } from 'react';
import { later } from '../../pages';
import { songAtom } from './music/songAtom';

const LargeMusicPlayer = later(() => import('./music/LargeMusicPlayer').then(it => it.LargeMusicPlayer));

/** The large music player, from the first song on. In a window without pages it stands alone. */
export function MusicLayer({ isAlone }: { isAlone?: boolean }) {
  const hasSong = useAtomValue(songAtom) !== undefined;
  const [isNeeded, setNeeded] = useState(hasSong);
  if (hasSong && !isNeeded) setNeeded(true);
  return <Suspense>{isNeeded && <LargeMusicPlayer isAlone={isAlone} />}</Suspense>;
}
