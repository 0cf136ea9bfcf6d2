import { ItemFields } from '../models';

/** For pages that want items with all that the server knows of them. */
export const allItemFields: readonly ItemFields[] = [...ItemFields.members(), 'unknownDefaultOpenApi'];
