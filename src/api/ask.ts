import type { Type } from '../records';
import { binary } from './binary';
import { ApiError } from './http/ApiError';
import type { ApiRequest } from './http/ApiRequest';
import type { ApiClient } from './http/createApiClient';
import type { Asked } from './http/takeAsked';
import type { Operation } from './operation';

type Arguments<Values> =
  Record<never, never> extends Values
    ? [values?: Values, signal?: AbortSignal]
    : [values: Values, signal?: AbortSignal];

/** Of a list that was asked for as a whole. */
const MOST_UNLIMITED = 2000;

/** Carries out an operation of any service. Fails with an `ApiError`; an empty answer is none, and gives nothing. */
export async function ask<Values, Answer>(
  client: ApiClient,
  operation: Operation<Values, Answer>,
  ...[values, signal]: Arguments<NoInfer<Values>>
): Promise<Answer | undefined> {
  const { data } = await client.send(buildRequest(operation, values ?? {}), signal);
  return data as Answer | undefined;
}

function buildRequest(operation: Operation<never>, values: Readonly<Record<string, unknown>>): ApiRequest {
  const { method, path, isPublic, stored, takesLong, mostEntries, body, answer } = operation;
  const names = [...path.matchAll(/\{(\w+)\}/g)].map(([, name]) => name!);
  const request: ApiRequest = {
    method,
    path,
    pathValues: Object.fromEntries(names.map(name => [name, String(values[name] ?? '')])),
    wants: answer === binary ? 'bytes' : undefined,
    extra: { isPublic, stored, takesLong },
  };
  try {
    const query = writeQuery(operation.query, values);
    const asked = describeAsked(query, mostEntries);
    return { ...request, query, body: body?.write(values.body), asked, read: data => answer?.read(data) };
  } catch (cause) {
    throw new ApiError('unknown', `${method} ${path}: ${(cause as Error).message}`, { request, cause });
  }
}

function describeAsked(
  { limit, categoryLimit, itemLimit }: ReturnType<typeof writeQuery>,
  mostEntries = MOST_UNLIMITED,
): Asked {
  const mostOfEach = itemLimit === undefined ? undefined : Number(itemLimit);
  return { most: Number(limit ?? categoryLimit ?? mostEntries), mostOfEach };
}

function writeQuery(query: Operation['query'], values: Readonly<Record<string, unknown>>) {
  const pairs = Object.entries(query).map(([name, parameter]): [string, string] => {
    if (typeof parameter !== 'object') return [name, parameter as string];
    const type = ('type' in parameter ? parameter.type : parameter) as Type<unknown>;
    const value = values[name] ?? ('usual' in parameter ? parameter.usual : undefined);
    return [name, (value === undefined ? undefined : type.write(value)) as string];
  });
  return Object.fromEntries(pairs);
}
