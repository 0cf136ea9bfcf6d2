import { useAtomValue } from 'jotai';
import { type ComponentProps, useEffect, useRef } from 'react';
import { showPictures } from '../../../playback/pictures/showPictures';
import { playback } from '../../../playback/playback';
import styles from './PlayerScreen.module.css';
import { smallWindowAtom, usePictureInPicture } from './pictureInPicture';
import { useScreenSleep } from './useScreenSleep';

/** More than a screen of this size shows costs time and no one sees it. */
const MOST_HEIGHT = 2160;
/** The browser gives the small window the shape of the picture, and that has even sides: it would change for ever. */
const LEAST_CHANGE = 8;

/** What the player draws, in an ordinary video element. */
export function VideoPictures(listeners: ComponentProps<'video'>) {
  const address = useAtomValue(playback.picturesAtom);
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => (address ? showPictures(video.current!, address) : undefined), [address]);
  const smallWindow = useAtomValue(smallWindowAtom);
  usePictureInPicture(video);
  const isPaused = useAtomValue(playback.stateAtom).status === 'Paused';
  useScreenSleep(video, isPaused && !smallWindow);
  useEffect(() => {
    const element = video.current!;
    const draw = (width: number, height: number) => {
      const scale = Math.min(devicePixelRatio, MOST_HEIGHT / Math.max(1, height));
      const size = { width: width * scale, height: height * scale };
      if (address && width > 0) void playback.resize(size, scale, smallWindow !== undefined);
    };
    if (smallWindow) {
      const drawn = { width: 0, height: 0 };
      const follow = () => {
        const { width, height } = smallWindow;
        const change = Math.max(Math.abs(width - drawn.width), Math.abs(height - drawn.height));
        if (change < LEAST_CHANGE) return;
        Object.assign(drawn, { width, height });
        draw(width, height);
      };
      follow();
      smallWindow.addEventListener('resize', follow);
      return () => smallWindow.removeEventListener('resize', follow);
    }
    const observer = new ResizeObserver(() => draw(element.clientWidth, element.clientHeight));
    observer.observe(element);
    return () => observer.disconnect();
  }, [address, smallWindow]);
  return <video ref={video} className={styles.pictures} autoPlay muted playsInline {...listeners} />;
}
