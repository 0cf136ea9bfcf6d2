import { expect, it } from 'vitest';
import type { MediaStream } from '../../../api/jellyfin/models';
import { listTracks } from './listTracks';

const sound = (index: number, title: string) => ({ type: 'audio', index, title }) as MediaStream;
const FILM = [sound(1, 'English'), sound(2, 'French')];

it.each([
  ['the chosen sound', FILM, 2, 'Disabled English [French]'],
  ['none where all are off', FILM, -1, '[Disabled] English French'],
  ['nothing for the only sound of a live channel, which has no place', [sound(-1, 'Stereo')], undefined, ''],
])('ticks %s', (_, streams, chosen, list) => {
  const tracks = listTracks(streams, chosen);
  expect(tracks.map(({ name, isChosen }) => (isChosen ? `[${name}]` : name)).join(' ')).toBe(list);
});
