/** How one question can be lost. */
export const ways = {
  broken: 'the answer breaks off',
  ill: 'the server answers 502 for five seconds',
  over: 'the session is over',
};
export type Way = keyof typeof ways;

/** Stands for all questions of a session that has ended before the moment. */
export const EVERYTHING = 'everything';

export interface Loss {
  question: string;
  way: Way;
}

/** The moments in which the game asks much. */
export const moments = [
  'start',
  'start after weeks',
  'start in WeChat',
  'midnight',
  'end of a game',
  'first visit to the guild',
  'first visit to the world',
  'first visit to the cards',
] as const;
export type MomentName = (typeof moments)[number];
