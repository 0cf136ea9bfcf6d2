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
  const files = PEOPLE.map(({ portrait }) => [findSource(`art/${portrait}.webp`)]);
  const { fields, images } = await describePictures(workshop, Object.fromEntries(Object.entries(files)));
  const described = PEOPLE.map(({ name, born, from, life }, index): [string, Portrait] => {
    const tag = fields.ImageTags[index]!;
    const picture = { ImageBlurHashes: { Primary: fields.ImageBlurHashes[index]! } };
    const facts = {
      Overview: life,
      PremiereDate: `${born}T00:00:00.0000000Z`,
      ProductionYear: Number(born.slice(0, 4)),
      ProductionLocations: [from],
      ImageTags: { Primary: tag },
      PrimaryImageAspectRatio: 1,
      ...picture,
    };
    return [name, { fields: facts, images: { Primary: images[index]! }, inCast: { PrimaryImageTag: tag, ...picture } }];
  });
  return new Map(described);
}
