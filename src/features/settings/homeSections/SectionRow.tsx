import { texts } from '../../../l10n';
import { Checkbox } from '../../../ui/controls/Checkbox';
import { IconButton } from '../../../ui/controls/IconButton';
import type { HomeSectionConfig } from '../../home';
import { nameOfSection } from './arrangeSections';
import styles from './HomeSectionsEditor.module.css';

type Sections = readonly HomeSectionConfig[];

interface SectionRowProps {
  section: HomeSectionConfig;
  onTurn(isOn: boolean): void;
  /** The order after a move. Absent where it leads nowhere. */
  up?: Sections;
  down?: Sections;
  onMove(order: Sections): void;
}

export function SectionRow({ section, onTurn, up, down, onMove }: SectionRowProps) {
  const { enabled, canBeDisabled, canBeMoved } = section;
  const name = nameOfSection(section)!;
  const arrow = (icon: 'arrow_upward' | 'arrow_downward', label: string, order?: Sections) => (
    <IconButton
      icon={icon}
      label={canBeMoved ? label : texts.itemCannotBeMoved}
      aria-description={name}
      disabled={!canBeMoved}
      aria-disabled={!order} // at the end of its way it keeps the focus
      onClick={() => order && onMove(order)}
    />
  );
  return (
    <li className={styles.section}>
      <Checkbox
        label={name}
        title={canBeDisabled ? (enabled ? texts.disable : texts.enable) : texts.itemCannotBeDisabled}
        className={styles.name}
        checked={enabled}
        aria-disabled={!canBeDisabled} // the keys go down the list without a gap
        onChange={event => canBeDisabled && onTurn(event.target.checked)}
      />
      {arrow('arrow_downward', texts.moveDown, down)}
      {arrow('arrow_upward', texts.moveUp, up)}
    </li>
  );
}
