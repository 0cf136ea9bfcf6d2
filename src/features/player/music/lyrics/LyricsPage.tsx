import { useAtomValue } from 'jotai';
import { type CSSProperties, useEffect, useEffectEvent } from 'react';
import { usePageStack } from '../../../../ui/PageStack';
import { CoverLight } from '../CoverLight';
import { coverColoursAtom } from '../coverColoursAtom';
import { songAtom } from '../songAtom';
import { Lyrics } from './Lyrics';
import styles from './LyricsPage.module.css';

/** The words of the song alone. Without a song there is nothing to show, so it closes. */
export function LyricsPage() {
  const pages = usePageStack();
  const song = useAtomValue(songAtom);
  const hasSong = song !== undefined;
  const close = useEffectEvent(() => pages.back() || pages.go('/'));
  useEffect(() => {
    if (!hasSong) close();
  }, [hasSong]);
  return (
    <div className={styles.page} style={useAtomValue(coverColoursAtom) as CSSProperties}>
      {song && <CoverLight entry={song} />}
      <Lyrics isPage />
    </div>
  );
}
