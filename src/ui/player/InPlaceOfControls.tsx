import { useSetAtom } from 'jotai';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';
import { bookmark } from '../focus';
import { coverAtom } from './coverAtom';

interface InPlaceOfControlsProps {
  place: 'beside' | 'middle';
  children: ReactNode;
}

/**
 * What stands in a dialog over a player. The controls are back as soon as the dialog begins to leave, with the focus on
 * the button that has opened it.
 */
export function InPlaceOfControls({ place, children }: InPlaceOfControlsProps) {
  const content = useRef<HTMLDivElement>(null);
  const setCover = useSetAtom(coverAtom);
  useLayoutEffect(() => {
    const dialog = content.current!.closest('dialog')!;
    const giveFocusBack = bookmark(); // the dialog takes it next
    const leave = () => {
      flushSync(() => setCover(undefined));
      giveFocusBack();
    };
    setCover(place);
    dialog.addEventListener('close', leave, true); // before the dialog looks where the focus is
    return () => {
      dialog.removeEventListener('close', leave, true);
      setCover(undefined);
    };
  }, [place, setCover]);
  return <div ref={content}>{children}</div>;
}
