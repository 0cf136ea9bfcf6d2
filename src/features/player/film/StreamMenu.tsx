import { useAtomValue } from 'jotai';
import type { MediaStream } from '../../../api/jellyfin/models';
import { codecName, streamsOfType, trackTitle } from '../../../api/jellyfin/streams';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { Menu } from '../../../ui/controls/Menu';
import type { MenuAction } from '../../../ui/controls/MenuAction';

const NONE = -1;
const LOOKS = {
  subtitle: { icon: 'subtitles', text: () => texts.subtitles },
  audio: { icon: 'graphic_eq', text: () => texts.audio },
} as const;

/** The sounds or subtitles of what plays. Without a choice it isn't there. */
export function StreamMenu({ type, chosen = NONE }: { type: 'audio' | 'subtitle'; chosen?: number }) {
  const stream = useAtomValue(playback.streamAtom);
  const streams = streamsOfType(stream?.source?.mediaStreams, type);
  if (streams.length === 0) return null;
  const isKnown = streams.some(({ index }) => index === chosen);
  const choose = (index: number, text: () => string): MenuAction => ({
    text,
    isChosen: () => (isKnown ? index === chosen : index === NONE),
    run: () => playback.selectStream(type, index),
  });
  const actions = streams.map(each => choose(each.index ?? NONE, () => nameOf(each)));
  if (type === 'subtitle') actions.unshift(choose(NONE, () => texts.disabled));
  const { icon, text } = LOOKS[type];
  return (
    <Menu label={text()} actions={actions}>
      {opener => <IconButton icon={icon} label={text()} {...opener} />}
    </Menu>
  );
}

function nameOf(stream: MediaStream): string {
  const { title, language, codec = '', index } = stream;
  return trackTitle(stream) || title || (language && languageName(language)) || codecName(codec) || String(index);
}

function languageName(code: string): string {
  try {
    return new Intl.DisplayNames(texts.localeName, { type: 'language' }).of(code) ?? code;
  } catch {
    return code; // a file may say anything
  }
}
