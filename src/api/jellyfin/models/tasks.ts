import {
  bool,
  dateTime,
  int,
  list,
  number,
  type RecordOf,
  type RecordType,
  text,
  type ValueOf,
} from '../../../records';
import { enumeration, record } from '../declare';
import { DayOfWeek } from './shared';

const taskInfoFields = () => ({
  name: text,
  state: TaskState,
  currentProgressPercentage: number,
  id: text,
  lastExecutionResult: TaskResult,
  triggers: list(TaskTriggerInfo),
  description: text,
  category: text,
  isHidden: bool,
  key: text,
});
export interface TaskInfo extends RecordOf<typeof taskInfoFields> {}
export const TaskInfo: RecordType<TaskInfo> = record('TaskInfo', taskInfoFields);

const taskResultFields = () => ({
  startTimeUtc: dateTime,
  endTimeUtc: dateTime,
  status: TaskCompletionStatus,
  name: text,
  key: text,
  id: text,
  errorMessage: text,
  longErrorMessage: text,
});
export interface TaskResult extends RecordOf<typeof taskResultFields> {}
export const TaskResult: RecordType<TaskResult> = record('TaskResult', taskResultFields);

const taskTriggerInfoFields = () => ({
  type: text,
  timeOfDayTicks: int,
  intervalTicks: int,
  dayOfWeek: DayOfWeek,
  maxRuntimeTicks: int,
});
export interface TaskTriggerInfo extends RecordOf<typeof taskTriggerInfoFields> {}
export const TaskTriggerInfo: RecordType<TaskTriggerInfo> = record('TaskTriggerInfo', taskTriggerInfoFields);

export const TaskCompletionStatus = enumeration('TaskCompletionStatus', () => ({
  completed: 'Completed',
  failed: 'Failed',
  cancelled: 'Cancelled',
  aborted: 'Aborted',
}));
export type TaskCompletionStatus = ValueOf<typeof TaskCompletionStatus>;

export const TaskState = enumeration('TaskState', () => ({
  idle: 'Idle',
  cancelling: 'Cancelling',
  running: 'Running',
}));
export type TaskState = ValueOf<typeof TaskState>;
