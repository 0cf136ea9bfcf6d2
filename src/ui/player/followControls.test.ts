import { expect, it } from 'vitest';
import { areShown, type Controls, type ControlsEvent, followControls } from './followControls';

const RUNNING = { isInHand: false, isPaused: false, isAlone: false };
type Step = ControlsEvent | Partial<typeof RUNNING>;

it.each<[string, Step[], boolean]>([
  ['go while a film runs', ['timeIsUp'], false],
  ['come back with the mouse', ['timeIsUp', 'used'], true],
  ['go with the mouse', ['left'], false],
  ['come and go with a finger', ['timeIsUp', 'tapped', 'tapped'], false],
  ['are as they were after a double tap', ['tapped', 'tapped'], true],
  ['stay while a menu is open, whatever the mouse does', [{ isInHand: true }, 'left', 'timeIsUp'], true],
  ['go some time after it', [{ isInHand: true }, 'timeIsUp', { isInHand: false }, 'timeIsUp'], false],
  ['stay over a paused film', [{ isPaused: true }, 'timeIsUp', 'left'], true],
  ['show a paused film to who sends them away', [{ isPaused: true }, 'timeIsUp', 'tapped', 'timeIsUp'], false],
  ['come when headphones pause a film that was tapped', ['tapped', { isPaused: true }], true],
  ['stay where there is nothing else', [{ isAlone: true }, 'tapped', 'timeIsUp'], true],
])('%s', (_name, steps, expected) => {
  let controls: Controls = 'awake';
  let scene = RUNNING;
  for (const step of steps) {
    if (typeof step === 'string') controls = followControls(controls, step, scene);
    else scene = { ...scene, ...step };
  }
  expect(areShown(controls, scene)).toBe(expected);
});
