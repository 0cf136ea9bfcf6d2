import type { AddPart, LibraryPart } from './LibraryPart';

/** Makes titles side by side. One that can't be made, as this ffmpeg lacks a codec, doesn't keep the others away. */
export async function addEach<T extends { name: string }>(
  titles: T[],
  make: (title: T, index: number) => Promise<LibraryPart>,
  add: AddPart,
): Promise<void> {
  const made = titles.map(async (title, index) => {
    try {
      add(await make(title, index));
    } catch (error) {
      console.warn(`The sample library goes without "${title.name}". ${(error as Error).message}`);
    }
  });
  await Promise.all(made);
}
