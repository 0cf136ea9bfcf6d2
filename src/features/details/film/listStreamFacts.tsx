import type { BaseItemDto, MediaStream } from '../../../api/jellyfin/models';
import { resolutionLabel, streamsOfType, trackTitle } from '../../../api/jellyfin/streams';
import { texts } from '../../../l10n';
import { ChoiceMenu, listVersions } from '../ItemPage';
import { chooseStreams, type StreamChoice } from './chooseStreams';

/** The versions of an item and the tracks of the one in force, each as a menu. */
export function listStreamFacts(item: BaseItemDto, choice: StreamChoice, onChoose: (choice: StreamChoice) => void) {
  const { source, streams } = chooseStreams(item, choice);
  // Another version has tracks of its own.
  const facts = listVersions(item, source?.id, sourceId => onChoose({ sourceId, video: choice.video }));
  const { videoStreamIndex, audioStreamIndex, subtitleStreamIndex } = streams;
  const kinds = [
    { kind: 'video', label: texts.video, index: videoStreamIndex, none: [] },
    { kind: 'audio', label: texts.audio, index: audioStreamIndex, none: [] },
    {
      kind: 'subtitle',
      label: texts.subtitle,
      index: subtitleStreamIndex,
      none: [{ value: -1, text: texts.disabled }],
    },
  ] as const;
  for (const { kind, label, index, none } of kinds) {
    const tracks = streamsOfType(source?.mediaStreams, kind);
    if (tracks.length === 0) continue;
    const options = tracks.map((track, at) => ({
      value: track.index ?? -1,
      text: trackTitle(track) || resolutionOf(track) || `${label} ${at + 1}`,
    }));
    const choose = (value: number) => onChoose({ ...choice, sourceId: source?.id, [kind]: value });
    facts.push(factOf(label, [...none, ...options], index, choose));
  }
  return facts;
}

const resolutionOf = (track: MediaStream) => (track.type === 'video' ? resolutionLabel(track) : undefined);

function factOf<Value>(
  label: string,
  options: readonly { value: Value; text: string }[],
  value: Value | undefined,
  onChange: (value: Value) => void,
) {
  return { label, value: <ChoiceMenu {...{ label, options, value, onChange }} /> };
}
