import type { ReactNode } from 'react';

const PLACE = '\uFFFC';

/** A text with a view in the place of its argument, which each language has elsewhere. */
export function textAround(text: (argument: string) => string, view: ReactNode): ReactNode {
  const [before, after] = text(PLACE).split(PLACE);
  return (
    <>
      {before}
      {view}
      {after}
    </>
  );
}
