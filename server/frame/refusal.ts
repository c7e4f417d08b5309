/** The codes by which clients know what went wrong. */
export const refusals = {
  tokenUnknown: 10006,
  tokenExpired: 10007,
  versionLow: 10029,
  sessionInvalid: 10030,
  keyInvalid: 10031,
  wrongRequest: 10001,
  rewardTaken: 15004,
  gameUnknown: 28001,
  dayOver: 28002,
  resultWrong: 28003,
  tooPoor: 28004,
  noShuffle: 28010,
  costumeTaken: 30000,
} as const;

/** Says no to a request. A handler throws it, or returns it to keep what it has written. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message: string,
  ) {
    super(message);
  }
}

export const wrong = (message: string): Refusal => new Refusal(refusals.wrongRequest, message);
