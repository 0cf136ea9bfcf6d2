import { SelectBox, type SelectProps } from './SelectBox';

interface SelectSeveralProps<Value> extends SelectProps<Value> {
  values: readonly Value[];
  onChange(values: NoInfer<Value>[]): void;
}

/** A choice of any number. */
export function SelectSeveral<Value extends string | number>({ values, onChange, ...box }: SelectSeveralProps<Value>) {
  const toggle = (value: Value) =>
    onChange(values.includes(value) ? values.filter(other => other !== value) : [...values, value]);
  return <SelectBox {...box} chosen={values} hasSeveral onPick={toggle} />;
}
