import { takeTurns } from '../../common/takeTurns';
import type { NoticeCalls, SystemNotice } from '../../platform/Notices';
import { type BusMessage, BusWriter, readText } from './busMessages';
import { type Bus, openBus } from './openBus';

const SERVICE = {
  destination: 'org.freedesktop.Notifications',
  path: '/org/freedesktop/Notifications',
  interface: 'org.freedesktop.Notifications',
};
const WATCH = {
  destination: 'org.freedesktop.DBus',
  path: '/org/freedesktop/DBus',
  interface: 'org.freedesktop.DBus',
  member: 'AddMatch',
  signature: 's',
};
const USUAL_TIME = -1;
const URGENCY = { low: 0, normal: 1 };

interface Desktop extends Bus {
  /** It reads the texts as HTML. */
  readsMarkup: boolean;
}

interface Surroundings {
  /** The file of the app's picture. */
  icon?: string;
  onPressed(id: string): void;
}

/** Shows notices as the desktop does it, with the app's own name and a bar: a browser would tell the page's address. */
export function openNotices({ icon = '', onPressed }: Surroundings) {
  const inTurn = takeTurns();
  /** The desktop's numbers of those that are there. */
  const shown = new Map<string, number>();
  /** Stays, also where nobody shows notices yet: other programs would run out of connections. */
  let joining: Promise<Bus> | undefined;
  let opening: Promise<Desktop> | undefined;

  const calls: NoticeCalls = {
    hasNotices: () =>
      open().then(
        () => true,
        () => false,
      ),
    showNotice: notice =>
      inTurn(async () => {
        if (notice.isRenewal && !shown.has(notice.id)) return;
        const desktop = await open();
        const body = writeNotice(notice, desktop);
        const answer = await desktop.call({ ...SERVICE, member: 'Notify', signature: 'susssasa{sv}i', body });
        shown.set(notice.id, answer.readUInt32LE());
      }),
    closeNotice: id =>
      inTurn(async () => {
        const number = shown.get(id);
        if (number === undefined) return;
        shown.delete(id);
        const body = new BusWriter().number(number);
        await (await open()).call({ ...SERVICE, member: 'CloseNotification', signature: 'u', body });
      }),
  };
  return {
    calls,
    /** Nobody would answer when one is pressed. */
    async end(): Promise<void> {
      await Promise.allSettled([...shown.keys()].map(calls.closeNotice));
    },
  };

  function open(): Promise<Desktop> {
    opening ??= connect().catch(error => {
      opening = undefined;
      throw error;
    });
    return opening;
  }

  async function connect(): Promise<Desktop> {
    joining ??= openBus({
      onSignal: hear,
      onEnd() {
        joining = undefined;
        opening = undefined;
        shown.clear();
      },
    });
    const bus = await joining;
    const abilities = await bus.call({ ...SERVICE, member: 'GetCapabilities' });
    await bus.call({ ...WATCH, body: new BusWriter().text(`type='signal',interface='${SERVICE.interface}'`) });
    return { ...bus, readsMarkup: abilities.includes('body-markup') };
  }

  /** Those of other programs are told too. */
  function hear({ name, body }: BusMessage): void {
    if (name !== 'ActionInvoked' && name !== 'NotificationClosed') return;
    const number = body.readUInt32LE();
    const [id] = [...shown].find(([, each]) => each === number) ?? [];
    if (id === undefined) return;
    if (name === 'NotificationClosed') shown.delete(id);
    else if (readText(body, 4) === 'default') onPressed(id);
  }

  function writeNotice({ id, title, text, progress, isRenewal }: SystemNotice, { readsMarkup }: Desktop): BusWriter {
    const isQuiet = isRenewal || progress !== undefined;
    const body = new BusWriter();
    const hint = (name: string, type: string) => body.align(8).text(name).type(type);
    body.text('Quorvin');
    body.number(shown.get(id) ?? 0);
    body.text(icon);
    body.text(title);
    body.text(readsMarkup ? text.replaceAll('&', '&amp;').replaceAll('<', '&lt;') : text);
    body.list(4, () => body.text('default').text('Quorvin')); // a press on it, or a button of that name
    body.list(8, () => {
      hint('urgency', 'y').byte(isQuiet ? URGENCY.low : URGENCY.normal);
      if (progress !== undefined) hint('value', 'i').number(Math.round(progress * 100));
    });
    return body.number(USUAL_TIME);
  }
}
