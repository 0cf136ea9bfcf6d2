import { useAtomValue } from 'jotai';
import { type MouseEventHandler, useEffect, useRef } from 'react';
import { showPictures } from '../../../playback/pictures/showPictures';
import { playback } from '../../../playback/playback';
import styles from './PlayerScreen.module.css';

/** More than a screen of this size shows costs time and no one sees it. */
const MOST_HEIGHT = 2160;

/** What the player draws, in an ordinary video element. */
export function VideoPictures({ onPress }: { onPress: MouseEventHandler }) {
  const address = useAtomValue(playback.picturesAtom);
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => (address ? showPictures(video.current!, address) : undefined), [address]);
  useEffect(() => {
    const element = video.current!;
    const observer = new ResizeObserver(() => {
      const scale = Math.min(devicePixelRatio, MOST_HEIGHT / Math.max(1, element.clientHeight));
      const size = { width: element.clientWidth * scale, height: element.clientHeight * scale };
      if (address && size.width > 0) void playback.resize(size, scale);
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [address]);
  return <video ref={video} className={styles.pictures} autoPlay muted playsInline onClick={onPress} />;
}
