/** What helps or happens on a board. The operation log holds them negated, as the server knows them. */
export enum PropType {
  remove = 1,
  cancel = 2,
  random = 3,
  relive = 4,
  alienItem = 5,
  /** Three blocks vanished; no prop, but part of the log. */
  crushedEvent = 1000,
}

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
