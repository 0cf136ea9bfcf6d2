/** What can go wrong with a server. Nothing set: it does what it should. */
export interface Misbehaviour {
  /** Only calls with this in their path: "/Items". */
  at?: string;
  /** Waits before each answer. */
  delayMs?: number;
  /** Answers nothing before this. */
  until?: Promise<unknown>;
  /** Answers with this status and nothing else. */
  status?: number;
  /** Breaks off in the middle of each answer. */
  breaksOff?: boolean;
  /** Answers like a server that isn't up yet. */
  isStarting?: boolean;
  /** Is at the end of its start: it takes web sockets, and answers nothing else. */
  isLoading?: boolean;
  /** Says that it is another program. */
  product?: string;
  version?: string;
  /** Ends all sessions, once. */
  signsOut?: boolean;
  /** Ends all web sockets, once. */
  dropsSockets?: boolean;
  /** Fills each list with so many entries, however few were asked for. */
  listLength?: number;
  /** Each text that people read is one word of so many letters. */
  wordLength?: number;
  /** Sends each answer byte by byte. */
  dribbles?: boolean;
  /** Lets a download come so slowly that there is something to see. */
  downloadBytesPerSecond?: number;
  /** Tells so often that a title has changed. */
  newsEveryMs?: number;
}

const DAY_MS = 24 * 60 * 60 * 1000;

/** For people, who open it in their browser. */
export const CHOICES: [text: string, misbehaviour: Misbehaviour][] = [
  ['Do what it should', {}],
  ['Wait 3 seconds before each answer', { delayMs: 3000 }],
  ['Fail with status 500', { status: 500 }],
  ['Fail only when asked for items', { status: 500, at: '/Items' }],
  ['Break off in the middle of each answer', { breaksOff: true }],
  ['Sign everybody out', { signsOut: true }],
  ['Drop the web sockets', { dropsSockets: true }],
  ['Look like a server that is starting', { isStarting: true }],
  ['Take web sockets only, as at the end of a start', { isLoading: true }],
  ['Take every question and answer none', { delayMs: DAY_MS }],
  ['Send 20,000 entries in each list', { listLength: 20_000 }],
  ['Make one word of 20,000 letters of each text', { wordLength: 20_000 }],
  ['Send each answer byte by byte', { dribbles: true }],
  ['Let downloads come slowly', { downloadBytesPerSecond: 200_000 }],
  ['Tell a hundred changes a second', { newsEveryMs: 10 }],
  ['Look like an old server', { version: '10.7.7' }],
  ['Look like another program', { product: 'Some Server' }],
];
