import { encode } from 'uqr';
import { texts } from '../../l10n';
import styles from './QrCode.module.css';

/** Dark on light in every theme, since not every camera reads it the other way round. */
export function QrCode({ text }: { text: string }) {
  const { data, size } = encode(text, { border: 0 });
  const dots = data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? [`M${x} ${y}h1v1h-1z`] : [])));
  return (
    <svg className={styles.code} viewBox={`0 0 ${size} ${size}`} role="img" aria-label={texts.qrCode}>
      <path d={dots.join('')} shapeRendering="crispEdges" />
    </svg>
  );
}
