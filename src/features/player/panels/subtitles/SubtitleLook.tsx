import { useAtomValue } from 'jotai';
import { store } from '../../../../core/host';
import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import { FadingLine } from '../../../../ui/controls/FadingLine';
import { Stepper } from '../../../../ui/controls/Stepper';
import { SettingRow } from '../../../../ui/rows/SettingRow';
import styles from './SubtitleLook.module.css';

const SIZE_STEP = 0.01;
const DELAY_STEP_MS = 1000;
const MOVE_STEP_PX = 5;

const read = () => store.get(playback.stateAtom);
const resize = (step: number) => () => void playback.setSubtitleScaleFactor(read().subtitleScaleFactor + step);
const delay = (step: number) => () => void playback.setSubtitleDelay(read().subtitleDelayMs + step);
const move = (right: number, down: number) => () => {
  const { dx, dy } = read().subtitleOffset;
  void playback.setSubtitleOffset({ dx: dx + right, dy: dy + down });
};

/** Size, time and place of the subtitles, which change at once. */
export function SubtitleLook() {
  const { subtitleScaleFactor, subtitleDelayMs, subtitleOffset } = useAtomValue(playback.stateAtom);
  const areDrawn = useAtomValue(playback.areSubtitlesDrawnAtom);
  const { dx, dy } = subtitleOffset;
  return (
    <section className={styles.look} data-column="" aria-label={texts.adjustSubtitleDisplay}>
      <FadingLine className={styles.line} />
      <h3 className={styles.title}>{texts.adjustSubtitleDisplay}</h3>
      <SettingRow icon="format_size" label={texts.fontSize}>
        <Stepper
          value={`${Math.round(subtitleScaleFactor * 100)}%`}
          less={{ label: texts.decreaseFontSize, run: resize(-SIZE_STEP) }}
          more={{ label: texts.increaseFontSize, run: resize(SIZE_STEP) }}
        />
      </SettingRow>
      <SettingRow icon="schedule" label={texts.delay}>
        <Stepper
          value={`${Math.trunc(subtitleDelayMs / 1000)}s`}
          less={{ label: texts.decreaseDelay, run: delay(-DELAY_STEP_MS) }}
          more={{ label: texts.increaseDelay, run: delay(DELAY_STEP_MS) }}
        />
      </SettingRow>
      <SettingRow icon="swap_vert" label={texts.move}>
        <div className={styles.places}>
          {!areDrawn && ( // the player can't move those that it draws to the side
            <Stepper
              value={`${dx}px`}
              less={{ icon: 'chevron_left', label: texts.moveLeft, run: move(-MOVE_STEP_PX, 0) }}
              more={{ icon: 'chevron_right', label: texts.moveRight, run: move(MOVE_STEP_PX, 0) }}
            />
          )}
          <Stepper
            value={`${dy}px`}
            less={{ icon: 'keyboard_arrow_up', label: texts.moveUp, run: move(0, -MOVE_STEP_PX) }}
            more={{ icon: 'keyboard_arrow_down', label: texts.moveDown, run: move(0, MOVE_STEP_PX) }}
          />
        </div>
      </SettingRow>
    </section>
  );
}
