import { useEffect, useRef } from 'react';
import { showPicturesBeside } from '../../../playback/pictures/showPictures';
import styles from './PlaybackTest.module.css';

/** Black where nothing plays, so that the dialog keeps its size. */
export function ClipPictures({ address, areShown }: { address?: string; areShown: boolean }) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => (address ? showPicturesBeside(video.current!, address) : undefined), [address]);
  return (
    <div className={styles.screen}>
      <video ref={video} className={areShown ? '' : styles.hidden} autoPlay muted playsInline />
    </div>
  );
}
