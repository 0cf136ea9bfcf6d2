/** Two fingers on the screen or on a touch pad, and the wheel with Ctrl: by which factor, and around which point. */
export function hearPinch(
  element: Pick<GlobalEventHandlers, 'addEventListener'>,
  zoom: (factor: number, x: number, y: number) => void,
  signal?: AbortSignal,
): void {
  let distance = 0;
  const begin = ({ touches }: TouchEvent) => {
    distance = touches.length === 2 ? measure(touches).distance : 0;
  };
  element.addEventListener('touchstart', begin, { signal, passive: true });
  element.addEventListener('touchend', begin, { signal, passive: true });
  element.addEventListener(
    'touchmove',
    event => {
      if (!distance || event.touches.length !== 2) return;
      event.preventDefault();
      const now = measure(event.touches);
      zoom(now.distance / distance, now.x, now.y);
      distance = now.distance;
    },
    { signal, passive: false },
  );
  element.addEventListener(
    'wheel',
    event => {
      if (!event.ctrlKey) return;
      event.preventDefault();
      zoom(Math.exp(-event.deltaY / 200), event.clientX, event.clientY);
    },
    { signal, passive: false },
  );
}

function measure([one, other]: TouchList) {
  return {
    distance: Math.hypot(other!.screenX - one!.screenX, other!.screenY - one!.screenY), // a chapter itself grows and shrinks
    x: (one!.clientX + other!.clientX) / 2,
    y: (one!.clientY + other!.clientY) / 2,
  };
}
