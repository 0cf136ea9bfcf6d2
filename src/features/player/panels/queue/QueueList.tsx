import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { texts } from '../../../../l10n';
import type { QueueEntry } from '../../../../playback/queue/QueueEntry';
import { LongRows } from '../../../../ui/rows/LongRows';
import { placeRow } from '../../../../ui/rows/placeRow';
import { haveMovements } from '../../../../ui/rows/splitWork';
import { entryAt } from './entryAt';
import { QueueRow } from './QueueRow';
import { useEntryMove } from './useEntryMove';

interface QueueListProps {
  entries: readonly QueueEntry[];
  /** The index of the entry that plays. */
  current?: number;
  onPlay(index: number): unknown;
  /** `to` is its place afterwards. */
  onMove(from: number, to: number): void;
}

/** All that plays and waits. */
export function QueueList({ entries, current = 0, onPlay, onMove }: QueueListProps) {
  const list = useRef<HTMLOListElement>(null);
  const { length } = entries;
  const isClassical = useMemo(() => haveMovements(entries.map(({ title }) => title)), [entries]);
  const { move, handleOf } = useEntryMove(list, length, onMove);
  const [focusedKey, setFocusedKey] = useState<string>();
  useLayoutEffect(() => {
    if (move) list.current!.querySelector('[data-held]')?.scrollIntoView({ block: 'nearest' });
  }, [move]);

  const playing = entries[current];
  return (
    <LongRows
      ref={list}
      length={length}
      start={current}
      kept={move?.to ?? entries.findIndex(({ key }) => key === focusedKey)}
      isHigh={playing?.isVideo || isClassical}
      aria-label={texts.queue}
    >
      {places =>
        places
          .map(place => ({ place, index: move ? entryAt(place, move) : place }))
          .sort((a, b) => a.index - b.index) // an element that changes its place in the page would lose the pointer
          .map(({ place, index }) => {
            const entry = entries[index]!;
            return (
              <QueueRow
                key={entry.key}
                entry={entry}
                playing={playing}
                number={place + 1}
                isDragged={move?.from === index}
                isFirst={index === Math.min(current + 1, length - 1)}
                handle={handleOf(index)}
                onOpen={() => onPlay(index)}
                onFocus={() => setFocusedKey(entry.key)}
                {...placeRow(place, length)}
              />
            );
          })
      }
    </LongRows>
  );
}
