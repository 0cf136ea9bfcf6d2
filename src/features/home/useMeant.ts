import { useEffect, useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';

/** Nobody sees a change and thinks better of a press in less. */
const REACTION_MS = 500;

/** The title that a press is about: while another one comes up by itself, the one before. */
export function useMeant(shown: BaseItemDto, isChosen = false): BaseItemDto {
  const [meant, setMeant] = useState(shown);
  useEffect(() => {
    const timer = setTimeout(setMeant, REACTION_MS, shown);
    return () => clearTimeout(timer);
  }, [shown]);
  return isChosen || meant.id === shown.id ? shown : meant;
}
