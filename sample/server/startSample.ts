import { once } from 'node:events';
import { createServer, type IncomingHttpHeaders, type IncomingMessage } from 'node:http';
import type { Library } from '../catalogue/Library';
import { tellChange } from '../catalogue/tellChange';
import { endAllJobs } from '../playback';
import { answerDiscovery } from './answerDiscovery';
import { answerRequest } from './answerRequest';
import { createId } from './createId';
import { createSample } from './createSample';
import { keepState } from './keepState';
import { listen } from './listen';
import type { Misbehaviour } from './Misbehaviour';
import { offerMisbehaviour } from './offerMisbehaviour';
import { openLibrary } from './openLibrary';
import { openSockets } from './openSockets';

interface SampleOptions {
  /** Another name makes it another server, with users of its own. */
  name?: string;
  /** Until there is one, the server answers as one that is starting. */
  library?: Library;
  /** Where that is taken, another one. */
  port?: number;
  host?: string;
  /** Where it tells apps that look for servers where it is, if it does. 0 is any free port. */
  discoveryPort?: number;
  /** Keeps sessions, marks and playlists from one start to the next. */
  stateFile?: string;
  /** For how long a web socket may be silent. */
  keepAliveSeconds?: number;
}

export interface RunningSample {
  address: string;
  discoveryPort?: number;
  /** Shows another library, or more of the same. */
  open(library: Library): void;
  /** The latest requests, for tests. */
  received: ReceivedRequest[];
  /** Until the next call, which replaces this one: `misbehave({})` makes all good again. */
  misbehave(misbehaviour: Misbehaviour): void;
  /** Sends a message to all web sockets, as when somebody controls the app from elsewhere. */
  tell(type: string, data: unknown): void;
  stop(): Promise<void>;
}

export interface ReceivedRequest {
  method: string;
  /** With the query. */
  path: string;
  headers: IncomingHttpHeaders;
  /** As it was read from JSON. */
  body?: unknown;
}

const MOST_RECEIVED = 10_000;

/** A small media server. Several can run at once. */
export async function startSample(options: SampleOptions): Promise<RunningSample> {
  const { name, library, port = 0, host = '127.0.0.1', discoveryPort, stateFile, keepAliveSeconds = 60 } = options;
  const received: ReceivedRequest[] = [];
  let isStopped: Promise<void> | undefined;
  let news: NodeJS.Timeout | undefined;

  const server = createServer((request, response) => {
    const note = noteRequest(request);
    if (!offerMisbehaviour(request, response, misbehave)) {
      void answerRequest({ sample, request, response, note });
    }
  });
  server.on('upgrade', noteRequest); // of a web socket
  const sample = createSample((type, data, user) => sockets.tell(type, data, user), name);
  const sockets = openSockets(server, sample, keepAliveSeconds);
  sample.address = await listen(server, port, host);

  const saveState = stateFile ? keepState(sample, stateFile) : undefined;
  if (library) openLibrary(sample, library);
  const discovery = discoveryPort === undefined ? undefined : await answerDiscovery(sample, host, discoveryPort);

  return {
    address: sample.address,
    discoveryPort: discovery?.port,
    open: next => openLibrary(sample, next),
    received,
    misbehave,
    tell: sample.tellAll,
    stop() {
      isStopped ??= stop();
      return isStopped;
    },
  };

  function noteRequest({ method = '', url = '', headers }: IncomingMessage): ReceivedRequest {
    const note = { method, path: url, headers };
    received.push(note);
    if (received.length > MOST_RECEIVED) received.shift();
    return note;
  }

  async function stop(): Promise<void> {
    discovery?.end();
    clearInterval(news);
    saveState?.();
    sockets.drop();
    server.close();
    server.closeAllConnections();
    await once(server, 'close');
    await endAllJobs(sample);
  }

  function misbehave(next: Misbehaviour): void {
    sample.misbehaviour = next;
    if (next.signsOut) sample.sessions = [];
    if (next.signsOut || next.dropsSockets) sockets.drop();
    clearInterval(news);
    const tellNews = () => tellChange(sample, { ItemsUpdated: [createId()] });
    if (next.newsEveryMs) news = setInterval(tellNews, next.newsEveryMs);
  }
}
