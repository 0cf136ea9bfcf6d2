import { useEffect } from 'react';
import { onNews } from './events';
import type { Renewable } from './keepFresh';

/** For what stays as it is: asks again only when the server is back, as it may have been missed. */
export function useReturn(list: Renewable): void {
  useEffect(() => onNews(changes => void (changes ?? list.renew())), [list]);
}
