import { GuildRaceConfig } from '#live/guild-race/race-config';

/** The race's constants, in seconds and units. Each room that is shown writes four of them anew. */
export const DragonBoatBaseConfig = {
  ...GuildRaceConfig,
  /** By which each rower begins later than the one before. */
  frame: 0.016,
  middleBoatY: -161,
  belowBoatY: -410,
  aboveBoatY: 135,
  waveAutoMoveSpeed: 15,
  userBoatOffsetInScreen: -80,
  /** How far behind the start the boats wait. */
  boatShowX: 200,
  /** A last turn of no more points makes the crew sweat. */
  hardAniThreshold: 2000,
  /** Written anew: the largest crew of the room, and at least 7. */
  maxPlayersAmountInOneBoat: 20,
  /** After the winner's arrival, until the others move on. */
  delayTimeOfKeepMoving: 0.5,
  allDashSoundThreshould: 4,
  floatItemsAmount: 2,
  maxScoreOnePlayer: 5200,
  /** The four phases of a turn. `normalSpeed` is written anew. */
  phyMoveConfig: {
    accDuration: 1,
    rushKeepDuration: 1.5,
    decDuration: 0.5,
    normalKeepDuration: 0.5,
    normalSpeed: 300,
    maxSpeedLimit: Number.POSITIVE_INFINITY,
  },
  /** Both durations are written anew: of the whole replay, and of a turn. */
  runtimeSetting: { scoreToAccRatio: 0.04, maxMoveDuration: 0, onceMoveDuration: 1 },
  // Nothing reads these.
  boatMoveTimeInterval: 0.2,
  matchDistance: 5000,
  playerInfoShowDuration: 3,
};

/** The width of the vehicle for which camera and lines are set. */
export const PRIMARY_BOAT_WIDTH = 555;
