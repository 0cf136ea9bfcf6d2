import { texts } from '../../l10n';
import type { TourStop } from '../../ui/tour/Tour';

/** What a newcomer is shown in the first library: how to order it, and how to find something in it. */
export function listTourStops(openMenu: (isOpen: boolean) => void): TourStop[] {
  const inMenu = { onShow: () => openMenu(true), onLeave: () => openMenu(false) };
  return [
    { at: 'sort', title: texts.sortItems, text: texts.itemsSortByNameEtc, isRound: true },
    { at: 'searchMenu', title: texts.lookingForSomething, text: texts.searchMenuIsHere, ...inMenu },
    { at: 'status', title: texts.filterByStatus, text: texts.suchAsFavoritesEtc, comesLater: true, ...inMenu },
  ];
}
