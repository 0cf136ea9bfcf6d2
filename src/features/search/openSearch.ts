import { atom } from 'jotai';
import type { BaseItemDto, BaseItemKind } from '../../api/jellyfin/models';
import { store } from '../../core/host';
import { type ListPart, LongList } from '../../core/LongList';
import { searchItems } from './searchItems';
import { SEARCH_KINDS } from './searchKinds';
import { typedTextAtom } from './typedTextAtom';

/** The server is asked once nothing more was typed for so long. */
const PAUSE_MS = 1000;
const FIRST_KIND: BaseItemKind = 'movie';

/** What a search page looks for and has found. It stays while other pages lie above. */
export function openSearch(text: string) {
  let isTyping = false;
  /** By the user, who keeps it as long as it has something. Else it is the first one that has. */
  let chosenKind: BaseItemKind | undefined;
  /** What the kind was found or chosen for: it stays while that is looked for again. */
  let settledText: string | undefined;
  const kindAtom = atom(FIRST_KIND);
  const list = new LongList(find);

  async function find(startIndex: number, _: number, signal: AbortSignal): Promise<ListPart<BaseItemDto>> {
    if (isTyping) await new Promise(resolve => setTimeout(resolve, PAUSE_MS));
    const wanted = text.trim();
    if (signal.aborted || !wanted) return { items: [], total: 0 }; // asked for no text, a server tells of everything
    isTyping = false;
    if (wanted === settledText) return searchItems(wanted, [store.get(kindAtom)], startIndex, signal);
    const likely = chosenKind ?? FIRST_KIND;
    const found = await searchItems(wanted, [likely], 0, signal);
    const kind = found.total > 0 ? likely : ((await findKind(wanted, signal)) ?? likely);
    if (!signal.aborted) {
      store.set(kindAtom, kind);
      settledText = wanted;
    }
    return kind === likely ? found : searchItems(wanted, [kind], 0, signal);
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
      chosenKind = kind;
      settledText = text.trim();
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

/** The first kind with this text in a name. Servers have musicians among the people too, but without their songs. */
async function findKind(text: string, signal: AbortSignal): Promise<BaseItemKind | undefined> {
  const others = SEARCH_KINDS.map(({ kind }) => kind).filter(kind => kind !== 'person');
  const kinds: readonly BaseItemKind[] = [...others, 'person'];
  const { items } = await searchItems(text, kinds, 0, signal);
  return kinds.find(kind => items.some(({ type }) => type === kind));
}
