import { useAtomValue } from 'jotai';
import { playback } from '../../../playback/playback';
import { readStyledText } from './readStyledText';

const STYLES = {
  i: { fontStyle: 'italic' },
  b: { fontWeight: 'bold' },
  u: { textDecoration: 'underline' },
} as const;

/** What is said at this moment of the film. */
export function SubtitleLines({ className }: { className?: string }) {
  const lines = useAtomValue(playback.subtitleLinesAtom);
  if (!lines) return null;
  return (
    <p className={className}>
      {readStyledText(lines).map(({ text, styles }, index) => (
        <span key={index} style={Object.assign({}, ...styles.map(style => STYLES[style]))}>
          {text}
        </span>
      ))}
    </p>
  );
}
