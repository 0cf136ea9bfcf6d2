import { type PointerEvent, type SyntheticEvent, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { areShown, type Controls, type ControlsEvent, followControls, type Scene } from './followControls';
import { usePlayerLayout } from './usePlayerLayout';

const HIDE_AFTER_MS = { tv: 6000, touch: 5000, pointer: 3000 };
/** Whoever points at a place on the time line first looks at what is there, and then clicks. */
const LOOK_MS = 2000;
const LOOKED_AT = ':root:not([data-pointer]) [data-seek]:hover';
/** An open menu, a slider that is held. */
const IN_HAND = '[popover=auto]:popover-open, input:active, [data-held]';

interface Options extends Partial<Scene> {
  /** A side panel lies over it. They come back when it closes. */
  isCovered?: boolean;
  /** Until somebody asks for them. */
  startHidden?: boolean;
}

/**
 * Bars that get out of the way and come back at a touch. `listeners` belong to the element that holds all of the player.
 * Tell with `hear` what they can't know: a finger on what plays ("tapped"), and a key ("used").
 */
export function useControls({ isPaused = false, isAlone = false, isCovered = false, startHidden }: Options = {}) {
  const restAfterMs = HIDE_AFTER_MS[usePlayerLayout()];
  const [controls, setControls] = useState<Controls>(startHidden ? 'resting' : 'awake');
  const latest = useRef(controls);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const scene = { isPaused, isAlone };
  const hear = (event: ControlsEvent) => {
    const isInHand = isCovered || document.querySelector(IN_HAND) !== null;
    latest.current = followControls(latest.current, event, { ...scene, isInHand });
    setControls(latest.current);
    clearTimeout(timer.current);
    const lookMs = document.querySelector(LOOKED_AT) ? LOOK_MS : 0;
    if (latest.current === 'awake' && !isCovered) timer.current = setTimeout(tellTime, restAfterMs + lookMs);
  };
  const tellTime = useEffectEvent(() => hear('timeIsUp'));
  const begin = useEffectEvent(() => latest.current === 'awake' && hear('used'));
  // Their time begins anew when a panel has gone.
  useLayoutEffect(() => {
    if (!isCovered) begin();
    return () => clearTimeout(timer.current);
  }, [isCovered]);

  const listeners = {
    onPointerMove({ pointerType, movementX, movementY }: PointerEvent) {
      const hasMoved = movementX !== 0 || movementY !== 0; // else only the page has
      if (pointerType !== 'touch' && hasMoved) hear('used');
    },
    onPointerLeave: ({ pointerType }: PointerEvent) => pointerType === 'mouse' && hear('left'),
    onChange: () => hear('used'),
    onClick: ({ target }: SyntheticEvent) => (target as Element).closest('[data-bars]') && hear('used'),
    // A screen reader goes through them without a key that the page hears.
    onFocus: ({ target }: SyntheticEvent) =>
      latest.current === 'awake' && (target as Element).closest('[data-bars]') && hear('used'),
  };
  return { areShown: areShown(controls, scene) && !isCovered, hear, listeners };
}
