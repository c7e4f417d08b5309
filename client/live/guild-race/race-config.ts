/** What the guilds' races, and the crews that are shown elsewhere, have in common. Times are in seconds. */
export const GuildRaceConfig = {
  /** Turns of a replay without a record. */
  raceTurnAmount: 3,
  /** The longest wait for a crew's costumes. */
  maxWaitDuration: 4,
  /** The pause before a replay from a record, and its one turn. */
  maxWaitDurationWhenExistRecord: 2,
  falseOnceMoveDuration: 2,
  userSeatIndex: 0,
  avatarYOffset: 50,
  scoreItemAmountForEachPlayer: 1,
  scoreItemFlyDuration: 0.5,
  /** The most that a shown score rises in a frame. */
  riseActScoreEachUpdate: 350,
  /** In frames. */
  delayTimeBetweenEachScoreItem: 2,
  rowingLaunchDuration: 0.6,
  /** A crew pops up after `boatShowDuration`, one member every `onceDelay`; the player's own is given more time. */
  showAniConfig: { boatShowDuration: 0.5, userShowDelay: 0.5, onceDelay: 0.05 },
} as const;
