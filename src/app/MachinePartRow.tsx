import type { ComponentProps, ReactNode } from 'react';
import { describeHostTrouble, texts } from '../l10n';
import type { MachinePart } from '../platform/MachineParts';
import { Icon } from '../ui/common/Icon';
import { InstallCommand } from './InstallCommand';
import styles from './MachinePartRow.module.css';

type MachinePartRowProps = {
  icon: ComponentProps<typeof Icon>['name'];
  name: string;
  /** What it is for. */
  children: ReactNode;
  /** Absent while it is being checked. */
  part?: MachinePart;
};

export function MachinePartRow({ icon, name, children, part }: MachinePartRowProps) {
  return (
    <li className={styles.row}>
      <Icon name={icon} className={styles.icon} />
      <div>
        <strong className={styles.name}>{name}</strong>
        <p className={styles.text}>{part?.isReady === false ? describeHostTrouble(texts, part.trouble) : children}</p>
      </div>
      {part?.isReady === true && <Icon name="check" label={texts.ready} className={styles.ready} />}
      {part?.isReady === false && <Icon name="warning" label={texts.notReady} className={styles.missing} />}
      {part?.isReady === false && part.installCommand && (
        <div className={styles.command}>
          <InstallCommand command={part.installCommand} />
        </div>
      )}
    </li>
  );
}
