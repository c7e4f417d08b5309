import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { player } from '#core/player/player';
import { events } from '#engine';
import type { Fields } from '#host/send';
import { gamePaths } from '#schema/paths';
import { dataOf, get, post } from './server';

/** The day's match between the two sides of a topic. */

type Standings = typeof player.topicRankInfo;

const at = (name: string): string => `/mibo/v1/game/topic/${name}`;

/** Learns the player's place in the match. */
export async function getTopicData(): Promise<void> {
  const topic = await dataOf(get<typeof player.topicModel>({ url: at('info') }));
  if (!topic) return;
  player.topicModel = topic;
  events.emit(EMITKEY.TOPICACCOUNT);
}

/** The player chooses a side: 1 the left, 2 the right. A refusal is told in the server's words. */
export async function joinTopic(choice: { side: number }): Promise<boolean> {
  const reply = await post({ url: at('game_join'), data: choice }).catch(() => null);
  if (reply?.err_code && reply.err_msg) tell(reply.err_msg);
  return reply?.err_code === 0;
}

/** Sends a result as it is. Rejects when the server can't be reached. */
export const topicGameOver = (result: Fields) => post({ url: gamePaths.topic.over, data: result });

/** Learns how the match stands. */
export async function topicRankInfo(): Promise<Standings | undefined> {
  const standings = await dataOf(get<Standings>({ url: at('rank') }));
  if (!standings) return undefined;
  player.topicRankInfo = standings;
  events.emit(EMITKEY.TOPICRANKINFO);
  return standings;
}

/** How yesterday's match ended. */
export const getMatchResult = () => dataOf(get<Standings & { topic_id: number }>({ url: at('prior_result') }));
