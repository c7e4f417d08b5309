import { inTime } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { Log } from '#core/log';
import { events } from '#engine';
import { host } from '#host/hosts';
import type { Incoming, Outgoing, Send } from '#host/send';
import { MINUTE } from '#schema/times';

/** The form of all JSON answers of our servers. */
export interface Reply<Data> {
  /** 0 when all went well. */
  err_code: number;
  err_msg?: string;
  data?: Data;
  /** Milliseconds since the answer came, if it was asked for ahead. */
  age?: number;
}

/** The server refused. The message is its code. */
export class Refused extends Error {
  constructor(readonly code: number) {
    super(`${code}`);
  }
}

/** Codes that concern the whole game. An event tells everybody about them, not only the caller. */
const alarms: Record<number, EMITKEY.TOKENINVALIDMSG | EMITKEY.AccountBaned | EMITKEY.VersionLowErr> = {
  10006: EMITKEY.TOKENINVALIDMSG,
  10007: EMITKEY.TOKENINVALIDMSG,
  10028: EMITKEY.AccountBaned,
  10029: EMITKEY.VersionLowErr,
};

/** Codes of a refusal because the session has ended. Then the server hasn't looked at the question. */
export const withoutSession: readonly number[] = [10006, 10007, 10030];

/** The longest time for a request without a `limit`, even if nobody waits for it any more. It may carry a file. */
export const FILE_LIMIT = MINUTE;

type Limited = Outgoing & {
  /** Milliseconds after which the request is ended. */
  limit?: number;
  /** Called when the session has ended. The request is sent again with the sender that this gives. */
  renew?: () => Promise<Outgoing['sender'] | undefined>;
};
let hook: ((request: Limited) => Limited) | null = null;

/** From now on every request passes through the hook, and what that gives is sent. */
export function requestBefore(change: typeof hook): void {
  hook = change;
}

/** Sends a request whose answer is JSON. Gives nothing when something else came, which can't be from our server. */
export async function askJson<Data>(request: Omit<Limited, 'bytes'>, hasOwnCodes = false): Promise<Reply<Data> | null> {
  const { body } = await ask(
    { ...request, bytes: false },
    ({ body }) => (body as Reply<Data> | null)?.err_code,
    hasOwnCodes,
  );
  const reply = body as Reply<Data> | null;
  return typeof reply?.err_code === 'number' ? reply : null;
}

/** Sends a request whose answer is a message. Rejects with `Refused` when the server said no. */
export async function askBytes(request: Omit<Limited, 'bytes'>): Promise<Uint8Array> {
  const query = { ...request.query, isByte: true };
  // With status 200 the answer is a message, even if it looks like a refusal.
  const codeOf = ({ status, body }: Incoming) =>
    status > 200 ? getInvalidByteCode(new Uint8Array(body as ArrayBuffer)) : 0;
  const { body, code } = await ask({ ...request, query, bytes: true }, codeOf);
  if (code) throw new Refused(code);
  return new Uint8Array(body as ArrayBuffer);
}

/**
 * Gives the answer with its code. Codes that concern the whole game raise their event, unless a new session has helped.
 */
async function ask(
  { renew, ...request }: Limited,
  codeOf: (answer: Incoming) => number | undefined,
  hasOwnCodes = false,
): Promise<Incoming & { code: number }> {
  const answer = await send(request);
  const code = codeOf(answer) ?? 0;
  const sender = withoutSession.includes(code) && (await renew?.());
  if (sender) return ask({ ...request, renew, sender }, codeOf, hasOwnCodes);
  if (!hasOwnCodes) alarm(code);
  return { ...answer, code };
}

function getInvalidByteCode(bytes: Uint8Array): number {
  const text = Array.from(bytes, (byte) => String.fromCharCode(byte)).join('');
  return Number(/"err_code":(\d+)/.exec(text)?.[1] ?? 0);
}

function alarm(code: number): void {
  const event = alarms[code];
  if (event === EMITKEY.TOKENINVALIDMSG) Log.Warn('token 无效 ###### ', code);
  if (event) events.emit(event);
}

/** Rejects when the server can't be reached, fails, or takes too long. */
async function send(wanted: Limited): Promise<Incoming> {
  const { limit = FILE_LIMIT, ...request } = hook?.(wanted) ?? wanted;
  let running: ReturnType<Send>;
  const answer = new Promise<Incoming>((success, fail) => {
    running = host().send(request, { success, fail });
  });
  try {
    const reply = await inTime(limit, answer, () => {
      Log.Info('连接超时');
      running?.abort?.();
    });
    if (reply.status < 200 || reply.status > 399) throw new Error(`status: ${reply.status}`);
    return reply;
  } catch (error) {
    Log.Warn('request error', request.url, error);
    throw error;
  }
}
