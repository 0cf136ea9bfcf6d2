import { describeHostTrouble, texts } from '../../l10n';
import type { MachinePart } from '../../platform/MachineParts';
import { Notice } from '../../ui/controls/Notice';
import { InstallCommand } from './InstallCommand';
import styles from './MissingPart.module.css';

/** Tells of a part that doesn't work, and how to get it. */
export function MissingPart({ part }: { part: MachinePart }) {
  if (part.isReady) return null;
  return (
    <Notice kind="warning">
      {describeHostTrouble(texts, part.trouble)}
      {part.installCommand && (
        <div className={styles.command}>
          <InstallCommand command={part.installCommand} />
        </div>
      )}
    </Notice>
  );
}
