import type { PlayerCalls } from '../../../platform/Player';
import type { Surroundings } from '../../Surroundings';
import { type ChosenIndexes, planTracks } from '../../streams/planTracks';
import { addSubtitleFile } from './addSubtitleFile';
import type { Playing } from './Playing';

interface Player extends Pick<Surroundings, 'tell' | 'log'> {
  readCurrent(): Playing | undefined;
  readChosen(): ChosenIndexes;
  call(work: (player: PlayerCalls) => Promise<unknown>): Promise<void>;
}

/** The sound and the subtitles at the player are those that were chosen, in the film or beside it. */
export function createTracks({ readCurrent, readChosen, call, tell, log }: Player) {
  const tracks = {
    async follow(): Promise<void> {
      const playing = readCurrent();
      if (!playing?.stream) return;
      const { audio, subtitle } = planTracks(playing.stream, readChosen());
      await call(async player => {
        await player.selectTrack('audio', audio);
        await player.selectTrack('sub', subtitle);
      });
      if (readCurrent() === playing) await tracks.showFile(playing);
    },

    /** Subtitles beside the film, if such are chosen. The player doesn't find them by itself. */
    async showFile(playing: Playing): Promise<void> {
      const findFile = () => playing.stream && planTracks(playing.stream, readChosen()).subtitleFile;
      const file = findFile();
      if (!file) return;
      await call(player => addSubtitleFile(player, playing, file)).catch(error => {
        log('The subtitles could not be loaded', error);
        if (readCurrent() === playing && findFile() === file) tell('noSubtitles');
      });
      if (readCurrent() === playing && findFile() !== file) await tracks.follow(); // others were chosen while they came
    },
  };
  return tracks;
}
