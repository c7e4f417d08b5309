import { sleep } from '#core/calls';
import { getBuildNumber } from '#core/environment/build-only';
import { Log } from '#core/log';
import { dataOf, post } from '#net/server';
import { SECOND } from '#schema/times';
import { playInfo } from '../result/game-record';

/** How long the player waits for a shuffle. The board takes no taps meanwhile. */
const PATIENCE = 1.5 * SECOND;

/** Asks the server for the blocks' new types, in the order of their numbers. Undefined when none come in time. */
export async function useRandomProp(map_seed_2: string): Promise<number[] | undefined> {
  const data = { map_seed_2, version: `${getBuildNumber()}`, play_info: playInfo() };
  const answer = dataOf(post<unknown>({ url: '/mibo/v1/game/random_item', data }));
  const types = await Promise.race([answer, sleep(PATIENCE).then(() => '请求超时')]);
  if (Array.isArray(types) && types.every(Number.isInteger)) return types;
  Log.Info('服务器没有洗牌', types);
  return undefined;
}
