import { SelectBox, type SelectProps } from './SelectBox';

interface SelectOneProps<Value> extends SelectProps<Value> {
  value?: Value;
  onChange(value: NoInfer<Value>): void;
}

/** A choice of one. */
export function Select<Value extends string | number>({ value, onChange, ...box }: SelectOneProps<Value>) {
  return <SelectBox {...box} chosen={value === undefined ? [] : [value]} hasSeveral={false} onPick={onChange} />;
}
