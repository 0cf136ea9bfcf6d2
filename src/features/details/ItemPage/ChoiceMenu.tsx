import { Menu } from '../../../ui/controls/Menu';
import { Icon } from '../../../ui/Icon';
import styles from './ChoiceMenu.module.css';

interface ChoiceMenuProps<Value> {
  label: string;
  options: readonly { value: Value; text: string }[];
  /** Where it names no option, the first one is in force. */
  value: Value | undefined;
  onChange(value: Value): void;
}

/** A choice among the facts of an item: quiet until it is touched. */
export function ChoiceMenu<Value>({ label, options, value, onChange }: ChoiceMenuProps<Value>) {
  const chosen = options.find(option => option.value === value) ?? options[0];
  if (options.length < 2) return <span className={styles.text}>{chosen?.text}</span>;
  const actions = options.map(option => ({
    text: () => option.text,
    isChosen: () => option === chosen,
    run: () => onChange(option.value),
  }));
  return (
    <Menu label={label} actions={actions}>
      {opener => (
        <button type="button" className={styles.button} aria-label={`${label}: ${chosen?.text}`} {...opener}>
          <span className={styles.text}>{chosen?.text}</span>
          <Icon name="expand_more" className={styles.icon} />
        </button>
      )}
    </Menu>
  );
}
