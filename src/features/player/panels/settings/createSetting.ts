import type { MenuAction, Submenu } from '../../../../ui/controls/MenuAction';

/** One of the player's settings. Its value stands beside its name. */
export interface Setting<Value> extends Pick<Submenu, 'text' | 'icon'> {
  choices: readonly { value: Value; text(): string }[];
  chosen: Value;
  /** Where the value in force is none of the choices, or called otherwise there. */
  valueText?: string;
  choose(value: Value): void | Promise<void>;
}

/** For what may fail: tells the user then. */
export type Change = (work: Promise<void>, failure: string) => Promise<void>;

export const listChoices = <Value>({ choices, chosen, choose }: Setting<Value>): MenuAction[] =>
  choices.map(({ value, text }) => ({ text, isChosen: () => value === chosen, run: () => choose(value) }));

export const createSetting = <Value>(setting: Setting<Value>): Submenu => ({
  text: setting.text,
  icon: setting.icon,
  value: () => setting.valueText ?? setting.choices.find(({ value }) => value === setting.chosen)?.text() ?? '',
  actions: listChoices(setting),
});
