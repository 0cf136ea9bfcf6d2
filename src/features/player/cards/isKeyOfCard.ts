import type { KeyboardEvent } from 'react';
import { isBack, isSelect } from '../../../ui/focus';

/** What a card does by itself, without the controls. On a television, the arrows move between two buttons. */
export function isKeyOfCard(event: KeyboardEvent, isTv: boolean): boolean {
  const card = (event.target as HTMLElement).closest<HTMLElement>('[data-card]')?.dataset.card;
  if (!card) return false;
  const isSideways = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
  return isSelect(event) || (card === 'next' && (isBack(event) || (isTv && isSideways)));
}
