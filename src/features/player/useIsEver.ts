import { useState } from 'react';

/** Whether it has been so since the view stands. */
export function useIsEver(isSo: boolean): boolean {
  const [isEver, setEver] = useState(isSo);
  if (isSo && !isEver) setEver(true);
  return isEver;
}
