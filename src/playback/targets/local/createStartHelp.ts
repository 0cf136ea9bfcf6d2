import { nameTrouble } from '../../nameTrouble';
import type { PlaybackTrouble } from '../../PlaybackTrouble';
import type { Surroundings } from '../../Surroundings';
import type { Playing } from './Playing';

/** So long nothing may happen before something else is tried. */
const PATIENCE_MS = 15_000;
/** First the server converts it, then it is asked anew as at the beginning. */
const MOST_TRIES = 2;

interface Player extends Pick<Surroundings, 'isServerReachable' | 'tell' | 'log'> {
  readCurrent(): Playing | undefined;
  /** The same entry at the same place, by another stream. Fails where the server has none. */
  reload(mustConvert: boolean): Promise<void>;
  tellTrouble(trouble: PlaybackTrouble): void;
}

/** For a film that doesn't start, or stands still: what else is tried, and when the user is told. */
export function createStartHelp({ readCurrent, reload, isServerReachable, tell, tellTrouble, log }: Player) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let tries = 0;
  /** Why the film can't be played as it is. Only a conversion can help then, and asking anew would begin that anew. */
  let fault: PlaybackTrouble | undefined;

  const help = {
    /** The first picture or sound after a start, a jump or a gap in the data should come. */
    expectPicture(): void {
      const playing = readCurrent();
      clearTimeout(timer);
      timer = setTimeout(() => void helpLate(playing), PATIENCE_MS);
    },
    /** It plays, or something else will. */
    forget(): void {
      clearTimeout(timer);
      tries = 0;
      fault = undefined;
    },
    giveUp(trouble: PlaybackTrouble): void {
      clearTimeout(timer);
      tellTrouble(trouble);
    },
    /** What can't be read as it is may still play as the server makes it. */
    async helpUnreadable(playing: Playing, trouble: PlaybackTrouble = 'unplayable'): Promise<void> {
      const canBeConverted = playing.entry.item && !playing.stream?.isTranscoded && !playing.isLastTry;
      if (canBeConverted) {
        fault = trouble;
        try {
          return await reload(true);
        } catch (error) {
          log('The server does not convert it', error);
          if (readCurrent() === playing) return help.giveUp(nameTrouble(error, trouble));
        }
      }
      if (readCurrent() === playing) help.giveUp(trouble);
    },
  };
  return help;

  async function helpLate(playing: Playing | undefined): Promise<void> {
    if (!playing || readCurrent() !== playing) return;
    const goesOnByItself = playing.stage === 'running'; // when the server is back
    if (goesOnByItself || !isServerReachable()) return help.giveUp('tooSlow');
    if (tries >= MOST_TRIES) return help.giveUp(fault ?? 'tooSlow');
    tell('takesLonger');
    if (fault) {
      tries = MOST_TRIES;
      return help.expectPicture();
    }
    await reload(tries++ === 0).catch(error => {
      log('It could not be started in another way', error);
      if (readCurrent() === playing) help.expectPicture();
    });
  }
}
