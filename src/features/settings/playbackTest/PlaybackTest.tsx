import { useEffect, useState } from 'react';
import { appLogger } from '../../../core/appLogger';
import { texts } from '../../../l10n';
import { Answers } from '../../../ui/controls/Answers';
import { Button } from '../../../ui/controls/Button';
import { Modal } from '../../../ui/controls/Modal';
import { MissingParts } from '../../machineParts';
import { CLIPS } from './CLIPS';
import { ClipPictures } from './ClipPictures';
import { type ClipState, createClipPlayer } from './createClipPlayer';
import styles from './PlaybackTest.module.css';
import { TestResults } from './TestResults';

interface PlaybackTestProps {
  kind: 'video' | 'audio';
  onClose(): void;
}

/** Plays one clip after the other, and asks each time whether the user sees or hears it. */
export function PlaybackTest({ kind, onClose }: PlaybackTestProps) {
  const clips = CLIPS[kind];
  const [answers, setAnswers] = useState<readonly boolean[]>([]);
  const [{ stage, complaint, address }, setState] = useState<ClipState>({ stage: 'waiting' });
  const [player] = useState(() => createClipPlayer(changes => setState(state => ({ ...state, ...changes }))));
  useEffect(() => player.close, [player]);
  useEffect(() => {
    if (complaint) appLogger.error(` ${kind} test error ${complaint}`);
  }, [kind, complaint]);

  const clip = clips[answers.length];
  if (!clip) {
    return (
      <Modal
        key="results"
        placement="middle"
        title={texts.testsCompleted}
        subtitle={texts.hereAreYourResults}
        onClose={onClose}
        footer={close => <Answers onClick={close}>{texts.done}</Answers>}
      >
        <TestResults clips={clips} answers={answers} />
      </Modal>
    );
  }

  const answer = (isPlaying: boolean) => () => {
    setAnswers([...answers, isPlaying]);
    void player.stop();
  };
  const play = () => player.play(clip.address);
  const playText = kind === 'video' ? texts.playVideo : texts.playSound;
  const hasPlayed = stage === 'playing' || stage === 'ended';
  return (
    <Modal
      placement="middle"
      title={texts.testNumber(answers.length + 1, clips.length)}
      onClose={onClose}
      footer={
        <>
          {stage === 'ended' && (
            <Button kind="text" icon="replay" onClick={play}>
              {playText}
            </Button>
          )}
          <Answers
            cancelText={texts.no}
            onCancel={hasPlayed || stage === 'failed' ? answer(false) : undefined}
            isBusy={stage === 'opening'}
            onClick={hasPlayed ? answer(true) : play}
          >
            {hasPlayed ? texts.yes : playText}
          </Answers>
        </>
      }
    >
      <div className={styles.test}>
        <p>{kind === 'video' ? texts.isVideoPlaying : texts.isSoundPlaying}</p>
        <MissingParts />
        {kind === 'video' && <ClipPictures address={address} areShown={hasPlayed} />}
        <p className={styles.clip} role="status">
          {hasPlayed && texts.playingFormat(clip.ending)}
          {hasPlayed && clip.codec && <span className={styles.codec}>{clip.codec}</span>}
        </p>
        {complaint && <p className={styles.complaint}>{texts.errorMessage(complaint)}</p>}
      </div>
    </Modal>
  );
}
