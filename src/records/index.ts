export { list, listOfReadable, map } from './collections';
export { dateTime } from './dateTime';
export { enumeration } from './enumeration';
export {
  called,
  type Fields,
  nullWhenUnset,
  type RecordOf,
  type RecordType,
  record,
  required,
  withDefault,
} from './record';
export { bool, date, int, number, text } from './scalars';
export type { Type, ValueOf } from './type';
export { anyOf, oneOf } from './union';
