import { encodePb } from '#core/encodings';
import { Log } from '#core/log';
import { isLogin } from '#core/save/save';
import { toBase64 } from '#schema/base64';
import { applyCipher } from '#schema/cipher';
import { POST_HEAD, packPost } from '#schema/frame';
import type { MessageClass } from '#schema/message';
import { messagePaths } from '#schema/paths';
import { clearWXEncryptInfo, getCipherKey } from './cipher-key';
import { FILE_LIMIT, Refused, withoutSession } from './http';
import { type BytesPost, postBytes } from './server';

/** Further options of a message. */
type Terms = Pick<BytesPost, 'pays' | 'renewals' | 'limit'>;

/** Sends a message to a path of the game server and reads its answer. Rejects with `Refused` when the server said no. */
export async function postToServer<Answer>(
  message: object,
  Ack: MessageClass<Answer>,
  path: string,
  encrypt = false,
  more: Terms = {},
): Promise<Answer> {
  const ack = Ack.decode(await postToServerNotAck(message, path, encrypt, more));
  Log.S2C(Ack.name, ack);
  return ack;
}

/** Sends a message, and gives the bytes of the answer. */
export async function postToServerNotAck(
  message: object,
  path: string,
  encrypt = false,
  more: Terms = {},
): Promise<Uint8Array> {
  Log.C2S(message.constructor.name, message);
  const frame = packPost(message);
  if (!encrypt) return postBytes({ url: path, data: { info: toBase64(frame) }, ...more });
  const key = await getCipherKey();
  frame.set(applyCipher(key, frame.subarray(POST_HEAD)), POST_HEAD);
  try {
    const data = { info: toBase64(frame), encryptKeyVersion: key.version };
    return applyCipher(key, await postBytes({ url: path, data, ...more }));
  } catch (error) {
    if (error instanceof Refused && error.code === KEY_INVALID) clearWXEncryptInfo();
    throw error;
  }
}

export const KEY_INVALID = 10031;

/** Like `postToServer`, but logs in up to three times when the server refuses the session. */
export async function postToServerCatchSessionInvalid<Answer>(
  message: object,
  Ack: MessageClass<Answer>,
  path: string,
  encrypt = false,
  limit?: number,
): Promise<Answer> {
  try {
    return await postToServer(message, Ack, path, encrypt, { renewals: 3, limit });
  } catch (error) {
    const code = error instanceof Refused ? error.code : 0;
    if (code === KEY_INVALID) throw new Error('全局登陆数据失效');
    if (!withoutSession.includes(code)) throw error;
    throw new Error(isLogin() ? 'session无效次数过多' : '重新登陆失败');
  }
}

const to =
  (path: string) =>
  <Answer>(message: object, Ack: MessageClass<Answer>, encrypt = false): Promise<Answer> =>
    postToServer(message, Ack, path, encrypt);

export const postToRoomServer = to(messagePaths.room);
export const postToLogicServer = to(messagePaths.logic);
export const postToPlanetServerV2 = to(messagePaths.planet);
export const postToChatServer = to(messagePaths.chat);
/** The server of friends. */
export const postToClient2Server = to(messagePaths.friend);

export async function postToLogicServerNotAck(message: object, encrypt = false): Promise<void> {
  await postToServerNotAck(message, messagePaths.logic, encrypt);
}

/**
 * Posts a message to a path of its own. Sends it up to four times while the server can't be reached, and rejects when
 * it refuses. Each time it waits as long as the message may take. So an old value never arrives after a newer one.
 */
export async function postPbWithRetry(url: string, message: object): Promise<Uint8Array> {
  for (let left = 3; ; left--) {
    try {
      return await postBytes({ url, data: { info: encodePb(message) }, limit: FILE_LIMIT });
    } catch (error) {
      if (error instanceof Refused) throw new Error(`接口请求失败:${error.code},${url}`);
      if (left === 0) throw error;
    }
  }
}
