import type { BaseItemDto } from '../../api/jellyfin/models';
import { readMarks } from '../../session/userData';
import { addPlaceHere } from './addPlaceHere';

/** With the user's marks as they are now, and the place where they have left it on this device. */
export const asLeftHere = (item: BaseItemDto): BaseItemDto => ({
  ...item,
  userData: addPlaceHere(item, readMarks(item)),
});
