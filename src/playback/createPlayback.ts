import { atom } from 'jotai';
import type { Account } from '../session/Account';
import { askSession } from './askSession';
import { createChoices } from './createChoices';
import { createReports } from './createReports';
import { createSkips } from './createSkips';
import { createTimes } from './createTimes';
import { nameTrouble } from './nameTrouble';
import { currentEntryOf, nextIndexOf, type PlaybackState, STOPPED } from './PlaybackState';
import type { PlaybackTrouble } from './PlaybackTrouble';
import type { PlayItemsIntent } from './PlayItemsIntent';
import { createQueue } from './queue/createQueue';
import { holdsSongs, isContainer } from './queue/expandItem';
import { findEntries } from './queue/findEntries';
import { listIntros } from './queue/listIntros';
import { createItemEntry, type QueueEntry } from './queue/QueueEntry';
import type { Surroundings } from './Surroundings';
import { chosenIn, type HandedOverStreams } from './streams/chosenIn';
import type { Stream } from './streams/findStream';
import { createBookReader, isBook } from './targets/createBookReader';
import { createLocalPlayer } from './targets/local/createLocalPlayer';
import type { CreateTarget, PlaybackTarget, Start, TargetNews, VideoPlayerType } from './targets/PlaybackTarget';
import type { HandedOver } from './windows/playbackStateJson';

