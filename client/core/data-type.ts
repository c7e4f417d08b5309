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
  resources = 'resources',
}

/** The copies of the game in WeChat, as its login names them. */
export enum AppIdType {
  beta1 = 1,
  beta2 = 2,
  beta3 = 3,
  beta4 = 4,
  beta5 = 5,
}
