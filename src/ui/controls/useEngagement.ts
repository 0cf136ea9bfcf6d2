import { useAtomValue } from 'jotai';
import { type ComponentProps, type KeyboardEvent, useState } from 'react';
import { clientInfoAtom } from '../../core/ClientInfo';
import { isBack, isSelect } from '../focus';

/**
 * On a television a text field that gets the focus lets the arrow keys pass until it is chosen, so that the way through
 * a form doesn't end in it. Elsewhere it takes text at once.
 */
export function useEngagement(input: ComponentProps<'input'>): ComponentProps<'input'> {
  const isTv = useAtomValue(clientInfoAtom)?.isTv ?? false;
  const [isEngaged, setIsEngaged] = useState(false);
  if (!isTv) return {};

  const engage = (field: HTMLInputElement) => {
    setIsEngaged(true);
    // The keyboard on the screen covers the lower half.
    if (field.getBoundingClientRect().top > window.innerHeight / 2)
      field.scrollIntoView({ block: 'center', behavior: 'smooth' });
  };
  const onKeyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    if (!isEngaged && isSelect(event)) {
      event.preventDefault();
      engage(event.currentTarget);
    } else if (isEngaged && isBack(event)) {
      event.preventDefault();
      setIsEngaged(false);
    } else if (!isEngaged && event.key.length === 1) engage(event.currentTarget); // a real keyboard
    input.onKeyDown?.(event);
  };
  return {
    inputMode: isEngaged ? input.inputMode : 'none',
    ...(!isEngaged && { 'data-idle': '' }),
    onKeyDown,
    onPointerDown: event => {
      engage(event.currentTarget);
      input.onPointerDown?.(event);
    },
    onBlur: event => {
      setIsEngaged(false);
      input.onBlur?.(event);
    },
  };
}
