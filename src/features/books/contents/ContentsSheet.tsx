import { type CSSProperties, useRef, useState } from 'react';
import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { SidePanel } from '../../../ui/controls/SidePanel';
import { LongRows } from '../../../ui/rows/LongRows';
import { MediaRow } from '../../../ui/rows/MediaRow';
import { placeRow } from '../../../ui/rows/placeRow';
import type { OpenReader } from '../reader/OpenReader';
import styles from './ContentsSheet.module.css';
import { findCurrent, listLines } from './listLines';

interface ContentsSheetProps {
  reader: OpenReader;
  onClose(): void;
}

/** It stays open, so that one can look around in the book. */
export function ContentsSheet({ reader, onClose }: ContentsSheetProps) {
  const list = useRef<HTMLOListElement>(null);
  const [path] = useState(() => findCurrent(reader));
  const [current, setCurrent] = useState(path.at(-1));
  const [unfolded, setUnfolded] = useState<ReadonlySet<string>>(() => new Set(path));
  const [focused, setFocused] = useState<number>();
  const lines = listLines(reader.contents, unfolded);
  const marked = lines.findLastIndex(({ key }) => current?.startsWith(key)); // it may be folded away
  const [start] = useState(Math.max(0, marked));
  const turn = (key: string) => {
    const next = new Set(unfolded);
    if (!next.delete(key)) next.add(key);
    setUnfolded(next);
  };
  return (
    <SidePanel title={texts.tableOfContent} onClose={onClose}>
      <LongRows
        ref={list}
        length={lines.length}
        start={start}
        kept={focused}
        aria-label={texts.tableOfContent}
        onFocus={({ target }) => {
          const row = target.closest('[aria-posinset]');
          if (row) setFocused(Number(row.ariaPosInSet) - 1);
        }}
      >
        {places =>
          places.map(place => {
            const { line, key, depth } = lines[place]!;
            const { className, style, ...position } = placeRow(place, lines.length);
            const isUnfolded = unfolded.has(key);
            return (
              <MediaRow
                key={key}
                id={key}
                title={line.title}
                isSelected={place === marked}
                data-first={place === start || undefined}
                className={`${className} ${styles.line}`}
                style={{ ...style, '--depth': depth } as CSSProperties}
                onOpen={() => {
                  reader.goTo(line.place);
                  setCurrent(key);
                }}
                {...position}
              >
                {line.children.length > 0 ? (
                  <IconButton
                    icon={isUnfolded ? 'expand_less' : 'expand_more'}
                    label={isUnfolded ? texts.hideChapters : texts.showChapters}
                    aria-expanded={isUnfolded}
                    onClick={() => turn(key)}
                  />
                ) : (
                  line.place.page
                )}
              </MediaRow>
            );
          })
        }
      </LongRows>
    </SidePanel>
  );
}
