import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto, UserItemDataDto } from '../api/jellyfin/models';
import { placedDownloadsAtom } from '../core/host';
import { addPlaceHere } from '../playback/places/addPlaceHere';
import { useEachUserData, useUserData } from '../session/userData';

/** The current user's marks and position, which change live, also where only this device knows of it. */
export function useMarks(item: BaseItemDto): UserItemDataDto {
  const { id = '' } = item;
  const download = useAtomValue(useMemo(() => atom(get => get(placedDownloadsAtom).get(id)), [id]));
  return addPlaceHere(item, useUserData(item), download);
}

/** The same of several, such as the files of one film. */
export function useEachMarks(items: readonly BaseItemDto[]): readonly UserItemDataDto[] {
  const marks = useEachUserData(items);
  const downloadsAtom = useMemo(() => {
    const atoms = items.map(({ id = '' }) => atom(get => get(placedDownloadsAtom).get(id)));
    return atom(get => atoms.map(each => get(each))); // the same as long as none of them changes
  }, [items]);
  const downloads = useAtomValue(downloadsAtom);
  return useMemo(
    () => items.map((item, index) => addPlaceHere(item, marks[index]!, downloads[index])),
    [items, marks, downloads],
  );
}
