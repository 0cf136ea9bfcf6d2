import type { Type } from '../../../records';
import { ApiError } from '../../http/ApiError';
import type { ApiClient, ApiRequest } from '../../http/createApiClient';
import { noteMoment } from './askedAt';
import { binary } from './binary';
import type { Operation } from './operation';

const SIGNED_IN = [{ type: 'apiKey', name: 'CustomAuthentication', keyName: 'Authorization', where: 'header' }];

type Arguments<Values> =
  Record<never, never> extends Values
    ? [values?: Values, signal?: AbortSignal]
    : [values: Values, signal?: AbortSignal];

/** Carries out an operation. Fails with an `ApiError`; an empty answer is none, and gives nothing. */
export async function ask<Values, Answer>(
  client: ApiClient,
  operation: Operation<Values, Answer>,
  ...[values, signal]: Arguments<NoInfer<Values>>
): Promise<Answer | undefined> {
  const request = buildRequest(operation, values ?? {});
  const moment = performance.now();
  const answer = await client.send(request, signal);
  if (answer.data === undefined || !operation.answer) return undefined;
  try {
    const read = operation.answer.read(answer.data);
    // A stored answer, which stands in for a server that fails, knows nothing of what was told since.
    noteMoment(read, moment - Number(answer.response.headers.get('age')) * 1000);
    return read;
  } catch (cause) {
    throw new ApiError('unknown', `${nameOf(operation)}: ${(cause as Error).message}`, { request, answer, cause });
  }
}

function buildRequest(operation: Operation<never>, values: Readonly<Record<string, unknown>>): ApiRequest {
  const { method, path, isPublic, body, answer } = operation;
  const names = [...path.matchAll(/\{(\w+)\}/g)].map(([, name]) => name!);
  const request: ApiRequest = {
    method,
    path,
    pathValues: Object.fromEntries(names.map(name => [name, String(values[name] ?? '')])),
    wants: answer === binary ? 'bytes' : undefined,
    extra: { secure: isPublic ? [] : SIGNED_IN },
  };
  try {
    return { ...request, query: writeQuery(operation.query, values), body: body?.write(values.body) };
  } catch (cause) {
    throw new ApiError('unknown', `${nameOf(operation)}: ${(cause as Error).message}`, { request, cause });
  }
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

const nameOf = ({ method, path }: Operation<never>) => `${method} ${path}`;
