import { type ComponentProps, use, useState } from 'react';
import { IconButton } from '../ui/controls/IconButton';
import { MediaRow } from '../ui/rows/MediaRow';
import { Example } from './Example';
import { loadSampleTitles } from './loadSampleTitles';
import { Section } from './Section';

const doNothing = () => {};

export function MediaRowExamples() {
  const { albums, episodes } = use(loadSampleTitles());
  const [isTicked, tick] = useState(true);
  const song: ComponentProps<typeof MediaRow> = {
    id: 'song',
    number: 2,
    picture: albums[0]!.picture,
    title: 'Harbour Lamps',
    subtitle: 'Ada Quill Trio',
    onOpen: doNothing,
    children: (
      <>
        3:12
        <IconButton icon="more_vert" label="Options" />
      </>
    ),
  };
  const download: ComponentProps<typeof MediaRow> = {
    id: 'download',
    picture: episodes[0]!.picture,
    shape: 'thumb',
    title: 'Fathom Line',
    subtitle: '18 MB/s - 1 minute left',
    onOpen: doNothing,
  };
  const device = { id: 'device', icon: 'tv', shape: 'round', title: 'Living room' } as const;
  const rows: Record<string, ComponentProps<typeof MediaRow>> = {
    rest: song,
    hover: song,
    focus: song,
    'plays, or where the user is': { ...song, isCurrent: true },
    'plays, and was paused': { ...song, isCurrent: 'paused' },
    selected: { ...song, isSelected: true },
    'in hand': { ...song, isDragged: true },
    disabled: { ...song, isDisabled: true },
    'on its way': {
      ...download,
      progress: 62,
      children: (
        <>
          <IconButton icon="pause" label="Pause" />
          <IconButton icon="close" label="Cancel" />
        </>
      ),
    },
    'half seen': { ...download, subtitle: 'Season 1, Episode 2', isUnwatched: true, playedPercent: 41 },
    paused: { ...download, subtitle: 'Paused', progress: 41, isPaused: true },
    failed: {
      ...download,
      problem: 'The disk is full. 1.2 GB more are needed.',
      children: <IconButton icon="refresh" label="Retry" />,
    },
    'ticked by a press anywhere': { ...device, subtitle: '8 episodes', icon: undefined, isTicked, onTick: tick },
    'opens, and can be ticked': { ...device, subtitle: 'Playing', isTicked, onTick: tick, onOpen: doNothing },
    'one line': { id: 'chapter', title: 'The Second Keeper', onOpen: doNothing, children: '52' },
    'without a picture': { ...song, picture: undefined, icon: 'music_note', title: 'A title '.repeat(20) },
  };
  return (
    <Section name="Media rows" rule="Picture or number, two lines, what can be done at the end.">
      {Object.entries(rows).map(([caption, row]) => (
        <Example
          key={caption}
          caption={caption}
          state={caption === 'hover' || caption === 'focus' ? caption : undefined}
          width="wide"
        >
          <ul>
            <MediaRow {...row} />
          </ul>
        </Example>
      ))}
    </Section>
  );
}
