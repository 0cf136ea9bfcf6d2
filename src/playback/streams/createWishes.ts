import type { MediaSourceInfo, MediaStream } from '../../api/jellyfin/models';
import type { ChosenStreams } from '../PlayItemsIntent';
import type { QueueEntry } from '../queue/QueueEntry';
import { findAlike } from './findAlike';
import type { Stream } from './findStream';
import { type ChosenIndexes, chooseStreams } from './planTracks';

type Wishes = { readonly [type in 'audio' | 'subtitle']?: MediaStream | 'none' };

interface Opened {
  readonly entry: QueueEntry;
  /** As the server has answered to what was chosen for the entry. */
  readonly stream?: Pick<Stream, 'source' | 'refused'>;
}

const NONE = -1;

/** The sound and the subtitles that the user has changed to. They hold for all that follows, as far as that has them. */
export function createWishes() {
  let wishes: Wishes = {};

  const own = {
    /** What comes after this source gets the same, unless the answer is called. */
    add(type: 'audio' | 'subtitle', source: MediaSourceInfo | undefined, index: number | undefined): () => void {
      const { [type]: before } = wishes;
      const stream = index === NONE ? 'none' : source?.mediaStreams?.find(each => each.index === index);
      if (stream) wishes = { ...wishes, [type]: stream };
      return () => {
        wishes = { ...wishes, [type]: before };
      };
    },
    keep(source: MediaSourceInfo | undefined, indexes: ChosenIndexes): void {
      own.add('audio', source, indexes.currentAudioStreamIndex);
      own.add('subtitle', source, indexes.currentSubtitleStreamIndex);
    },
    /** The next episodes go on in the language that was chosen for the first one, or that the server remembers. */
    follow(opened: Opened): void {
      const { chosen, item } = opened.entry;
      const isFirst = !wishes.audio && !wishes.subtitle;
      if (isFirst && chosen && item?.type === 'episode') own.keep(opened.stream?.source, own.chooseFor(opened));
    },
    forget(): void {
      wishes = {};
    },

    /** What was chosen for an entry before it started, unless the user has changed to something else since. */
    chooseFor({ entry: { chosen }, stream }: Opened): ChosenIndexes {
      const source = stream?.source;
      const indexOf = (wish?: MediaStream | 'none') => {
        const index = wish === 'none' ? NONE : wish && findAlike(source, wish)?.index;
        return stream?.refused?.includes(index) ? undefined : index;
      };
      return chooseStreams(source, {
        ...chosen,
        audioStreamIndex: indexOf(wishes.audio) ?? chosen?.audioStreamIndex,
        subtitleStreamIndex: indexOf(wishes.subtitle) ?? chosen?.subtitleStreamIndex,
      });
    },
    /** What to ask the server for in place of that, if anything. `isSent`: only the server can change this one. */
    findOther(opened: Opened, isSent = (_index?: number) => true): ChosenStreams | undefined {
      const { chosen } = opened.entry;
      const [usual, wanted] = [chooseStreams(opened.stream?.source, chosen), own.chooseFor(opened)];
      const { currentAudioStreamIndex: audioStreamIndex, currentSubtitleStreamIndex: subtitleStreamIndex } = wanted;
      const isOther = (['currentAudioStreamIndex', 'currentSubtitleStreamIndex'] as const).some(
        type => (usual[type] ?? NONE) !== (wanted[type] ?? NONE) && [usual[type], wanted[type]].some(isSent),
      );
      return isOther ? { ...chosen, audioStreamIndex, subtitleStreamIndex } : undefined;
    },
  };
  return own;
}
