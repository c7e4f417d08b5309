import { Log } from '#core/log';
import type { Net } from '#net/socket/net';
import type { NetMessage } from '#net/socket/requests';

export const NO_ANSWER = '网络异常，请稍后再试';

/** The world's answer, or nothing when there is no connection or none comes. */
export async function ask<Answer>(
  net: Net | undefined,
  message: object,
  Ack: NetMessage<Answer>,
): Promise<Answer | undefined> {
  try {
    return await net?.request(message, Ack);
  } catch (error) {
    Log.Warn('世界地图请求失败', Ack.name, error);
    return undefined;
  }
}
