import { useMemo, useRef, useState } from 'react';
import { LongRows } from '../../../ui/rows/LongRows';
import { haveMovements } from '../../../ui/rows/splitWork';
import { useLayout } from '../../../ui/useLayout';
import type { NumberedTrack } from './groupByDisc';
import { TrackRow } from './TrackRow';

interface LongDiscProps {
  tracks: readonly NumberedTrack[];
  /** Hears the place in the whole album. */
  onPlay(index: number): unknown;
}

export function LongDisc({ tracks, onPlay }: LongDiscProps) {
  const list = useRef<HTMLOListElement>(null);
  const [focused, setFocused] = useState<number>();
  const { isCompact } = useLayout();
  const { length } = tracks;
  const isClassical = useMemo(() => haveMovements(tracks.map(({ track }) => track.name ?? '')), [tracks]);
  return (
    <LongRows
      ref={list}
      length={length}
      kept={focused}
      isHigh={isCompact || isClassical}
      onFocus={({ target }) => {
        const row = target.closest('[aria-posinset]');
        if (row) setFocused(Number(row.ariaPosInSet) - 1);
      }}
    >
      {places =>
        places.map(place => {
          const { track, index } = tracks[place]!;
          return <TrackRow key={index} {...{ track, index, place, length, onPlay }} />;
        })
      }
    </LongRows>
  );
}
