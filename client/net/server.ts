import { retry } from '#core/calls';
import { getEnvConfig } from '#core/environment/data-env';
import { Log } from '#core/log';
import { storedToken } from '#core/save/save';
import { machine } from '#engine';
import { host } from '#host/hosts';
import type { Fields } from '#host/send';
import { SECOND } from '#schema/times';
import { followed } from './doubt';
import { askBytes, askJson, type Reply, withoutSession } from './http';

/** Something to ask the game server. */
export interface Question {
  url: string;
  params?: Fields;
  /** Another server than the game's, without a slash at the end. */
  host?: string;
  /** How long to wait for the answer, in milliseconds. Without this it is `PATIENCE`. */
  limit?: number;
  /** The answer's codes are only for the caller: they raise no event, and a session that has ended isn't renewed. */
  hasOwnCodes?: boolean;
  /**
   * How often the question may be sent again with a new session, because the server has refused the old one. Without
   * this it is once, but not when the refused session has only just begun.
   */
  renewals?: number;
}

export interface Post extends Question {
  data?: Fields;
  /** The data holds files. */
  type?: 'file';
}

export interface BytesPost extends Post {
  /**
   * The question costs the player something each time. When the same question is asked again while the server may still
   * work on it, both callers get one answer. So players who try again don't pay twice.
   */
  pays?: boolean;
}

const HEALTH_LIMIT = 5 * SECOND;
/** How long to wait for an answer, unless the question has a `limit`. Mostly a player waits, too. */
export const PATIENCE = 10 * SECOND;

/** Payments whose callers no longer wait for the answer, by the words of the question. */
const unsettled = new Map<string, Promise<Uint8Array>>();

let server = '';
let build = 0;

/**
 * Hook: gets a new session in place of one that has ended. False when there is none. With `calmly` it doesn't log in
 * again soon after the last time.
 */
export const sessions = { renew: async (_ended: string, _calmly: boolean): Promise<boolean> => false };

const HEALTH = { url: '/mibo/v1/health', limit: HEALTH_LIMIT };
const isWell = (reply?: Reply<unknown> | null): boolean => reply?.err_code === 0 && reply.data === 'ok';

/** What the start asks first, in this order, when the server is well. */
const FIRST_QUESTIONS = ['/mibo/v1/data_version', '/mibo/config/server/status', '/mibo/v1/server_time'];
/** The start's further question for players who were here before. */
const OWN_QUESTION = '/mibo/v1/game/get_user_setting';

/** Answers that were asked for ahead, by address. Each with its session, and the time at which it came. */
const ahead = new Map<string, { token: string; answer: Promise<{ reply: Reply<unknown> | null; at: number }> }>();

/** Asks the questions of the start ahead, while its screen is still loading. The start then finds each answer once. */
export async function askAhead(buildNumber: number): Promise<void> {
  build = buildNumber;
  const first = getEnvConfig().host[0]!;
  const ask = (question: Question) => {
    const answer = get({ ...question, host: first }).then((reply) => ({ reply, at: machine().now() }));
    // `get` rejects with the same error when the start asks.
    answer.catch(() => {});
    ahead.set(first + question.url, { token: storedToken(), answer });
    return answer;
  };
  const health = await ask(HEALTH).catch(() => null);
  if (!isWell(health?.reply)) return;
  for (const url of FIRST_QUESTIONS) void ask({ url });
  if (storedToken()) void ask({ url: OWN_QUESTION, hasOwnCodes: true });
}

/** Chooses the first game server that is well. Gives -1 when none is, and then takes the first of all. */
export async function init(buildNumber: number): Promise<0 | -1> {
  build = buildNumber;
  const { host: servers, reportPrefix } = getEnvConfig();
  server = servers[0]!;
  for (const each of servers) {
    if (!isWell(await get({ ...HEALTH, host: each }).catch(() => null))) continue;
    server = each;
    Log.Info('health', reportPrefix, each);
    return 0;
  }
  return -1;
}

/**
 * Gives what the server says, a refusal too, and nothing when the answer isn't from our server. Rejects when none came.
 */