/** From here on, "previous" begins the entry again. */
const RESTART_FROM_SECONDS = 20;
/** Nobody notices a screen that comes so much later, and most servers have answered by then. */
const LONGEST_SILENCE_MS = 60;
/** Until then a film plays on where it is, while a server converts it anew for this machine. */
const LONGEST_WAY_BACK_MS = 30_000;
/** When so many in a row can't be played, it isn't their fault. */
const MOST_PASSED_OVER = 10;
/** The queue, and all that can be done while something plays. */
export function createPlayback(surroundings: Surroundings) {
  const { store, readAccount, isLent, log } = surroundings;
  const stateAtom = atom<PlaybackState>(STOPPED);
  const read = () => store.get(stateAtom);
  const times = createTimes(store, () => read().status === 'Playing');
  const show = (changes: Partial<PlaybackState>) => {
    store.set(stateAtom, state => ({ ...state, ...changes }));
    times.run();
  };
  const reports = createReports({
    ...surroundings,
    async pause() {
      if (target.type !== 'receiver') await playback.setPaused(true); // that doesn't sleep with this machine
    },
    isElsewhere: () => store.get(isElsewhereAtom),
  });
  const followReports = () => reports.follow(times.read().seconds, read());
  const local = createLocalPlayer(
    surroundings,
    listenTo(() => local),
  );
  const reader = createBookReader(
    surroundings,
    listenTo(() => reader),
  );
  /** What the user wants films and songs to play. Books are read on this machine. */
  let chosenTarget: PlaybackTarget = local;
  const targetOf = ({ item }: QueueEntry) => (isBook(item) ? reader : chosenTarget);
  /** What plays now. */
  let target: PlaybackTarget = local;
  /** Absent for this machine. */
  const targetNameAtom = atom<string>();
  const playerTypeAtom = atom<VideoPlayerType>('engine');
  /** The picture isn't here. */
  const isElsewhereAtom = atom(get => ['receiver', 'window'].includes(get(playerTypeAtom)));
  /** As another target has told. */
  const farStreamAtom = atom<Stream>();
  const streamAtom = atom(get => get(get(playerTypeAtom) === 'engine' ? local.streamAtom : farStreamAtom));
  /** While another target plays, with a volume of its own. */
  let volumeHere: Pick<PlaybackState, 'currentVolume' | 'isMuted'> | undefined;
  const skips = createSkips(store, {
    readSeconds: () => times.read().seconds,
    readDuration: () => times.read().durationSeconds,
    isQuick: () => target === local && store.get(local.streamAtom)?.isTranscoded === false,
    seek: seconds => target.seek(seconds),
  });
  const choices = createChoices({
    ...surroundings,
    read,
    show,
    readTarget: () => target,
    followReports,
    followHere: local.settings.follow,
  });
  const queue = createQueue({ ...surroundings, read, edit, keepTracks: local.keepTracks });
  /** What is being looked up. A second press on the same means nothing else. */
  let choosing: PlayItemsIntent | undefined;
  /** Whoever has chosen it waits for it no longer. */
  let letGo = () => {};
  let comingBack: Promise<void> | undefined;
  /** What couldn't be looked up: to try it again means to look again. */
  let failed: PlayItemsIntent | undefined;
  /** The user has chosen it, or watches it. All else has begun by itself, and is passed over where it can't be played. */
  let wanted: QueueEntry | undefined;
  let passedOver = 0;

  const playback = {
    /** Changes with what the user does, and with each new entry. */
    stateAtom,
    timesAtom: times.timesAtom,
    /** Where it is right now. The atom changes only some times a second. */
    readSeconds: times.readSeconds,
    targetNameAtom,
    playerTypeAtom,
    isElsewhereAtom,
    /** How the current entry comes. */
    streamAtom,
    /** Where the player's pictures come from. */
    picturesAtom: local.picturesAtom,
    subtitleLinesAtom: local.subtitleLinesAtom,
    areSubtitlesDrawnAtom: local.settings.areSubtitlesDrawnAtom,
    filmSizeAtom: local.settings.filmSizeAtom,
    /** What really sounds, and what else could. */
    audioDeviceAtom: local.settings.audioDeviceAtom,
    audioDevicesAtom: local.settings.audioDevicesAtom,
    /** What the picture is drawn with, whatever was asked for. */
    toneMappingAtom: local.settings.toneMappingAtom,
    /** What the reader shows. */
    bookAtom: reader.bookAtom,
    /** The user has turned to this place, from 0 to 1. */
    readTo: reader.readTo,
    /** How far the user is about to jump. */
    pendingSkipAtom: skips.pendingAtom,
    /** For a moment after the last one, too. */
    isSkippingAtom: skips.isSkippingAtom,

    warmUp: local.warmUp,

    /**
     * Hands over what plays, with its place and its queue. Without a target it comes back to this machine. False where the
     * target can't play it: then it goes on here.
     */
    async playOn(create?: CreateTarget, wasPaused?: boolean): Promise<boolean> {
      const playing = currentEntryOf(read());
      const entry = isBook(playing?.item) ? undefined : playing; // a book stays where it is read
      const next: PlaybackTarget = create ? create(listenTo(() => next)) : local;
      if (entry && next.prepare) await times.meet(seconds => next.prepare!(entry, { seconds, streams: readStreams() }));
      if (currentEntryOf(read()) !== playing) {
        await next.stop(); // something else was chosen meanwhile
        return true;
      }
      const [before, seconds, state] = [chosenTarget, Math.max(0, times.readSeconds()), read()];
      const streams = readStreams();
      chosenTarget = next;
      if (target !== reader) switchTo(next);
      if (before === local) volumeHere = { currentVolume: state.currentVolume, isMuted: state.isMuted };
      if (next === local) show({ ...(before.type !== 'window' && volumeHere), isAside: false });
      const leaveBefore = async () => {
        await (before === local && next.type === 'window' ? local.rest() : before.stop());
        before.leave?.();
      };
      const isReady = before.type === 'window' || next.prepare !== undefined;
      if (!isReady) await leaveBefore();
      if (next === local) await local.followSpeed(); // it may have changed elsewhere
      const isSame = entry !== undefined && currentEntryOf(read()) === entry;
      const isPaused = wasPaused ?? state.isPaused;
      const isPlaying = !isSame || (await playAt(read().currentItemIndex!, { seconds, isPaused, streams }));
      // Both play for a moment, as a silence would be heard.
      if (isReady && before !== target) leaveBefore().catch(error => log('It did not stop', error));
      if (isPlaying || !create || target !== next) return true;
      await playback.playOn(undefined, isPaused);
      return false;
    },

    /** As `playOn()`, but it goes on there until it can go on here. */
    takeBack(): Promise<void> {
      comingBack ??= bringBack().finally(() => {
        comingBack = undefined;
      });
      return comingBack;
    },

    /** Another window lets it go from there. */
    waitAt: local.waitAt,

    setAside: (isAside: boolean) => show({ isAside }),

    /** Goes on with what another window has handed over. */
    async takeOver({ state, positionMs, mediaSourceId }: HandedOver): Promise<void> {
      const isPaused = state.status === 'Paused';
      store.set(stateAtom, { ...state, isPaused, status: 'Buffering' });
      await Promise.all([target.followVolume?.(), target.followSpeed?.()]);
      const streams = { ...chosenIn(state, { entry: currentEntryOf(state) }), mediaSourceId };
      await playAt(state.currentItemIndex ?? 0, { seconds: positionMs / 1000, isPaused, streams });
    },
    /** The window to which it belongs has changed the queue. What plays goes on. */
    followOwner(owner: PlaybackState): void {
      const { queue, repeatMode } = owner;
      const playing = currentEntryOf(read());
      const isSame = currentEntryOf(owner)?.id === playing?.id; // it may stand in the queue twice
      const currentItemIndex = isSame ? owner.currentItemIndex! : queue.findIndex(({ id }) => id === playing?.id);
      if (!playing || currentItemIndex < 0) return;
      edit({ queue: queue.with(currentItemIndex, playing), currentItemIndex, repeatMode });
    },

    /** Ends what plays and begins with the chosen item. */
    async playItems(intent: PlayItemsIntent): Promise<boolean> {
      const account = readAccount();
      if (!account || intent.items.length === 0) return false;
      if (choosing && nameIntent(choosing) === nameIntent(intent)) return false;
      forgetChoice();
      choosing = intent;
      const closed = new Promise<false>(resolve => {
        letGo = () => resolve(false);
      });
      try {
        return await Promise.race([choose(account, intent), closed]);
      } catch (error) {
        log('Nothing could be played', error);
        if (choosing !== intent) return false; // closed meanwhile
        failed = intent;
        show({ status: 'Error', trouble: nameTrouble(error) });
        return false;
      } finally {
        if (choosing === intent) choosing = undefined;
      }
    },

    /** For what is ready to play, such as trailers. */
    playEntries(queue: readonly QueueEntry[], seconds = 0, index = 0): Promise<boolean> {
      forgetChoice();
      void forgetLimit();
      begin(queue, index);
      return playAt(index, { seconds });
    },

    enqueue: queue.enqueue,
    playNext: queue.playNext,
    playLast: queue.playLast,
    moveEntry: queue.moveEntry,
    removeEntry: queue.removeEntry,
    setRepeatMode: queue.setRepeatMode,
    toggleShuffle: queue.toggleShuffle,

    playAt,
    /** What plays already keeps its place. */
    async goTo(index: number): Promise<void> {
      const { currentItemIndex, status, isPaused } = read();
      if (index !== currentItemIndex) await playAt(index);
      else if (status === 'Error') await playback.retry();
      else if (isPaused) await playback.setPaused(false);
    },
    /** A book has nothing before or after it: it would begin anew, and the place in it be lost. */
    async next(): Promise<void> {
      if (target === reader) return;
      const next = nextIndexOf(read());
      if (next !== undefined) await playAt(next);
    },
    async previous(): Promise<void> {
      if (target === reader) return;
      const { currentItemIndex = 0, status } = read();
      const beginsAgain = status !== 'Error' && times.read().seconds >= RESTART_FROM_SECONDS;
      if (currentItemIndex < 1 || beginsAgain) await target.seek(0);
      else await playAt(currentItemIndex - 1);
    },
    /** After a failure, from where it was. */
    retry: () => playAgain(),
    /** The same by itself. What the user has paused meanwhile keeps still. */
    goOn: () => playAgain(read().isPaused),

    async togglePause(): Promise<void> {
      const { status, isPaused } = read();
      if (status !== 'Stopped' && status !== 'Error') await playback.setPaused(!isPaused);
    },
    async setPaused(isPaused: boolean): Promise<void> {
      show({ isPaused });
      await target.setPaused(isPaused);
    },
    seek(seconds: number): Promise<void> {
      skips.forget();
      return target.seek(seconds);
    },
    /** Several soon after each other become one jump. A book is hardly a second long: its place would be lost. */
    skip(seconds: number): void {
      if (target !== reader) skips.skip(seconds);
    },

    ...choices,
    resize: local.settings.resize,
    liftSubtitles: local.settings.liftSubtitles,
    setToneMapping: local.settings.setToneMapping,
    /** Fails where nothing can be heard from it. Then the one before goes on. */
    setAudioDevice: local.settings.setAudioDevice,

    /** What the server knows of what plays here. */
    askSession: () => askSession(readAccount(), currentEntryOf(read()), store.get(local.streamAtom)),

    /** By the index of the server's stream; -1 for none. */
    async selectStream(type: 'audio' | 'subtitle', index: number): Promise<void> {
      await target.selectStream?.(type, index);
    },

    /** Without a limit the server sends what it can. Fails where it refuses; then all stays as it was. */
    async changeStreamQuality(limit: number | undefined): Promise<void> {
      const playing = currentEntryOf(read())?.key;
      await target.limitStream?.(limit);
      const isSame = playing && playing === currentEntryOf(read())?.key; // else it was closed meanwhile
      if (isSame) await surroundings.bitrateLimit.store(limit);
    },

    followMarks: reports.followMarks,
    /** The window is about to go. */
    leave: reports.leave,

    /** What is chosen next plays on this machine. */
    async close(): Promise<void> {
      const wasReading = target === reader;
      await finish();
      if (!wasReading && chosenTarget !== local) await playback.playOn();
    },
  };
  return playback;

  function playAgain(isPaused?: boolean): Promise<boolean> {
    if (failed) return playback.playItems(failed);
    return playAt(read().currentItemIndex ?? 0, { seconds: times.read().seconds, isPaused });
  }

  async function bringBack(): Promise<void> {
    const entry = currentEntryOf(read());
    if (!entry || chosenTarget === local) return;
    const isReady = times.meet(async seconds => {
      if (chosenTarget !== local) await local.getReady(entry, { seconds, streams: readStreams() }); // else it plays here by now
    });
    await Promise.race([isReady, wait(LONGEST_WAY_BACK_MS)]).catch(error => log('It begins here anew', error));
    if (chosenTarget !== local) await playback.playOn();
    else if (!currentEntryOf(read())) await local.stop(); // closed meanwhile
  }

  /** The version, the sound and the subtitles that play now, wherever that is. */
  function readStreams(): HandedOverStreams {
    return chosenIn(read(), { entry: currentEntryOf(read()), stream: store.get(streamAtom) });
  }

  function forgetChoice(): void {
    choosing = undefined;
    letGo();
  }

  async function finish(): Promise<void> {
    forgetChoice();
    failed = undefined;
    queue.forget();
    skips.forget();
    reports.end();
    reset({});
    local.forgetAhead();
    await Promise.all([stop(), forgetLimit()]);
  }

  /** It was for what has played until now. */
  async function forgetLimit(): Promise<void> {
    if (isLent() || surroundings.bitrateLimit.read() === undefined) return;
    await surroundings.bitrateLimit.store(undefined).catch(() => {}); // the host tells of a full disk
  }

  async function choose(account: Account, intent: PlayItemsIntent): Promise<boolean> {
    const { playlist, ...what } = intent;
    const { items, startIndex, startPositionMs, shuffle, ...chosen } = what;
    const only = items.length === 1 ? items[0] : undefined;
    const isList = only !== undefined && isContainer(only);
    const isHere = chosenTarget === local && !isBook(only);
    if (isHere) void local.warmUp();
    const [finding, forgetting] = [findEntries(account, what), forgetLimit()];
    const isFilm = !isList && only?.mediaType === 'video';
    const isSlow = isFilm && !(await Promise.race([finding, wait(LONGEST_SILENCE_MS)]));
    if (choosing !== intent) return false;
    // The user sees at once what was chosen, and can close it.
    if (isList) begin([{ ...createItemEntry(only, { chosen }), isVideo: !holdsSongs(only) }], 0, intent);
    if (isSlow) begin([createItemEntry(only, { chosen })], 0, intent);
    const { entries: found, index, seconds } = await finding;
    await forgetting; // before the server is asked for the stream
    if (choosing !== intent) return false; // closed meanwhile
    const key = isSlow && currentEntryOf(read())?.key; // else the screen would begin anew
    const entries = key ? found.with(index, { ...found[index]!, key }) : found;
    const entry = entries[index]!;
    const isFromTheBeginning = index === 0 && seconds === 0;
    const introsToCome =
      isFromTheBeginning && surroundings.isServerReachable() ? listIntros(account, entry.item!).catch(() => []) : []; // it plays without them
    const answers = Promise.all([isHere ? local.askAhead(entry) : undefined, introsToCome]);
    await Promise.race([answers, wait(LONGEST_SILENCE_MS)]); // drawing the screen would hold the film up
    if (choosing !== intent) return false;

    const isPaused = (isList || isSlow) && read().isPaused; // the user sees it already
    begin(entries, index, intent);
    show({ isPaused });
    const intros = queue.createEntries(await introsToCome).map(intro => ({ ...intro, isBeforeFilm: true }));
    if (choosing !== intent) return false;
    if (currentEntryOf(read()) !== entry) return true; // the user has gone on to another entry meanwhile
    if (intros.length > 0) show({ queue: [...intros, ...entries], currentItemIndex: 0 });
    // A playlist names only the first file of a film, which may begin in another one.
    if (playlist) void queue.surround(entries[0]!, playlist);
    else if (only && !isList) void queue.appendFollowing(entry);
    const first = currentEntryOf(read());
    wanted = entry;
    const isPlaying = await playAt(read().currentItemIndex!, { seconds, isPaused: read().isPaused }, false);
    if (!isPlaying && currentEntryOf(read()) === first) failed = intent; // what belongs to it may be missing too
    return isPlaying;
  }

  function begin(entries: readonly QueueEntry[], currentItemIndex: number, intent?: PlayItemsIntent): void {
    reports.end();
    void stop(); // what plays would go on until the server has answered
    queue.forget();
    const { isVideo, item } = entries[currentItemIndex] ?? {};
    reset({
      queue: entries,
      currentItemIndex,
      status: 'Buffering',
      repeatMode: isVideo || item?.type === 'audioBook' ? 'RepeatNone' : 'RepeatAll',
      ...(intent && originOf(intent)),
    });
    if (store.get(playback.toneMappingAtom) !== 'auto') void playback.setToneMapping('auto'); // it was for another film
  }

  function stop(): Promise<unknown> {
    const stopping = Promise.all([target.stop(), target !== local && local.stop()]); // which may have kept the film ready
    if (chosenTarget.endsWithFilm) chosenTarget = local;
    if (target !== chosenTarget) switchTo(chosenTarget);
    return stopping;
  }

  /** From here on nobody listens to the one before. */
  function switchTo(next: PlaybackTarget): void {
    target = next;
    store.set(farStreamAtom, undefined);
    store.set(targetNameAtom, next.name);
    store.set(playerTypeAtom, next.type);
  }

  /** What belongs to the user and not to the film stays. */
  function reset(changes: Partial<PlaybackState>): void {
    const { playbackRate, currentVolume, isMuted } = read();
    const videoDisplayMode = surroundings.fitMode.read();
    store.set(stateAtom, { ...STOPPED, videoDisplayMode, playbackRate, currentVolume, isMuted, ...changes });
  }

  async function playAt(index: number, start: Start = { seconds: 0 }, isWanted = true): Promise<boolean> {
    const entry = read().queue[index];
    if (!entry || !(entry.url || readAccount())) return false;
    if (isWanted) wanted = entry;
    skips.forget();
    if (!start.streams) reports.end(entry.isFurtherPart); // else it only moves
    failed = undefined;
    show({ currentItemIndex: index, status: 'Buffering', isPaused: start.isPaused, trouble: undefined });
    forgetSpeed(entry);
    if (target !== targetOf(entry)) {
      void target.stop();
      switchTo(targetOf(entry));
    }
    const player = target;
    try {
      await player.play(entry, start);
      return true;
    } catch (error) {
      log('It could not be played', error);
      return currentEntryOf(read()) === entry && target === player && fail(nameTrouble(error));
    }
  }

  /** It was chosen for a film, and nobody could change it while a song plays. */
  function forgetSpeed({ isVideo }: QueueEntry): void {
    if (!isVideo && read().playbackRate !== 1) void playback.setSpeed(1);
  }

  /** One broken song doesn't end the music, and no intro keeps its film from starting. */
  async function fail(trouble: PlaybackTrouble): Promise<boolean> {
    const { queue, isPaused } = read();
    const [entry, next] = [currentEntryOf(read()), nextIndexOf(read())];
    const isItsFault = trouble === 'unplayable' || trouble === 'brokenOff';
    const isWanted = entry === wanted || entry?.isFurtherPart;
    const isDecided = target.type === 'window'; // by the same rule, there
    const canGoOn = next !== undefined && queue[next] !== entry && passedOver < MOST_PASSED_OVER;
    if (!entry || !isItsFault || isWanted || isDecided || !canGoOn) {
      show({ status: 'Error', trouble });
      return false;
    }
    passedOver++;
    surroundings.tell('passedOver', entry.title);
    return playAt(next, { seconds: 0, isPaused }, false);
  }

  function noteSuccess(): void {
    const entry = currentEntryOf(read());
    passedOver = 0;
    if (entry?.isBeforeFilm) return;
    wanted = entry?.item?.type === 'audio' ? undefined : entry; // nobody looks at a song that can be heard
  }

  function edit(changes: Partial<PlaybackState>): void {
    show(changes);
    target.followQueue();
  }

  /** Whoever doesn't play any more is not heard. */
  function listenTo(readSource: () => PlaybackTarget): TargetNews {
    const hear =
      <Told extends unknown[]>(act: (...told: Told) => void) =>
      (...told: Told) => {
        if (readSource() === target) act(...told);
      };
    return {
      read,
      readTimes: times.read,
      tellTimes: hear((changes, isAhead) => {
        times.tell(changes, isAhead);
        if (changes.seconds !== undefined) followReports();
      }),
      tellStatus: hear(status => {
        const isPaused = status === 'Buffering' ? read().isPaused : status === 'Paused';
        show({ status, isPaused, trouble: undefined });
        if (status === 'Playing') noteSuccess();
        followReports();
      }),
      tellTrouble: hear(trouble => void fail(trouble)),
      tellStreams: hear(streams => {
        show(streams);
        followReports();
      }),
      tellVolume: hear((currentVolume, isMuted) => show({ currentVolume, isMuted })),
      started: hear(stream => {
        store.set(farStreamAtom, stream);
        const [entry, account] = [currentEntryOf(read()), readAccount()];
        if (entry && account) reports.begin({ entry, account, stream, seconds: times.read().seconds }, read());
        void queue.insertParts().then(() => target.followQueue());
      }),
      movedOn: hear(entry => {
        reports.end();
        skips.forget(); // the jump was meant for the one before
        if (target !== local) void local.stop();
        show({ currentItemIndex: read().queue.indexOf(entry) });
        forgetSpeed(entry);
      }),
      gone: () => void (readSource() === chosenTarget && playback.playOn()), // also while a book is read here
      ranOut: hear(() => {
        const next = nextIndexOf(read());
        if (next !== undefined) return void playAt(next, undefined, false);
        if (!isLent()) return void finish();
        show({ status: 'Stopped' }); // the window to which it belongs closes it
      }),
    };
  }
}

/** The same for all presses that mean the same. */
const nameIntent = (intent: PlayItemsIntent): string =>
  JSON.stringify({ ...intent, items: intent.items.map(({ id }) => id) });

/** Where the queue comes from. */
function originOf({ items, shuffle = false }: PlayItemsIntent): Partial<PlaybackState> {
  const initiator = items.length === 1 ? items[0] : undefined;
  const isNamed = initiator !== undefined && isContainer(initiator);
  const playbackInitMode = isNamed ? (shuffle ? 'ShuffleItem' : 'Item') : shuffle ? 'Shuffle' : 'Unknown';
  return { isShuffling: shuffle, initiator, playbackInitMode };
}

const wait = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms));
