import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import { Spinner } from '../../../../ui/controls/Spinner';
import styles from './Lyrics.module.css';
import { lyricsAtom } from './lyricsAtom';
import { SungLines } from './SungLines';
import { TimingControl } from './TimingControl';
import { useSungLine } from './useSungLine';
import type { Words } from './Words';

/** The words of the song that plays, and the way to show them earlier or later. */
export function Lyrics({ isPage }: { isPage?: boolean }) {
  const words = useAtomValue(lyricsAtom);
  const [offsetSeconds, setOffset] = useState(0);
  return (
    <div className={styles.place}>
      {!words && <Spinner />}
      {words?.length === 0 && <p>{texts.noSyncedLyrics}</p>}
      {words && words.length > 0 && <FollowedWords {...{ words, offsetSeconds, isPage }} />}
      {words?.length !== 0 && <TimingControl seconds={offsetSeconds} onChange={setOffset} />}
    </div>
  );
}

function FollowedWords({ words, offsetSeconds, isPage }: { words: Words; offsetSeconds: number; isPage?: boolean }) {
  const sung = useSungLine(words, offsetSeconds);
  return (
    <SungLines
      words={words}
      sung={sung}
      isSungFirst={isPage}
      onJump={seconds => playback.seek(Math.max(0, seconds - offsetSeconds))}
    />
  );
}
