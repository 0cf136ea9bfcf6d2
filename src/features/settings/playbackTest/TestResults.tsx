import { texts } from '../../../l10n';
import { Icon } from '../../../ui/Icon';
import type { Clip } from './CLIPS';
import styles from './TestResults.module.css';

export const TestResults = ({ clips, answers }: { clips: readonly Clip[]; answers: readonly boolean[] }) => (
  <ul>
    {clips.map(({ ending, codec, address }, index) => (
      <li key={address} className={styles.row}>
        <span>
          {ending}
          {codec && <span className={styles.codec}>{codec}</span>}
        </span>
        <span className={answers[index] ? styles.plays : styles.fails}>
          <Icon name={answers[index] ? 'check' : 'close'} className={styles.icon} />
          {answers[index] ? texts.yes : texts.no}
        </span>
      </li>
    ))}
  </ul>
);
