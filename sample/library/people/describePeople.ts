import { describePictures } from '../describePictures';
import { findSource } from '../findSource';
import type { Workshop } from '../Workshop';
import { PEOPLE } from './people';

export interface Portrait {
  /** Of the person's own entry. */
  fields: object;
  images?: Record<string, string[]>;
  /** Of the person's entry in the cast of an item. */
  inCast: object;
}

/** Faces and lives of the people in films and series, by name. */
export async function describePeople(workshop: Workshop): Promise<Map<string, Portrait>> {
  const described = PEOPLE.map(async ({ name, portrait, born, from, life }): Promise<[string, Portrait]> => {
    const facts = {
      Overview: life,
      ...(born && { PremiereDate: `${born}T00:00:00.0000000Z`, ProductionYear: Number(born.slice(0, 4)) }),
      ...(from && { ProductionLocations: [from] }),
    };
    if (!portrait) return [name, { fields: facts, inCast: {} }];
    const { fields, images } = await describePictures(workshop, { Primary: [findSource(`art/${portrait}.webp`)] });
    const inCast = { PrimaryImageTag: fields.ImageTags.Primary, ImageBlurHashes: fields.ImageBlurHashes };
    return [name, { fields: { ...facts, ...fields }, images, inCast }];
  });
  return new Map(await Promise.all(described));
}
