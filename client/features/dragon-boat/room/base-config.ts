import { GuildRaceConfig } from '#live/guild-race/race-config';

/** The race's times in seconds, and its sizes. Four of these values are set anew for each room that is shown. */
export const DragonBoatBaseConfig = {
  ...GuildRaceConfig,
  /** Each rower begins this much later than the one before. */
  frame: 0.016,
  middleBoatY: -161,
  belowBoatY: -410,
  aboveBoatY: 135,
  waveAutoMoveSpeed: 15,
  userBoatOffsetInScreen: -80,
  /** How far behind the start the boats wait. */
  boatShowX: 200,
  /** If the last turn brings no more points than this, the crew sweats. */
  hardAniThreshold: 2000,
  /** Set for each room: the size of its largest crew, but at least 7. */
  maxPlayersAmountInOneBoat: 20,
  /** The pause between the winner's arrival and the moment when the others move on. */
  delayTimeOfKeepMoving: 0.5,
  allDashSoundThreshould: 4,
  floatItemsAmount: 2,
  maxScoreOnePlayer: 5200,
  /** The four phases of a turn. `normalSpeed` is set for each room. */
  phyMoveConfig: {
    accDuration: 1,
    rushKeepDuration: 1.5,
    decDuration: 0.5,
    normalKeepDuration: 0.5,
    normalSpeed: 300,
    maxSpeedLimit: Number.POSITIVE_INFINITY,
  },
  /** Both durations are set for each room: that of the whole replay, and that of a turn. */
  runtimeSetting: { scoreToAccRatio: 0.04, maxMoveDuration: 0, onceMoveDuration: 1 },
  // Nothing reads these.
  boatMoveTimeInterval: 0.2,
  matchDistance: 5000,
  playerInfoShowDuration: 3,
};

/** The width of the vehicle for which camera and lines are set. */
export const PRIMARY_BOAT_WIDTH = 555;
