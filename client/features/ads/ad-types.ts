/** Codes of our own, beside those of the apps. */
export enum AdFailCustomCode {
  None = 0,
  /** The app gave no code. */
  Unknown = -1,
  BusyLoading = -101,
  BusyShowing = -102,
  RepeatFail = -103,
  ContextMismatch = -104,
  AdapterError = -105,
  ForceResetState = -106,
  /** One of the older classes threw. */
  Exception = -501,
  /** The server can't be reached. */
  Network = -503,
}

/** Kinds of ads. */
export enum AdTag {
  NONE = 0,
  RewardVideo = 1,
}

/** How far a video has come. */
export enum AdLoadState {
  NONE = 'none',
  LOADING = 'loading',
  LOADED = 'loaded',
  RETRY = 'retry',
  FAILED = 'failed',
  PLAYING = 'playing',
  CLOSED = 'closed',
}
