import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { SeekSlider } from '../../../ui/player/SeekSlider';
import { clockText } from './clockText';
import { dragAtom } from './dragAtom';
import { Thumbnail } from './thumbnails/Thumbnail';
import { useThumbnails } from './thumbnails/useThumbnails';
import { useTimes } from './useTimes';

interface SeekBarProps {
  /** Of a film that has small pictures for its time line. */
  itemId?: string;
}

/** Where the entry is, and the way to another place in it. */
export function SeekBar({ itemId }: SeekBarProps) {
  const { seconds, length, loaded } = useTimes();
  const isSkipping = useAtomValue(playback.isSkippingAtom);
  const [lookedAt, setLookedAt] = useState<number>();
  const target = useAtomValue(dragAtom)?.to ?? (isSkipping ? seconds : undefined);
  const shown = lookedAt ?? target;
  const thumbnails = useThumbnails(itemId, shown !== undefined);
  return (
    <SeekSlider
      label={texts.position}
      value={seconds}
      length={length}
      loaded={loaded}
      target={target}
      describe={time => clockText(time, length)}
      preview={thumbnails && shown !== undefined && <Thumbnail thumbnails={thumbnails} seconds={shown} />}
      onLook={setLookedAt}
      onSeek={playback.seek}
      isFirst={isSkipping}
    />
  );
}
