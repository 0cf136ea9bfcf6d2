import { createContext, useContext, useMemo } from 'react';
import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { useEachMarks } from '../../downloads/useMarks';
import { useUserData } from '../../session/userData';
import { joinParts } from './joinParts';

/** The further files of the film whose page is open, by the film's id. */
export const PartsContext = createContext<{ filmId?: string; parts: readonly BaseItemDto[] }>({ parts: [] });

/** What the album or season holds whose page is open, by its id. */
export const MembersContext = createContext<{ holderId?: string; members: readonly BaseItemDto[] }>({ members: [] });

export interface Whole {
  /** The item itself first, or the songs of the album whose page is open. */
  files: readonly BaseItemDto[];
  runTimeTicks?: number;
  userData: UserItemDataDto;
}

/**
 * An item as its page shows it: a film that lies in several files counts them all, and an album is heard when its songs
 * are. Its marks change live.
 */
export function useWhole(item: BaseItemDto): Whole {
  const { filmId, parts } = useContext(PartsContext);
  const { holderId, members } = useContext(MembersContext);
  const songs = item.type === 'musicAlbum' && item.id === holderId ? members : undefined;
  const files = useMemo(() => songs ?? (item.id === filmId ? [item, ...parts] : [item]), [item, filmId, parts, songs]);
  const own = useUserData(item);
  const marks = useEachMarks(files);
  return useMemo(() => {
    if (!songs) return { files, ...joinParts(files, marks) };
    const played = songs.length > 0 && marks.every(({ played }) => played);
    return { files, runTimeTicks: item.runTimeTicks, userData: { ...own, played } };
  }, [item, files, songs, own, marks]);
}
