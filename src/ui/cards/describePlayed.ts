import { texts } from '../../l10n';

/** The dot and the line on a picture in words, for whoever listens. */
export function describePlayed(isUnwatched = false, percent = 0): string {
  if (percent > 0) {
    return `${texts.played} ${(percent / 100).toLocaleString(texts.localeName, { style: 'percent' })}`;
  }
  return isUnwatched ? texts.unplayed : '';
}
