import type { MediaStream } from '../../../api/jellyfin/models';
import { codecName, trackTitle } from '../../../api/jellyfin/streams';
import { texts } from '../../../l10n';

/** What a sound or subtitles are called, as well as the server knows. */
export function nameTrack(stream: MediaStream): string {
  const { title, language, codec = '', index } = stream;
  return trackTitle(stream) || title || (language && nameLanguage(language)) || codecName(codec) || String(index);
}

function nameLanguage(code: string): string {
  try {
    return new Intl.DisplayNames(texts.localeName, { type: 'language' }).of(code) ?? code;
  } catch {
    return code; // a file may say anything
  }
}
