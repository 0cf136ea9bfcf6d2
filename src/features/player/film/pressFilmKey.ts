import type { KeyboardEvent } from 'react';
import { SKIP_SECONDS } from '../../../playback/createSkips';
import { playback } from '../../../playback/playback';
import { isBack, isSelect } from '../../../ui/focus';
import { changeVolume } from '../controls/changeVolume';
import { plainKey } from '../controls/plainKey';
import { pressPlayerKey } from '../controls/pressPlayerKey';
import { leaveFilm } from './leaveFilm';
import { toggleFullscreen } from './toggleFullscreen';

/**
 * The keys of a film, with the focus on a control or, while none are shown, on the film itself. False for others, such as
 * those that move the focus.
 */
export function pressFilmKey(event: KeyboardEvent, areControlsShown: boolean, isTv: boolean): boolean {
  const target = event.target as HTMLElement;
  const isOnTimeLine = target.matches('[data-seek]');
  const isOnOtherSlider = target.matches('input') && !isOnTimeLine;
  // A remote control has no other keys to reach the buttons with.
  const areArrowsFree = isTv ? !areControlsShown || isOnTimeLine : !isOnOtherSlider;
  const arrows: Record<string, () => unknown> = {
    ArrowLeft: () => playback.skip(-SKIP_SECONDS),
    ArrowRight: () => playback.skip(SKIP_SECONDS),
    ...(!isTv && { ArrowUp: () => changeVolume(1), ArrowDown: () => changeVolume(-1) }),
  };
  const arrow = areArrowsFree && arrows[event.key];
  if (event.key === 'Escape' && document.fullscreenElement) void document.exitFullscreen();
  else if (isBack(event)) leaveFilm();
  else if (isSelect(event) && (!areControlsShown || isOnTimeLine)) void playback.togglePause();
  else if (plainKey(event) === 'f') toggleFullscreen();
  else if (arrow) arrow();
  else if (isOnTimeLine && event.key === 'ArrowDown')
    focusMain(target); // the nearest one would be "Next"
  else return pressPlayerKey(event);
  return true;
}

const focusMain = (element: HTMLElement) =>
  element.closest('[data-bars]')?.querySelector<HTMLElement>('[data-main]')?.focus();
