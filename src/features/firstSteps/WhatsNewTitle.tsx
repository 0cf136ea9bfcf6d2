import { texts } from '../../l10n';
import styles from './WhatsNewTitle.module.css';

const NAME = 'Quorvin';

/** With the app's name in the colours of its logo. */
export function WhatsNewTitle() {
  const [before, after] = texts.whatsNewIn(NAME).split(NAME);
  return (
    <h1 className={styles.title}>
      {before}
      <span className={styles.name}>
        {NAME.slice(0, 2)}
        <span className={styles.accent}>{NAME[2]}</span>
        {NAME.slice(3)}
      </span>
      {after}
    </h1>
  );
}
