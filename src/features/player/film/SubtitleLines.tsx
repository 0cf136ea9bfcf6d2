import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { texts } from '../../../l10n';
import { STOPPED } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { readStyledText } from './readStyledText';

const STYLES = {
  i: { fontStyle: 'italic' },
  b: { fontWeight: 'bold' },
  u: { textDecoration: 'underline' },
} as const;
const PREVIEW_MS = 10_000;

/** What is said at this moment of the film, in the size and at the place that the user has chosen. */
export function SubtitleLines({ className }: { className?: string }) {
  const spoken = useAtomValue(playback.subtitleLinesAtom);
  const { subtitleScaleFactor, subtitleOffset } = useAtomValue(playback.stateAtom);
  const { dx, dy } = subtitleOffset;
  const hasNewLook = useHasChanged([subtitleScaleFactor, dx, dy].join());
  const areDrawn = useAtomValue(playback.areSubtitlesDrawnAtom); // by the player, which shows at once how they look
  const lines = spoken || (hasNewLook && !areDrawn && texts.subtitlePreview);
  if (!lines) return null;
  const fontSize = `${subtitleScaleFactor / STOPPED.subtitleScaleFactor}em`;
  return (
    <div className={className}>
      <p style={{ fontSize, translate: `calc(${dx} * var(--px)) calc(${dy} * var(--px))` }}>
        {readStyledText(lines).map(({ text, styles }, index) => (
          <span key={index} style={Object.assign({}, ...styles.map(style => STYLES[style]))}>
            {text}
          </span>
        ))}
      </p>
    </div>
  );
}

/** A moment ago. */
function useHasChanged(value: string): boolean {
  const [known, setKnown] = useState(value);
  useEffect(() => {
    if (value === known) return;
    const timer = setTimeout(setKnown, PREVIEW_MS, value);
    return () => clearTimeout(timer);
  }, [value, known]);
  return value !== known;
}
