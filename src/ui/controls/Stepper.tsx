import type { IconName } from '../Icon';
import { IconButton } from './IconButton';
import styles from './Stepper.module.css';
import { useHold } from './useHold';

interface Step {
  /** What it does, in words. */
  label: string;
  icon?: IconName;
  isDisabled?: boolean;
  run(): void;
}

interface StepperProps {
  /** What is set now. */
  value: string;
  less: Step;
  more: Step;
}

/** Changes a value step by step, and quickly while a button is held. */
export const Stepper = ({ value, less, more }: StepperProps) => (
  <span className={styles.stepper}>
    <StepButton icon="remove" {...less} />
    <output className={styles.value}>{value}</output>
    <StepButton icon="add" {...more} />
  </span>
);

function StepButton({ icon, label, isDisabled, run }: Step & { icon: IconName }) {
  return <IconButton icon={icon} label={label} className={styles.button} disabled={isDisabled} {...useHold(run)} />;
}
