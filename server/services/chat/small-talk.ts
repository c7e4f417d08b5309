import type { Dice } from '../../frame/dice';

/** What residents say: to texts that hold certain words, and last of all to any. */
export type SmallTalk = readonly (readonly [heard: RegExp, answers: readonly string[]])[];

export const answerTo = (text: string, talk: SmallTalk, dice: Dice): string =>
  dice.pick(talk.find(([heard]) => heard.test(text))![1]);

/** Lines of talk are written one after the other, with blanks between them. */
export const phrases = (text: string): string[] => text.trim().split(/\s+/);
