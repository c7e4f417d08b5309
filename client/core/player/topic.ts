import { player } from './player';

/** Each topic's name holds those of its two sides, with # between them. */
type Topics = readonly { ID: number; Name: string }[];

/** The names of the left and the right side. */
export const topicNames = (topics: Topics, id: number): string[] =>
  topics.find(({ ID, Name }) => ID === id && Name.includes('#'))?.Name.split('#') ?? ['咪波', '咪波'];

/** The names of both sides of today's topic. */
export const getTopicNameArray = (topics: Topics): string[] => topicNames(topics, player.topicModel.topic_id);

/** The name of the player's side; empty without one. */
export const getTopicName = (topics: Topics): string => getTopicNameArray(topics)[player.topicModel.side - 1] ?? '';

/** The player has chosen a side. */
export const topicHaveData = (): boolean => player.topicModel.side !== 0;

/** The DJ at the topic's party. The first eight topics have a DJ of their own. */
export function getTopicDJAnimation(): { spName: string; animation: string } {
  const { topic_id: id } = player.topicModel;
  return { spName: id >= 1 && id <= 8 ? `The0${id}` : '00', animation: 'Jump2' };
}

/** How the topic's judge takes a result. */
export const getJudgeAnimation = (won: boolean, failed: boolean) => ({
  spName: 'mibo/Theme',
  anim: failed && !won ? '1Dead1_2' : '1Dead1_1',
});
