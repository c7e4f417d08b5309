import { tell } from '#core/events/tell';
import { get, isDone, post } from './server';

/** How often each entry of the wall was seen or tapped. */
export type CpsCounts = Record<string, number>;

/** The other games that we recommend. Nothing after a failure; a good answer may still lack its `data`. */
export async function getCpsData<Wall>(): Promise<{ data?: Wall } | undefined> {
  const reply = await get<Wall>({ url: '/cps/list' }).catch(() => null);
  return reply?.err_code === 0 ? reply : undefined;
}

export const cpsBtnClickPost = (): Promise<boolean> => isDone(post({ url: '/cps/report/click_btn' }));

export const cpsShowPost = (counts: CpsCounts, ver?: string): Promise<boolean> =>
  isDone(post({ url: '/cps/report/view', data: { id_map: counts, ver } }));

export const cpsClickPost = (counts: CpsCounts, ver?: string): Promise<boolean> =>
  isDone(post({ url: '/cps/report/click', data: { id_map: counts, ver } }));

const TAKEN = 31008;

/** Claims the reward for having tried a game, and tells the player. True when the player has it, now or before. */
export async function cpsReward(counts: CpsCounts, ver?: string): Promise<boolean> {
  const reply = await post({ url: '/cps/report/reward', data: { id_map: counts, ver } }).catch(() => null);
  if (!reply) tell('请求失败，请稍后再试');
  else if (reply.err_code === 0) tell('领取成功');
  else if (reply.err_code === TAKEN) tell('奖励已经领取过了');
  else tell(`服务器异常，请稍后再试 ${reply.err_code}`);
  return reply?.err_code === 0 || reply?.err_code === TAKEN;
}
