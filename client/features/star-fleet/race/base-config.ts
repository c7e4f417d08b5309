import { GuildRaceConfig } from '#live/guild-race/race-config';

/** The highest segment races in small ships, on twice as many lanes. */
export enum StarFleetSegType {
  Normal = 0,
  Legend = 1,
}

/** Times in seconds, and sizes in units of the track, for all views of the race. */
export const StarFleetBaseConfig = {
  ...GuildRaceConfig,
  maxPlayersAmountInOneBoat: 20,
  /** A fleet with the segment's `highPoint` has come this far. */
  trackLineLength: 10000,
  /** One stage takes the sum of these. */
  phyMoveConfig: { accDuration: 1, rushKeepDuration: 1.5, decDuration: 0.5, normalKeepDuration: 0.5 },
  /** Set for each replay: the seconds of the whole replay, and of one stage. */
  runtimeSetting: { maxMoveDuration: 0, onceMoveDuration: 1 },
  displayConf: {
    [StarFleetSegType.Normal]: {
      centerY: 100,
      trackHeight: 210,
      trackCount: 5,
      cardOffsetX: 60,
      cardOffsetY: 32,
      waveMoveY: 7,
      waveMoveDuration: 1.6,
      boatShowX: -100,
    },
    [StarFleetSegType.Legend]: {
      centerY: 132,
      trackHeight: 105,
      trackCount: 10,
      cardOffsetX: 120,
      cardOffsetY: 20,
      waveMoveY: 4,
      waveMoveDuration: 1,
      boatShowX: -20,
    },
  },
};
