import { inTime } from '#core/calls';
import { encodePb } from '#core/encodings';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { Fields } from '#host/send';
import type { MessageClass } from '#schema/message';
import { messagePaths } from '#schema/paths';
import { doubt } from './doubt';
import { Refused } from './http';
import { postToServer } from './messages';
import { getBytes, postBytes } from './server';
import { NoAnswer } from './socket/requests';

/** Where a question goes: to a server that takes many kinds of messages, or to a path of its own. */
export type Way = keyof typeof messagePaths | `${'GET' | 'POST'} /${string}`;

/** Why there is no `ack`. */
export type Failure<Ack> =
  /** The answer has another code than that of success. */
  | { kind: 'refused'; code: number; ack: Ack }
  /** The server sent an `err_code` in place of an answer. */
  | { kind: 'error'; code: number; ack?: undefined }
  /** The answer isn't a message of that class; none came in time; or the same question still waits for its answer. */
  | { kind: 'unreadable' | 'unanswered' | 'busy'; code?: undefined; ack?: undefined };

export type Answer<Ack> = { ack: Ack; failure?: undefined } | { ack?: undefined; failure: Failure<Ack> };

/** The class of an answer, with the names of its codes if it has some. */
export type AckClass<Ack, Codes> = MessageClass<Ack> & { readonly AckCode?: Codes };

/** What counts as a success, and what players are told. */
export interface Terms<Codes> {
  /**
   * What players are told, by the name or number of a code, by the kind of failure, or `else`. An empty text tells
   * nothing. `{code}` in a text becomes the number of the code. With any table players are also told when no answer
   * comes, unless they closed the connection themselves. Without a table they are told nothing.
   */
  toasts?: { [Key in (keyof Codes & string) | number | Failure<unknown>['kind'] | 'else']?: string };
  /** The codes that count as a success. Without this it is `AckCode.Success`, or 0 for answers without an `AckCode`. */
  success?: readonly number[];
  /** How long to wait in milliseconds, when ten seconds are too long. */
  limit?: number;
}

export interface AskOptions<Codes> extends Terms<Codes> {
  /**
   * While a message of this class waits for its answer, another one isn't sent: it is `busy`. For messages that pay or
   * claim something.
   */
  single?: boolean;
  /** Only for a server: encrypts the message and its answer. */
  encrypt?: boolean;
  /**
   * Only for a server: the message costs the player something each time. When players try again while the server may
   * still work on the first message, they get that answer, and pay once.
   */
  pays?: boolean;
  /** Only for a path: further fields of the query, and of the body. */
  params?: Fields;
  data?: Fields;
}

export const NO_ANSWER = '网络异常，请稍后再试';

const onTheirWay = new Map<Way, Set<unknown>>();

/** Sends a message, or none. Gives the answer if it is a success, and otherwise the failure. Never rejects. */
export async function ask<Ack, Codes = unknown>(
  way: Way,
  message: object | null,
  Kind: AckClass<Ack, Codes>,
  options: AskOptions<NoInfer<Codes>> = {},
): Promise<Answer<Ack>> {
  const answer = () => answerOf(send(way, message, Kind, options), Kind, options);
  if (!options.single) return answer();
  const classes = onTheirWay.get(way) ?? new Set();
  onTheirWay.set(way, classes);
  if (classes.has(message?.constructor)) {
    if (options.toasts?.busy) tell(options.toasts.busy);
    return { failure: { kind: 'busy' } };
  }
  classes.add(message?.constructor);
  return answer().finally(() => classes.delete(message?.constructor));
}

/** Treats an answer that comes in another way, as over a socket, like one of `ask`. */
export async function answerOf<Ack, Codes = unknown>(
  coming: Promise<Ack>,
  Kind: AckClass<Ack, Codes>,
  { toasts, success, limit }: Terms<NoInfer<Codes>> = {},
): Promise<Answer<Ack>> {
  const names = (Kind.AckCode ?? {}) as { Success?: number; [code: number]: string };
  const table: Record<string, string | undefined> = toasts ? { unanswered: toasts.else ?? NO_ANSWER, ...toasts } : {};
  const toast = (...keys: (string | number | undefined)[]): void => {
    const text = keys.map((key) => table[key ?? '']).find((each) => each !== undefined);
    if (text) tell(text.replace('{code}', `${keys.find((key) => typeof key === 'number')}`));
  };
  let ack: Ack;
  try {
    ack = await within(limit, coming);
  } catch (error) {
    Log.Warn('请求失败', Kind.name, error);
    const failure = failureOf(error);
    if (!(error instanceof NoAnswer && error.reason === 'closed')) toast(failure.code, failure.kind, 'else');
    return { failure };
  }
  const code = codeOf(ack);
  if (code === undefined || (success ?? [names.Success ?? 0]).includes(code)) {
    toast(code === undefined ? code : names[code], code);
    return { ack };
  }
  toast(names[code], code, 'refused', 'else');
  return { failure: { kind: 'refused', code, ack } };
}

async function send<Ack>(
  way: Way,
  message: object | null,
  Kind: MessageClass<Ack>,
  { encrypt, pays, params, data }: Pick<AskOptions<unknown>, 'encrypt' | 'pays' | 'params' | 'data'>,
): Promise<Ack> {
  const [method, url] = way.split(' ');
  if (!url) return postToServer(message!, Kind, messagePaths[way as keyof typeof messagePaths], encrypt, { pays });
  const info = message && { info: encodePb(message) };
  const bytes =
    method === 'GET'
      ? getBytes({ url, params: { ...params, ...info } })
      : postBytes({ url, params, data: { ...data, ...info } });
  return Kind.decode(await bytes);
}

/** Rejects when an answer takes longer than `limit` milliseconds. Then nobody knows what the server has done. */
export const within = <Value>(limit: number | undefined, coming: Promise<Value>): Promise<Value> =>
  limit === undefined ? coming : inTime(limit, coming, doubt);

function failureOf(error: unknown): Failure<never> {
  if (error instanceof Refused) return { kind: 'error', code: error.code };
  return { kind: error instanceof RangeError ? 'unreadable' : 'unanswered' };
}

/** The code of an answer. Messages spell that field in three ways, and some have none. */
function codeOf(ack: unknown): number | undefined {
  const { code, Code, ackCode } = ack as Record<string, unknown>;
  return [code, Code, ackCode].find((each) => typeof each === 'number');
}
