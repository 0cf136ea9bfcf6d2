import { useId } from 'react';
import { Icon } from '../Icon';
import boxStyles from './Checkbox.module.css';
import { Labelled } from './Labelled';
import { opens, Popover } from './Popover';
import popoverStyles from './Popover.module.css';
import styles from './Select.module.css';

interface Option<Value> {
  /** Tells the options apart. */
  value: Value;
  text: string;
}

export interface SelectProps<Value> {
  label: string;
  options: readonly Option<Value>[];
  /** Shown while nothing is chosen. */
  placeholder?: string;
  /** What it is for, behind an icon beside the label. */
  explanation?: string;
  disabled?: boolean;
  className?: string;
}

interface SelectBoxProps<Value> extends SelectProps<Value> {
  chosen: readonly Value[];
  hasSeveral: boolean;
  onPick(value: Value): void;
}

/** What a choice of one and a choice of several have in common. */
export function SelectBox<Value extends string | number>({
  label,
  options,
  chosen,
  placeholder = '',
  explanation,
  disabled,
  className,
  hasSeveral,
  onPick,
}: SelectBoxProps<Value>) {
  const id = useId();
  const texts = chosen.flatMap(value => options.find(option => option.value === value)?.text ?? []);
  return (
    <Labelled
      label={label}
      id={`${id}-label`}
      htmlFor={`${id}-button`}
      end={explanation && <Explanation text={explanation} />}
      className={className}
    >
      <button
        type="button"
        id={`${id}-button`}
        aria-labelledby={`${id}-label ${id}-value`}
        aria-description={explanation}
        disabled={disabled}
        className={styles.select}
        {...opens(id, 'listbox')}
      >
        <span id={`${id}-value`} className={texts.length > 0 ? styles.value : styles.empty}>
          {texts.join(', ') || placeholder}
        </span>
        <Icon name="expand_more" className={styles.icon} />
      </button>
      <Popover id={id} role="listbox" label={label} hasSeveral={hasSeveral} className={styles.list}>
        {close =>
          options.map(({ value, text }) => {
            const isChosen = chosen.includes(value);
            const pick = () => {
              if (!hasSeveral) close();
              onPick(value);
            };
            return (
              <button
                key={value}
                type="button"
                role="option"
                aria-selected={isChosen}
                tabIndex={-1}
                className={popoverStyles.item}
                onClick={pick}
              >
                {hasSeveral && <span className={`${boxStyles.box} ${isChosen ? boxStyles.checked : ''}`} />}
                {text}
                {!hasSeveral && isChosen && <Icon name="check" className={styles.chosen} />}
              </button>
            );
          })
        }
      </Popover>
    </Labelled>
  );
}

const Explanation = ({ text }: { text: string }) => (
  <span title={text}>
    <Icon name="info" className={styles.explanation} />
  </span>
);
