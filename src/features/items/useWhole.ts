import { createContext, useContext, useMemo } from 'react';
import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { useEachMarks } from '../../downloads/useMarks';
import { joinParts } from './joinParts';

/** The further files of the film whose page is open, by the film's id. */
export const PartsContext = createContext<{ filmId?: string; parts: readonly BaseItemDto[] }>({ parts: [] });

export interface Whole {
  /** The item itself first. */
  files: readonly BaseItemDto[];
  runTimeTicks?: number;
  userData: UserItemDataDto;
}

/** An item as its page shows it: a film that lies in several files counts them all. Its marks change live. */
export function useWhole(item: BaseItemDto): Whole {
  const { filmId, parts } = useContext(PartsContext);
  const files = useMemo(() => (item.id === filmId ? [item, ...parts] : [item]), [item, filmId, parts]);
  const marks = useEachMarks(files);
  return useMemo(() => ({ files, ...joinParts(files, marks) }), [files, marks]);
}
