import type { IconName } from '../Icon';

/** Something that the user can do. Menus, keys and the remote control read it here. */
export interface MenuAction {
  /** A function, so that a change of language reaches it. */
  text(): string;
  icon?: IconName;
  /** Asked each time the menu opens; what isn't available is left out. */
  isAvailable?(): boolean;
  /** For what takes something away for good. */
  isDanger?: boolean;
  /** Makes it one of several choices, and tells whether it is the one in force. */
  isChosen?(): boolean;
  run(): void | Promise<void>;
}

/** One that a small button can stand for too. */
export type ButtonAction = MenuAction & Required<Pick<MenuAction, 'icon'>>;

/** A menu that opens beside its own line in another one. */
export interface Submenu extends Pick<MenuAction, 'text' | 'icon' | 'isAvailable'> {
  /** Which of its choices is in force. */
  value?(): string | undefined;
  actions: readonly MenuEntry[];
}

/** A line parts groups of actions. */
export type MenuEntry = MenuAction | Submenu | 'line';