export async function get<Data = unknown>(question: Question): Promise<Reply<Data> | null> {
  const address = (question.host ?? server) + question.url;
  const early = ahead.get(address);
  ahead.delete(address);
  if (early && early.token === storedToken()) {
    const { reply, at } = await early.answer;
    // After a refusal for an ended session the question is asked once more, which renews the session.
    if (!reply || !withoutSession.includes(reply.err_code))
      return reply && { ...(reply as Reply<Data>), age: machine().now() - at };
  }
  const request = await prepare('GET', question);
  return followed('GET', question.limit ?? PATIENCE, askJson(request, question.hasOwnCodes));
}

export async function post<Data = unknown>(question: Post): Promise<Reply<Data> | null> {
  const request = await prepare('POST', question);
  return followed('POST', question.limit ?? PATIENCE, askJson(request, question.hasOwnCodes));
}

/** The data of an answer; nothing when the server refuses or can't be reached. */
export async function dataOf<Data>(answer: Promise<Reply<Data> | null>): Promise<Data | undefined> {
  const reply = await answer.catch(() => null);
  return reply?.err_code === 0 ? reply.data : undefined;
}

/** Whether the server did what it was asked. */
export async function isDone(answer: Promise<Reply<unknown> | null>): Promise<boolean> {
  const reply = await answer.catch(() => null);
  return reply?.err_code === 0;
}

/** Posts up to four times while the server can't be reached, and rejects when it refuses. */
export async function postWithRetry<Data = unknown>(question: Post): Promise<Reply<Data> | null> {
  const reply = await retry(4, () => post<Data>(question));
  if (reply?.err_code) throw new Error(`接口请求失败:${reply.err_code},${question.url}`);
  return reply;
}

/** Posts a picture file of the device to the game server, in apps that can do that. Gives the server's text. */
export const uploadFile = async ({ url, file, data }: Post & { file: string }): Promise<string | undefined> =>
  host().uploadFile?.(server + url, file, data);

/** For answers that are a message. Rejects with `Refused` when the server said no. */
export async function getBytes(question: Question): Promise<Uint8Array> {
  return followed('GET', question.limit ?? PATIENCE, askBytes(await prepare('GET', question)));
}

export async function postBytes(question: BytesPost): Promise<Uint8Array> {
  const request = await prepare('POST', question);
  const limit = question.limit ?? PATIENCE;
  if (!question.pays) return followed('POST', limit, askBytes(request));
  const words = JSON.stringify({ ...request, sender: '' });
  const coming = unsettled.get(words) ?? askBytes(request);
  unsettled.delete(words);
  return followed('POST', limit, coming, () => {
    const settle = () => unsettled.get(words) === coming && unsettled.delete(words);
    unsettled.set(words, coming);
    coming.then(settle, settle);
  });
}

/** Loads a file from any server. No session goes along. */
export const download = (address: string, query: Fields = {}, limit?: number): Promise<Uint8Array> =>
  askBytes({ method: 'GET', url: address, query, sender: {}, headers: {}, limit });

async function prepare(method: 'GET' | 'POST', question: Post) {
  const { url, params, host: other, data, type, limit = PATIENCE, hasOwnCodes } = question;
  const oaid = await host().getOaid?.();
  const readSender = () => ({ t: storedToken(), b: `${build}` });
  const isCalm = question.renewals === undefined;
  let renewals = hasOwnCodes ? 0 : (question.renewals ?? 1);
  let sender = readSender();
  return {
    method,
    url: (other ?? server) + url,
    query: params ?? {},
    sender,
    renew: async () => {
      if (renewals-- <= 0 || !(await sessions.renew(sender.t, isCalm))) return undefined;
      sender = readSender();
      return sender;
    },
    headers: { ...(oaid && { oaid }) },
    body: method === 'POST' ? (data ?? {}) : undefined,
    type,
    // Apps send only a few requests at a time, so a GET ends when nobody waits for it any more.
    limit: method === 'GET' ? limit : undefined,
  };
}
