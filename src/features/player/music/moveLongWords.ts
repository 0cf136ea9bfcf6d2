import type { RefCallback } from 'react';
import { isStill } from '../../../ui/isStill';

const PX_PER_SECOND = 30;
const REST_MS = 4000;

/**
 * Lets words that have no room move past by themselves, in one line. Only their width is measured: the movement itself costs
 * the page no work. For an element with a single child, as its ref.
 */
export const moveLongWords: RefCallback<HTMLElement> = (place: HTMLElement) => {
  const words = place.firstElementChild as HTMLElement;
  let movement: Animation | undefined;
  const look = () => {
    movement?.cancel();
    delete place.dataset.moves;
    if (isStill() || place.scrollHeight <= place.clientHeight) return;
    place.dataset.moves = '';
    const { direction, paddingInlineStart, paddingInlineEnd } = getComputedStyle(place);
    const room = place.clientWidth - Number.parseFloat(paddingInlineStart) - Number.parseFloat(paddingInlineEnd);
    const distance = words.offsetWidth - room;
    if (distance <= 0) return void delete place.dataset.moves; // only its letters are higher than their line
    const duration = (distance / PX_PER_SECOND) * 1000;
    const total = REST_MS + duration + REST_MS / 2 + duration;
    const there = { transform: `translateX(${direction === 'rtl' ? distance : -distance}px)` };
    movement = words.animate(
      [
        { transform: 'none' },
        { transform: 'none', offset: REST_MS / total },
        { ...there, offset: (REST_MS + duration) / total },
        { ...there, offset: (REST_MS * 1.5 + duration) / total },
        { transform: 'none' },
      ],
      { duration: total, iterations: Number.POSITIVE_INFINITY },
    );
  };
  look(); // the observer must find its height as it stays
  const observer = new ResizeObserver(look);
  observer.observe(place);
  observer.observe(words); // the letters of their script may come late
  return () => {
    observer.disconnect();
    movement?.cancel(); // else the browser goes on with it, and works 60 times a second until the app ends
  };
};
