import { atom, useAtomValue, useSetAtom } from 'jotai';
import { type RefObject, useEffect, useRef } from 'react';
import { usageLogAtom } from '../../../core/createUsageLog';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { showMessage } from '../../../ui/controls/showMessage';

const screenAtom = atom<HTMLVideoElement | null>(null);

/** The small window of the browser's that has the film, over all others, while the pages can be used. */
export const smallWindowAtom = atom<PictureInPictureWindow>();

export async function enterPictureInPicture(): Promise<void> {
  if (store.get(playback.targetNameAtom) !== undefined) return showMessage(texts.noPictureInPictureWhileCasting);
  void store.get(usageLogAtom)?.logAnalyticsEvent('pip_video_playback_started_other');
  try {
    await store.get(screenAtom)!.requestPictureInPicture();
  } catch {
    showMessage(texts.noPictureInPicture);
  }
}

/** The film's own element goes there and back. Its window plays and pauses by what the system is told. */
export function usePictureInPicture(video: RefObject<HTMLVideoElement | null>): void {
  const [setScreen, setWindow] = [useSetAtom(screenAtom), useSetAtom(smallWindowAtom)];
  const { status, queue } = useAtomValue(playback.stateAtom);
  const isPaused = status === 'Paused';
  const isApart = useAtomValue(smallWindowAtom) !== undefined;
  const isElsewhere = useAtomValue(playback.isElsewhereAtom);
  useEffect(() => {
    const element = video.current!;
    const enter = ({ pictureInPictureWindow }: Event & { pictureInPictureWindow?: PictureInPictureWindow }) =>
      setWindow(pictureInPictureWindow);
    const leave = () => setWindow(undefined);
    const pause = () => {
      // Who closes that window has seen enough for now. A television has nothing to do with it.
      if (!store.get(playback.isElsewhereAtom)) void playback.setPaused(true);
    };
    setScreen(element);
    element.addEventListener('enterpictureinpicture', enter);
    element.addEventListener('leavepictureinpicture', leave);
    element.addEventListener('pause', pause);
    return () => {
      element.removeEventListener('enterpictureinpicture', enter);
      element.removeEventListener('leavepictureinpicture', leave);
      element.removeEventListener('pause', pause);
      setScreen(null);
      leave();
      // A song has taken its place, and the browser would keep the last picture.
      if (document.pictureInPictureElement === element) void document.exitPictureInPicture();
    };
  }, [video, setScreen, setWindow]);
  // There a button shows what the element does. Here a paused film still has to show where it jumps.
  useEffect(() => {
    if (isApart && isPaused) video.current!.pause();
    else void video.current!.play().catch(() => {}); // it begins by itself once it has pictures
  }, [video, isApart, isPaused]);
  // A film that has gone to a television would leave its last picture there.
  useEffect(() => {
    if (isApart && isElsewhere) closeSmallWindow();
  }, [isApart, isElsewhere]);
  // Who chooses something else to see wants to see it large.
  const known = useRef(queue);
  useEffect(() => {
    const isOther = !queue.some(({ key }) => known.current.some(entry => entry.key === key));
    known.current = queue;
    if (isOther) closeSmallWindow();
  }, [queue]);
}

function closeSmallWindow(): void {
  if (document.pictureInPictureElement) void document.exitPictureInPicture();
}
