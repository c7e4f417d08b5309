/** How a played board ended. */
export enum ERankState {
  none = 0,
  passed = 1,
  failed = 2,
}

/** How today's daily challenge ended; `none` while it didn't. */
export enum ETodayWinState {
  none = -1,
  failed = 0,
  win = 1,
}
