import upright from '../../../ui/theme/fonts/literata.woff2?url';
import italic from '../../../ui/theme/fonts/literata-italic.woff2?url';

const RANGE = 'U+0000-00FF, U+0131, U+0152-0153, U+2000-206F, U+20AC, U+2122';

let files: Promise<[style: string, file: ArrayBuffer][]> | undefined;

/** A chapter may load nothing from outside its book, so it is given the app's letters as they are. */
export function loadBookFonts(): Promise<(chapter: Document) => void> {
  const load = async (address: string) => (await fetch(address)).arrayBuffer();
  files ??= Promise.all([
    load(upright).then(file => ['normal', file] as [string, ArrayBuffer]),
    load(italic).then(file => ['italic', file] as [string, ArrayBuffer]),
  ]);
  return files.then(
    loaded => chapter => {
      const { FontFace } = chapter.defaultView as typeof window;
      for (const [style, file] of loaded) {
        chapter.fonts.add(new FontFace('Literata', file, { style, weight: '300 700', unicodeRange: RANGE }));
      }
    },
    () => () => {}, // the system has others
  );
}
