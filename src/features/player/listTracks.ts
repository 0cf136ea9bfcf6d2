import { texts } from '../../l10n';
import type { Track, TrackKind } from '../../platform/Player';
import type { MenuAction } from '../../ui/common/controls/MenuAction';

/** The tracks of one kind, as the choices of a menu. Subtitles can be switched off. */
export function listTracks(
  tracks: readonly Track[],
  kind: TrackKind,
  select: (kind: TrackKind, id: number | 'no') => Promise<void>,
): MenuAction[] {
  const own = tracks.filter(({ type }) => type === kind);
  const off: MenuAction = {
    text: () => texts.disabled,
    isChosen: () => !own.some(({ selected }) => selected),
    run: () => select(kind, 'no'),
  };
  const choices = own.map(
    (track): MenuAction => ({
      text: () => nameOf(track),
      isChosen: () => track.selected,
      run: () => select(kind, track.id),
    }),
  );
  return kind === 'sub' ? [off, ...choices] : choices;
}

function nameOf({ title, lang, codec = '', id }: Track): string {
  const language = lang && lang !== 'und' ? languageName(lang) : undefined;
  return [title, language].filter(Boolean).join(' - ') || codec.toUpperCase() || String(id);
}

function languageName(code: string): string {
  try {
    return new Intl.DisplayNames(texts.localeName, { type: 'language' }).of(code) ?? code;
  } catch {
    return code; // a file may say anything
  }
}
