import { useAtomValue, useSetAtom } from 'jotai';
import { type CSSProperties, useId } from 'react';
import { texts } from '../../../l10n';
import type { OpenReader, SelectedWords } from '../reader/OpenReader';
import { readerSheetAtom } from '../reader/readerSheetAtom';
import { addBookmark } from './addBookmark';
import styles from './SelectionMenu.module.css';
import { shareWords } from './shareWords';

/** Longer ones are no mark of a place, but a note. */
const LONGEST_BOOKMARK = 49;

/** What can be done with the selected words, right above them, or below where there is no room. */
export function SelectionMenu({ reader }: { reader: OpenReader }) {
  const isCovered = useAtomValue(readerSheetAtom) !== undefined;
  return reader.selection && !isCovered ? <Menu reader={reader} selection={reader.selection} /> : null;
}

function Menu({ reader, selection }: { reader: OpenReader; selection: SelectedWords }) {
  const id = useId();
  const openSheet = useSetAtom(readerSheetAtom);
  const { text, box } = selection;
  if (box.bottom < 0 || box.top > window.innerHeight) return null; // scrolled away
  const actions = [
    ...(text.length <= LONGEST_BOOKMARK ? [{ name: texts.addBookmark, run: () => addBookmark(reader) }] : []),
    { name: texts.addNote, run: () => openSheet({ kind: 'newNote', selection }) },
    {
      name: texts.search,
      run() {
        reader.clearSelection();
        openSheet({ kind: 'search', words: text });
      },
    },
    {
      name: texts.share,
      async run() {
        await shareWords(text);
        reader.clearSelection();
      },
    },
  ];
  const words = {
    '--top': `${box.top}px`,
    '--bottom': `${box.bottom}px`,
    left: box.left,
    width: box.right - box.left,
    anchorName: `--${id}`,
  };
  return (
    <>
      <div className={styles.words} style={words as CSSProperties} />
      <div role="menu" aria-label={text} className={styles.menu} style={{ positionAnchor: `--${id}` } as CSSProperties}>
        {actions.map(({ name, run }) => (
          <button key={name} type="button" role="menuitem" className={styles.item} onClick={() => void run()}>
            {name}
          </button>
        ))}
      </div>
    </>
  );
}
