import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto, UserItemDataDto } from '../api/jellyfin/models';
import { downloadNewsAtom } from '../core/host';
import { addPlaceHere } from '../playback/addPlaceHere';
import { useEachUserData, useUserData } from '../session/userData';
import { useDownload } from './useDownload';

/** The current user's marks and position, which change live, also where only this device knows of it. */
export const useMarks = (item: BaseItemDto): UserItemDataDto =>
  addPlaceHere(item, useUserData(item), useDownload(item.id));

/** The same of several, such as the files of one film. */
export function useEachMarks(items: readonly BaseItemDto[]): readonly UserItemDataDto[] {
  const marks = useEachUserData(items);
  const downloadsAtom = useMemo(() => {
    const atoms = items.map(({ id = '' }) => atom(get => get(downloadNewsAtom).get(id)));
    return atom(get => atoms.map(each => get(each))); // the same as long as none of them changes
  }, [items]);
  const downloads = useAtomValue(downloadsAtom);
  return useMemo(
    () => items.map((item, index) => addPlaceHere(item, marks[index]!, downloads[index])),
    [items, marks, downloads],
  );
}
