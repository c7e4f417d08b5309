/** The numbers of the remote base configuration. */

/** How a free prop is earned; any other number means by sharing and by video. */
export enum GameMapOption {
  share = 1,
  video = 2,
  noShareVideo = 4,
}

/** On days of mourning the game is grey. */
export enum GameTheme {
  normal = 0,
  gray = 1,
}

/** Background music. */
export enum GameBgmSwitch {
  open = 0,
  close = 1,
}

/** The daily ranking of regions. */
export enum GameDailyRankSwitch {
  open = 0,
  close = 1,
}
