import { expect, it } from 'vitest';
import { readRecorded } from '../../../../sample/recorded/readRecorded';
import type { Type } from '../../../records';
import type { Operation } from '../../operation';
import { OutboundWebSocketMessage } from '../models';
import { asItCame } from './asItCame';
import { operations } from './operations';

/** What a real server takes and gives. */
interface Call {
  /** The kind of each parameter, with "!" for one that must be there. */
  query?: Record<string, string>;
  /** With "?" where a call may go without one. */
  body?: string;
  answer: Record<string, string | null>;
}
const calls: [call: string, Call][] = Object.entries(readRecorded('api.json'));

/** Earlier servers want it, and others don't mind. */
const FORMER_PARAMETERS = ['disableFirstEpisode'];

it.each(Object.entries<Operation>(operations))('%s is what a server understands', (_, operation) => {
  const { method, path, query, body, answer } = operation;
  const call =
    calls.find(([call]) => shapeOf(call) === shapeOf(`${method} ${path}`)) ??
    calls.find(([call]) => fits(call, `${method} ${path}`));
  if (!call) throw new Error(`sample/recorded/api.json doesn't know ${method} ${path} yet`);
  const [, known] = call;

  const sent = Object.entries(query).filter(([name]) => !FORMER_PARAMETERS.includes(name));
  const taken = Object.fromEntries(
    Object.entries(known.query ?? {}).map(([name, kind]) => [name, kind.replace('uuid', 'string').replace('!', '')]),
  );
  expect(taken).toMatchObject(Object.fromEntries(sent.map(([name, parameter]) => [name, kindOf(parameter)])));
  const needed = Object.entries(known.query ?? {}).filter(([, kind]) => kind.endsWith('!'));
  expect(Object.keys(query)).toEqual(expect.arrayContaining(needed.map(([name]) => name)));

  if (body !== asItCame) expect(body?.name).toBe(known.body?.replace('?', ''));
  if (answer === asItCame) return;
  const [given] = Object.values(known.answer);
  if (answer !== asItCame)
    expect(answer && kindOf(answer)).toBe(given?.replace('BrandingOptionsDto', 'BrandingOptions'));
});

interface Recorded {
  name: string;
  method: string;
  /** Absent where no request was made, as for the search in the network. */
  path?: string;
  status: number;
  /** The file that holds it. */
  answer?: string;
}
const recorded = (readRecorded('calls.json') as Recorded[]).flatMap(({ name, method, path = '', status, answer }) => {
  const call = `${method} ${path.replace(/\?.*/, '')}`;
  const those = Object.values<Operation>(operations).filter(each => fits(`${each.method} ${each.path}`, call));
  const operation = those.find(each => !each.path.includes('{')) ?? those[0];
  return operation?.answer && answer && status === 200 ? [{ name, type: operation.answer, answer }] : [];
});

it.each(recorded)('reads what a server has answered: $name', ({ type, answer }) => {
  expect(() => type.read(readRecorded(answer))).not.toThrow();
});

it('reads all that a server has said by itself', () => {
  const frames: { MessageType: string }[] = readRecorded('answers/socket-frames.json');
  const read = frames.map(frame => OutboundWebSocketMessage.read(frame).is);
  expect(read).toEqual(frames.map(({ MessageType }) => MessageType));
});

/** The names of a path's values don't matter. */
const shapeOf = (call: string) => call.replace(/\{\w+\}/g, '{}');

function fits(call: string, sent: string): boolean {
  return new RegExp(`^${call.replace(/\{\w+\}/g, '[^/]+')}$`).test(sent);
}

function kindOf(parameter: Operation['query'][string]): string {
  if (typeof parameter !== 'object') return typeof parameter === 'number' ? 'int32' : typeof parameter;
  const { name } = ('type' in parameter ? parameter.type : parameter) as Type<unknown>;
  const [, element = name] = /^list<(.*)>$/.exec(name) ?? [];
  const kind = { String: 'string', bool: 'boolean', int: 'int32' }[element] ?? element;
  return element === name ? kind : `${kind}[]`;
}
