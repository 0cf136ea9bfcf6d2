import type { ComponentProps } from 'react';
import { isBack } from './keys';

export interface FocusAreaProps extends ComponentProps<'section'> {
  name: string;
  /** The areas beyond its borders. Behind a blank stands one for when the first is empty. */
  left?: string;
  right?: string;
  up?: string;
  down?: string;
  /** Back was pressed in it. False where that has changed nothing, so that the page may go. */
  onBackUp?(): unknown;
  onLeave?(): void;
}

/** A part of the window in which the arrow keys stay until nothing more lies in their direction. */
export function FocusArea({ name, left, right, up, down, onBackUp, onLeave, ...rest }: FocusAreaProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears what its controls leave unhandled
    <section
      {...rest}
      data-area={name}
      data-left={left}
      data-right={right}
      data-up={up}
      data-down={down}
      onBlur={event => {
        if (!event.currentTarget.contains(event.relatedTarget)) onLeave?.();
      }}
      onKeyUp={event => {
        if (onBackUp && isBack(event) && !event.defaultPrevented && onBackUp() !== false) event.preventDefault();
      }}
    />
  );
}
