import type { Type } from '../records';
import type { ApiRequest, RequestExtra } from './http/ApiRequest';

type Traits = Readonly<Pick<RequestExtra, 'isPublic' | 'stored' | 'takesLong'>>;

/** One call to a server. `Values` are what the caller gives, `Answer` is what comes back. */
export interface Operation<Values = never, Answer = unknown> extends Traits {
  readonly method: ApiRequest['method'];
  /** With the names of its values: "/Items/{itemId}". */
  readonly path: string;
  readonly query: Query;
  readonly body?: Type<unknown>;
  readonly answer?: Type<Answer>;
  /** Of a list that is always asked for as a whole. */
  readonly mostEntries?: number;
  /** Only for the compiler, which reads the caller's values here. */
  readonly values?: (values: Values) => void;
}

/** A type stands for a value that may be left out, and a plain value is always sent as it stands. */
type Query = Readonly<Record<string, Parameter>>;
type Parameter = Type<unknown> | Needed<unknown> | Usual<unknown> | boolean | number | string;

interface Needed<T> {
  readonly type: Type<T>;
  readonly always: true;
}

interface Usual<T> {
  readonly type: Type<T>;
  readonly usual: T;
}

/** Sent also when the caller says nothing. */
export const usually = <T>(type: Type<T>, usual: T): Usual<T> => ({ type, usual });

type PathValues<Path> = Path extends `${string}{${infer Name}}${infer Rest}`
  ? { readonly [Key in Name]: string | number } & PathValues<Rest>
  : unknown;

type QueryValues<Q> = {
  readonly [Name in keyof Q as Q[Name] extends Needed<unknown> ? Name : never]: ValueOf<Q[Name]>;
} & {
  readonly [Name in keyof Q as Q[Name] extends Type<unknown> | Usual<unknown> ? Name : never]?: ValueOf<Q[Name]>;
};

type ValueOf<P> = P extends Type<infer T> | Needed<infer T> | Usual<infer T> ? T : never;
type BodyValue<Body> = [Body] extends [never] ? unknown : { readonly body: Body };

interface Details<Q, Body, Answer> extends Traits {
  query?: Q;
  body?: Type<Body>;
  /** Absent: the answer says no more than that it worked. */
  answer?: Type<Answer>;
  mostEntries?: number;
}

/** `call` is the method and the path: "GET /Items/{itemId}". */
/*#__NO_SIDE_EFFECTS__*/
export function operation<
  const Call extends `${Operation['method']} /${string}`,
  const Q extends Query = Record<never, never>,
  Body = never,
  Answer = undefined,
>(
  call: Call,
  { query, body, ...details }: Details<Q, Body, Answer> = {},
): Operation<PathValues<Call> & QueryValues<Q> & BodyValue<Body>, Answer> {
  const [method, path] = call.split(' ') as [Operation['method'], string];
  return { method, path, query: query ?? {}, body: body as Type<unknown> | undefined, ...details };
}
