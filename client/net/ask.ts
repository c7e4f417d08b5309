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

/** Why there is no answer to go on with. */
export type Failure<Ack> =
  /** The answer has another code than that of success. */
  | { kind: 'refused'; code: number; ack: Ack }
  /** The server sent an `err_code` in place of an answer. */
  | { kind: 'error'; code: number; ack?: undefined }
  /** What came is no message; nothing came in time; the same question is still on its way. */
  | { kind: 'unreadable' | 'unanswered' | 'busy'; code?: undefined; ack?: undefined };

export type Answer<Ack> = { ack: Ack; failure?: undefined } | { ack?: undefined; failure: Failure<Ack> };

/** The class of an answer, with the names of its codes if it has some. */
export type AckClass<Ack, Codes> = MessageClass<Ack> & { readonly AckCode?: Codes };

/** How an answer is taken, whichever way it came. */
export interface Terms<Codes> {
  /**
   * What players are told: by the name or number of a code, by the kind of failure, or `else`. An empty text tells
   * nothing. With a table, a question that gets no answer always says so, but to who closed its connection; without one
   * all is silent. `{code}` in a text stands for the number of a refusal.
   */
  toasts?: { [Key in (keyof Codes & string) | number | Failure<unknown>['kind'] | 'else']?: string };
  /** The codes that are a success, where that isn't `AckCode.Success` alone, or 0 for answers without `AckCode`. */
  success?: readonly number[];
  /** In milliseconds, where ten seconds are too long. */
  limit?: number;
}

export interface AskOptions<Codes> extends Terms<Codes> {
  /** While a message of this class is on this way, another one isn't sent: it is `busy`. For what pays or claims. */
  single?: boolean;
  /** For a server: the message goes and comes in cipher. */
  encrypt?: boolean;
  /**
   * For a server: it takes something each time. Who tries again while it may still be at the first one waits for that
   * answer, and pays once.
   */
  pays?: boolean;
  /** For a path: more of the query, and more of the body. */
  params?: Fields;
  data?: Fields;
}

export const NO_ANSWER = '网络异常，请稍后再试';

const onTheirWay = new Map<Way, Set<unknown>>();

/** Sends a message, or none, and gives the answer if it is a success, else why not. Never rejects. */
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

/** The same for a question that was sent otherwise, as over a socket. */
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

/** Rejects when something takes longer than so many milliseconds. Nobody knows then what the server did. */
export const within = <Value>(limit: number | undefined, coming: Promise<Value>): Promise<Value> =>
  limit === undefined ? coming : inTime(limit, coming, doubt);

function failureOf(error: unknown): Failure<never> {
  if (error instanceof Refused) return { kind: 'error', code: error.code };
  return { kind: error instanceof RangeError ? 'unreadable' : 'unanswered' };
}

/** Answers spell it in three ways, and some have none. */
function codeOf(ack: unknown): number | undefined {
  const { code, Code, ackCode } = ack as Record<string, unknown>;
  return [code, Code, ackCode].find((each) => typeof each === 'number');
}
