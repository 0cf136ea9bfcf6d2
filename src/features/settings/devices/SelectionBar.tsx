import { texts } from '../../../l10n';
import { Button } from '../../../ui/controls/Button';
import styles from './SelectionBar.module.css';

interface SelectionBarProps {
  count: number;
  onDeselect(): void;
  onDelete(): unknown;
}

/** What can be done with the rows that are ticked. Stays in sight wherever the list is scrolled to. */
export const SelectionBar = ({ count, onDeselect, onDelete }: SelectionBarProps) => (
  <div className={styles.bar} data-column="">
    <span role="status" className={styles.count}>
      {texts.selectedCount(count)}
    </span>
    <Button kind="text" onClick={onDeselect}>
      {texts.deselectAll}
    </Button>
    <Button kind="text" isDanger onClick={onDelete}>
      {texts.deleteSelected}
    </Button>
  </div>
);
