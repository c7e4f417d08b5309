export enum SceneName {
  /** Brings the files of our own apps up to date. */
  hotupdate = 'hotupdate',
  /** Starts the client. */
  main = 'main',
  game = 'game',
}

/** Parts that are loaded on their own. */
export enum BundleName {
  scriptBundle = 'script-bundle',
}
