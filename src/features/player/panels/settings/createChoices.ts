import type { MenuAction, Submenu } from '../../../../ui/controls/MenuAction';

interface Choice<Value> {
  value: Value;
  text(): string;
}

/** One of the player's settings. Its value stands beside its name. */
export interface Setting<Value> extends Pick<Submenu, 'text' | 'icon' | 'isAvailable'> {
  choices: readonly Choice<Value>[];
  chosen: Value;
  /** Where the value in force is none of the choices, or called otherwise there. */
  valueText?: string;
  choose(value: Value): void | Promise<void>;
}

export const createChoices = <Value>({ choices, chosen, choose }: Setting<Value>): MenuAction[] =>
  choices.map(({ value, text }) => ({ text, isChosen: () => value === chosen, run: () => choose(value) }));

export const createSetting = <Value>(setting: Setting<Value>): Submenu => ({
  text: setting.text,
  icon: setting.icon,
  isAvailable: setting.isAvailable,
  value: () => setting.valueText ?? setting.choices.find(({ value }) => value === setting.chosen)?.text(),
  actions: createChoices(setting),
});
