import { useTimes } from '../controls/useTimes';

/** How far the song is, where there is no room to choose another place. */
export function ProgressLine({ className }: { className?: string }) {
  const { seconds, length } = useTimes();
  return <div className={className} style={{ '--at': length ? seconds / length : 0 } as object} />;
}
