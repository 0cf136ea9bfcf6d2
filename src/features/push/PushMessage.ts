import { type RecordOf, type RecordType, record, text } from '../../records';

const dataFields = () => ({
  /** "link" opens the page of this app at `link`, and "feedback" asks the user what they think of it. */
  type: text,
  link: text,
  actionButtonText: text,
  heroImageUrl: text,
});
interface PushData extends RecordOf<typeof dataFields> {}
const PushData: RecordType<PushData> = record('PushData', dataFields);

const noticeFields = () => ({
  title: text,
  body: text,
});
interface PushNotice extends RecordOf<typeof noticeFields> {}
const PushNotice: RecordType<PushNotice> = record('PushNotice', noticeFields);

const messageFields = () => ({
  messageId: text,
  notification: PushNotice,
  data: PushData,
});
/** What the backend sends to this device. */
export interface PushMessage extends RecordOf<typeof messageFields> {}
export const PushMessage: RecordType<PushMessage> = record('PushMessage', messageFields);
