import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { streamsOfType } from '../../../api/jellyfin/streams';
import { appLogger } from '../../../core/appLogger';
import { texts } from '../../../l10n';
import { bitrateLimit, playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { Menu } from '../../../ui/controls/Menu';
import type { MenuAction } from '../../../ui/controls/MenuAction';
import { showMessage } from '../../../ui/controls/showMessage';
import { findQuality, listQualities } from './listQualities';

/** How much the server may send of the film that plays. It isn't there for what comes from elsewhere. */
export function QualityMenu() {
  const source = useAtomValue(playback.streamAtom)?.source;
  const [isChanging, setChanging] = useState(false);
  const [film] = streamsOfType(source?.mediaStreams, 'video');
  if (!film) return null;

  const offered = listQualities(film, window.innerWidth);
  const choose = async (limit: number | undefined) => {
    setChanging(true);
    try {
      await playback.changeStreamQuality(limit);
    } catch (error) {
      appLogger.error('The quality could not be changed', error);
      showMessage(texts.couldNotChangeQuality, { kind: 'error' });
    } finally {
      setChanging(false);
    }
  };
  const automatic: MenuAction = {
    text: () => texts.automatic,
    isChosen: () => bitrateLimit.read() === undefined,
    run: () => choose(undefined),
  };
  const limits = offered.map(
    (quality): MenuAction => ({
      text: () => quality.label,
      isChosen: () => findQuality(offered, bitrateLimit.read()) === quality,
      run: () => choose(quality.bitsPerSecond),
    }),
  );
  return (
    <Menu label={texts.quality} actions={[automatic, ...limits]}>
      {opener => <IconButton icon="hd" label={texts.quality} isBusy={isChanging} {...opener} />}
    </Menu>
  );
}
