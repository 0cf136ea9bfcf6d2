import { type RefObject, useEffect, useEffectEvent } from 'react';

/** What a hand that only wants to press may move. */
const BEGINS_AFTER_PX = 6;
const LEAST_PX = 50;

/** Without so long a pause, it is still the same movement on a touch pad, or its glide. */
const PAUSE_MS = 80;

/**
 * Lets a finger, a mouse or a touch pad turn pages sideways. While the pages follow it, the element has `data-dragged`, and
 * `--drag` says how far it has come. The element needs `touch-action: pan-y`.
 */
export function useSwipe(target: RefObject<HTMLElement | null>, isOn: boolean, onTurn: (by: 1 | -1) => void): void {
  const turn = useEffectEvent((distance: number) => {
    onTurn(distance < 0 === target.current!.matches(':dir(ltr)') ? 1 : -1);
  });
  useEffect(() => {
    if (!isOn) return;
    const element = target.current!;
    const hearing = new AbortController();
    hearDrags(element, distance => turn(distance), hearing.signal);
    hearWheel(element, distance => turn(distance), hearing.signal);
    return () => hearing.abort();
  }, [target, isOn]);
}

/** A menu that is open there is about what is shown. */
const hasMenu = (element: HTMLElement) => element.querySelector(':popover-open') !== null;

function hearDrags(element: HTMLElement, onTurn: (distance: number) => void, signal: AbortSignal): void {
  let start: PointerEvent | undefined;
  const isDragged = () => element.dataset.dragged !== undefined;
  const letGo = () => {
    start = undefined;
    delete element.dataset.dragged;
    element.style.removeProperty('--drag');
  };
  const begin = (event: PointerEvent) => {
    if (event.isPrimary && event.button === 0 && !hasMenu(element)) start = event;
  };
  const move = ({ clientX, clientY, pointerId, buttons }: PointerEvent) => {
    if (!start) return;
    if (buttons === 0) return letGo(); // the button came up elsewhere
    const [right, down] = [clientX - start.clientX, clientY - start.clientY];
    if (!isDragged()) {
      if (Math.hypot(right, down) < BEGINS_AFTER_PX) return;
      if (Math.abs(right) <= Math.abs(down)) return letGo(); // the page scrolls
      element.setPointerCapture(pointerId); // so that no button hears a click at the end
      element.dataset.dragged = '';
    }
    element.style.setProperty('--drag', `${right}px`);
  };
  const end = ({ clientX }: PointerEvent) => {
    const distance = start && isDragged() ? clientX - start.clientX : 0;
    letGo();
    if (Math.abs(distance) >= LEAST_PX) onTurn(distance);
  };
  const keepFromBrowser = (event: Event) => event.preventDefault();

  element.addEventListener('pointerdown', begin, { signal });
  element.addEventListener('pointermove', move, { signal });
  element.addEventListener('pointerup', end, { signal });
  element.addEventListener('pointercancel', letGo, { signal });
  element.addEventListener('selectstart', keepFromBrowser, { signal });
  element.addEventListener('dragstart', keepFromBrowser, { signal });
  signal.addEventListener('abort', letGo);
}

function hearWheel(element: HTMLElement, onTurn: (distance: number) => void, signal: AbortSignal): void {
  let [right, down, time] = [0, 0, 0];
  let hasTurned = false;
  const hear = (event: WheelEvent) => {
    if (event.timeStamp - time > PAUSE_MS) {
      [right, down] = [0, 0];
      hasTurned = false;
    }
    time = event.timeStamp;
    right += event.deltaX;
    down += event.deltaY;
    if (Math.abs(right) <= Math.abs(down)) return;
    event.preventDefault(); // the browser would go back
    if (hasTurned || Math.abs(right) < LEAST_PX || hasMenu(element)) return;
    hasTurned = true;
    onTurn(-right);
  };
  element.addEventListener('wheel', hear, { signal, passive: false });
}
