import { type FocusEvent, type RefObject, useEffect, useState } from 'react';

/** Which part of a long list the user looks at: where the focus is, else what the page has been scrolled to. */
export function useCurrentPart(list: RefObject<HTMLElement | null>) {
  const [current, setCurrent] = useState(0);
  const [isChosen, setChosen] = useState(false);

  useEffect(() => {
    const scroller = list.current!.closest('[data-scroller]');
    if (!scroller || isChosen) return;
    const look = () => {
      const { scrollTop, scrollHeight, clientHeight } = scroller;
      // The line under which the current part lies goes down with the page, so that the last part has its turn too.
      const line = (scrollTop / Math.max(1, scrollHeight - clientHeight)) * clientHeight + 1;
      const top = scroller.getBoundingClientRect().top;
      const parts = [...list.current!.children];
      setCurrent(
        Math.max(
          0,
          parts.findLastIndex(part => part.getBoundingClientRect().top - top <= line),
        ),
      );
    };
    scroller.addEventListener('scroll', look, { passive: true });
    return () => scroller.removeEventListener('scroll', look);
  }, [list, isChosen]);

  const choose = (index: number) => {
    setCurrent(index);
    setChosen(true);
  };
  return {
    current,
    show(index: number) {
      const part = list.current!.children[index];
      if (!part) return; // a link may name any
      part.scrollIntoView({ block: 'start' });
      part.querySelector<HTMLElement>('button, a[href], input')?.focus({ preventScroll: true });
      choose(index);
    },
    follow: {
      onFocus: ({ currentTarget, target }: FocusEvent) =>
        choose([...currentTarget.children].findIndex(part => part.contains(target))),
      onWheel: () => setChosen(false),
      onTouchMove: () => setChosen(false),
    },
  };
}
