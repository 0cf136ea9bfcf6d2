import { useAtomValue } from 'jotai';
import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import { PlayerPanel } from '../PlayerPanel';
import { QueueList } from './QueueList';
import { QueueSummary } from './QueueSummary';

export function QueuePanel({ onClose }: { onClose(): void }) {
  const { queue, currentItemIndex } = useAtomValue(playback.stateAtom);
  return (
    <PlayerPanel title={texts.queue} subtitle={<QueueSummary />} onClose={onClose}>
      <QueueList entries={queue} current={currentItemIndex} onPlay={playback.goTo} onMove={playback.moveEntry} />
    </PlayerPanel>
  );
}
