import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { texts } from '../../l10n';
import type { Receiver } from '../../platform/Receivers';
import { isFilmPlayingAtom } from '../../playback/isFilmPlayingAtom';
import { ListState } from '../../ui/cards';
import { Modal } from '../../ui/controls/Modal';
import { Spinner } from '../../ui/controls/Spinner';
import { InPlaceOfControls } from '../../ui/player/InPlaceOfControls';
import { MediaRow } from '../../ui/rows/MediaRow';
import styles from './CastSheet.module.css';
import { castTo } from './castTo';
import { useReceivers } from './useReceivers';

/** The receivers on the network. What is chosen plays on, there. */
export function CastSheet({ onClose }: { onClose(): void }) {
  const isOverFilm = useAtomValue(isFilmPlayingAtom);
  return (
    <Modal title={texts.castTo} subtitle={texts.selectADevice} shade={isOverFilm ? 'clear' : 'full'} onClose={onClose}>
      {close => (
        <InPlaceOfControls place="middle">
          <ReceiverList onDone={close} />
        </InPlaceOfControls>
      )}
    </Modal>
  );
}

function ReceiverList({ onDone }: { onDone(): void }) {
  const { receivers, state, search } = useReceivers();
  const [chosen, setChosen] = useState<Receiver>();
  const [problem, setProblem] = useState<string>();
  const attempt = useRef<AbortController>(undefined);
  useEffect(() => () => attempt.current?.abort(), []); // who closes it has changed their mind

  const choose = async (receiver: Receiver) => {
    attempt.current?.abort();
    attempt.current = new AbortController();
    const { signal } = attempt.current;
    setChosen(receiver);
    setProblem(undefined);
    try {
      await castTo(receiver, signal);
      if (!signal.aborted) onDone();
    } catch (error) {
      const isAway = (error as Error).message === 'unreachable';
      if (!signal.aborted) setProblem(isAway ? texts.couldNotConnectToDevice : texts.deviceRefuses);
    }
  };

  if (receivers.length === 0) {
    return (
      <div className={styles.blank}>
        {state === 'searching' && <Spinner />}
        {state === 'done' && (
          <ListState look="nothingFound" icon="cast" title={texts.noDevicesFound} onRetry={search} />
        )}
        {state === 'failed' && <ListState look="failed" title={texts.couldNotDiscoverDevices} onRetry={search} />}
      </div>
    );
  }
  return (
    <ul className={styles.receivers} aria-busy={state === 'searching'}>
      {receivers.map(receiver => {
        const { name, address, port, status, hasScreen } = receiver;
        const id = `${address}:${port}`;
        const isChosen = chosen?.address === address && chosen.port === port;
        const isComing = isChosen && !problem;
        return (
          <MediaRow
            key={id}
            id={id}
            title={name}
            icon={hasScreen ? 'tv' : 'speaker'}
            subtitle={isComing ? texts.castingToDevice : status || texts.deviceIsAvailable}
            problem={isChosen ? problem : undefined}
            onOpen={() => choose(receiver)}
          >
            {isComing && <Spinner isSmall />}
          </MediaRow>
        );
      })}
    </ul>
  );
}
