import { describeEach } from '../describePictures';
import { findSource } from '../findSource';
import type { Workshop } from '../Workshop';
import { PEOPLE } from './people';

export interface Portrait {
  /** Of the person's own entry. */
  fields: object;
  images: Record<string, string[]>;
  /** Of the person's entry in the cast of an item. */
  inCast: object;
}

/** Faces and lives of the people in films and series, by name. */
export async function describePeople(workshop: Workshop): Promise<Map<string, Portrait>> {
  const pictures = await describeEach(
    workshop,
    PEOPLE.map(({ portrait }) => findSource(`art/${portrait}.webp`)),
  );
  const described = PEOPLE.map(({ name, born, from, life }, index): [string, Portrait] => {
    const { fields, images } = pictures[index]!;
    const facts = {
      Overview: life,
      PremiereDate: `${born}T00:00:00.0000000Z`,
      ProductionYear: Number(born.slice(0, 4)),
      ProductionLocations: [from],
    };
    const inCast = { PrimaryImageTag: fields.ImageTags.Primary, ImageBlurHashes: fields.ImageBlurHashes };
    return [name, { fields: { ...facts, ...fields }, images, inCast }];
  });
  return new Map(described);
}
