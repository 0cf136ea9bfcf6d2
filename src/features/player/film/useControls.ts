import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type Controls, type ControlsEvent, followControls } from './followControls';

/** The controls as the user and the clock leave them. */
export function useControls(restAfterMs: number, readScene: () => Parameters<typeof followControls>[2]) {
  const [controls, setControls] = useState<Controls>('awake');
  const latest = useRef(controls);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hear = (event: ControlsEvent) => {
    latest.current = followControls(latest.current, event, readScene());
    setControls(latest.current);
    clearTimeout(timer.current);
    if (latest.current === 'awake') timer.current = setTimeout(tellTime, restAfterMs);
  };
  const tellTime = useEffectEvent(() => hear('timeIsUp'));
  const begin = useEffectEvent(() => hear('used'));
  useEffect(() => {
    begin();
    return () => clearTimeout(timer.current);
  }, []);
  return { controls, hear };
}
