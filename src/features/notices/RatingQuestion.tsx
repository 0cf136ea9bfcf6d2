import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import { Modal } from '../../ui/controls/Modal';
import { Icon } from '../../ui/Icon';
import styles from './RatingQuestion.module.css';

export type RatingAnswer = 'good' | 'bad';

interface RatingQuestionProps {
  onAnswer(answer: RatingAnswer): void;
  onClose(): void;
}

/** Asks how the app has been. */
export function RatingQuestion({ onAnswer, onClose }: RatingQuestionProps) {
  const give = (close: () => void, answer: RatingAnswer) => () => {
    close();
    onAnswer(answer);
  };
  return (
    <Modal
      title={texts.howWasYourExperience}
      image={
        <div className={styles.picture}>
          <div className={styles.ring}>
            <Icon name="star" isFilled className={styles.star} />
          </div>
        </div>
      }
      onClose={onClose}
      footer={close => (
        <div className={styles.answers}>
          <Button kind="tonal" icon="thumb_down" aria-label={texts.itWasNotGood} onClick={give(close, 'bad')} />
          <Button
            kind="filled"
            icon="thumb_up"
            aria-label={texts.itWasGood}
            data-first=""
            onClick={give(close, 'good')}
          />
          <Button kind="text" className={styles.later} onClick={close}>
            {texts.maybeLater}
          </Button>
        </div>
      )}
    >
      <p className={styles.words}>{texts.experienceExplained}</p>
    </Modal>
  );
}
