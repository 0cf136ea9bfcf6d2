import { atom } from 'jotai';
import type { BaseItemDto, BaseItemKind } from '../../api/jellyfin/models';
import { store } from '../../core/host';
import { type ListPart, LongList } from '../../core/LongList';
import { searchItems } from './searchItems';
import { typedTextAtom } from './typedTextAtom';

/** The server is asked once nothing more was typed for so long. */
const PAUSE_MS = 1000;

/** What a search page looks for and has found. It stays while other pages lie above. */
export function openSearch(text: string) {
  let isTyping = false;
  const kindAtom = atom<BaseItemKind>('movie');
  const list = new LongList(find);

  async function find(startIndex: number, _: number, signal: AbortSignal): Promise<ListPart<BaseItemDto>> {
    if (isTyping) await new Promise(resolve => setTimeout(resolve, PAUSE_MS));
    const wanted = text.trim();
    if (signal.aborted || !wanted) return { items: [], total: 0 }; // asked for no text, a server tells of everything
    isTyping = false;
    return searchItems(wanted, store.get(kindAtom), startIndex, signal);
  }

  /** What was found before goes at once, so that it never stands below another text. */
  function followTyping(): void {
    const typed = store.get(typedTextAtom);
    if (typed.waitsForEnter) return;
    const isOther = typed.text.trim() !== text.trim();
    text = typed.text;
    if (!isOther && !typed.isFinished) return;
    isTyping = !typed.isFinished && text.trim() !== '';
    void list.refresh();
  }

  return {
    kindAtom,
    list,

    searchFor(kind: BaseItemKind): void {
      isTyping = false;
      store.set(kindAtom, kind);
      void list.refresh();
    },

    /** Looks for what the user types, until its page is hidden. */
    follow(): () => void {
      if (store.get(typedTextAtom).text) followTyping();
      else store.set(typedTextAtom, { text });
      const stop = store.sub(typedTextAtom, followTyping);
      return () => {
        stop();
        store.set(typedTextAtom, { text: '' });
      };
    },
  };
}
