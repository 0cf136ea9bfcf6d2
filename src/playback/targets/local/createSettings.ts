import { atom } from 'jotai';
import { drawnSubtitlesOf } from '../../../common/drawnSubtitlesOf';
import { filmSizeOf } from '../../../common/filmSizeOf';
import type { AudioDevice, PlayerCalls, PlayerState, PlayerView, Size } from '../../../platform/Player';
import { type PlaybackState, STOPPED } from '../../PlaybackState';
import type { Surroundings } from '../../Surroundings';
import type { ToneMapping } from '../../ToneMapping';

interface Player extends Pick<Surroundings, 'store'> {
  readState(): PlaybackState;
  call(work: (player: PlayerCalls) => Promise<unknown>): Promise<void>;
}

type Place = Size & { scale: number; isApart?: boolean };

/** What the user can set at the player of this machine, and what that makes of it. */
export function createSettings({ store, readState, call }: Player) {
  /** The film as it is seen. */
  const filmSizeAtom = atom<Size>();
  /** By the player, with what else stands in the picture. They can't be moved sideways. */
  const areSubtitlesDrawnAtom = atom(false);
  const audioDevicesAtom = atom<readonly AudioDevice[]>([]);
  /** Absent while nothing can be heard. */
  const audioDeviceAtom = atom<AudioDevice>();
  const toneMappingAtom = atom<ToneMapping>('auto');
  let engine: Partial<PlayerState> = {};
  /** What the player was told last. */
  let told: Record<string, unknown> = {};
  /** Of the film, on the screen. */
  let place: Place | undefined;
  let coveredHeight = 0;
  let audioDevice: string | undefined;

  const settings = {
    filmSizeAtom,
    areSubtitlesDrawnAtom,
    audioDevicesAtom,
    audioDeviceAtom,
    toneMappingAtom,

    /** A new player knows nothing yet. */
    async begin(calls: PlayerCalls): Promise<void> {
      told = {};
      engine = {};
      store.set(toneMappingAtom, 'auto');
      await tell(calls);
      if (audioDevice) await calls.setAudioDevice(audioDevice).catch(() => {}); // it has gone meanwhile
    },
    /** The user has changed something. */
    follow: () => call(tell),

    hear(changes: Partial<PlayerState>): void {
      engine = { ...engine, ...changes };
      const { 'track-list': tracks = [], 'video-params': film = null, 'audio-device-list': devices = NONE } = engine;
      if ('video-params' in changes || 'track-list' in changes) {
        store.set(filmSizeAtom, filmSizeOf({ 'track-list': tracks, 'video-params': film }));
        store.set(areSubtitlesDrawnAtom, drawnSubtitlesOf(tracks) !== undefined);
      }
      const isSilent = engine['current-ao'] === 'null';
      store.set(audioDevicesAtom, devices);
      store.set(audioDeviceAtom, isSilent ? undefined : devices.find(({ name }) => name === engine['audio-device']));
    },

    /** `scale`: so many of its pixels make one of the page. `isApart`: the page can show nothing over it. */
    async resize(size: Size, scale = 1, isApart?: boolean): Promise<void> {
      place = { ...size, scale, isApart };
      await settings.follow();
    },
    /** So much of the page lies over the film's lower end. */
    async liftSubtitles(height: number): Promise<void> {
      coveredHeight = height;
      await settings.follow();
    },
    async setToneMapping(mode: ToneMapping): Promise<void> {
      await call(async player => store.set(toneMappingAtom, (await player.setToneMapping(mode)) as ToneMapping));
    },
    async setAudioDevice(name: string): Promise<void> {
      await call(player => player.setAudioDevice(name));
      audioDevice = name;
    },
  };
  return settings;

  async function tell(player: PlayerCalls): Promise<void> {
    const state = readState();
    const properties = listProperties(state);
    const view = place && describeView(state, place, coveredHeight);
    const changes = Object.entries(properties).filter(([name, value]) => told[name] !== value);
    const isViewNew = view && JSON.stringify(view) !== told.view;
    told = { ...properties, view: JSON.stringify(view) };
    await Promise.all([
      isViewNew && player.setView(view),
      ...changes.map(([name, value]) => player.setProperty(name, value)),
    ]);
  }
}

const NONE: readonly AudioDevice[] = [];

/** By libmpv's own names. */
const listProperties = (state: PlaybackState) => ({
  volume: state.currentVolume,
  mute: state.isMuted,
  speed: Math.min(2, Math.max(0.5, state.playbackRate)), // the user may wish for more than the player can do well
  'sub-delay': state.subtitleDelayMs / 1000,
  'sub-scale': state.subtitleScaleFactor / STOPPED.subtitleScaleFactor,
});

function describeView(state: PlaybackState, { scale, ...place }: Place, coveredHeight: number): PlayerView {
  const { videoDisplayMode: fit, subtitleOffset } = state;
  return {
    ...place,
    fit: fit === 'none' || fit === 'scaleDown' ? 'contain' : fit, // nobody can choose them here
    subtitleShift: (subtitleOffset.dy * scale) / place.height,
    covered: (coveredHeight * scale) / place.height,
  };
}
