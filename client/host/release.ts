/** What a release fills in: numbers that the apps' consoles gave us, and servers that aren't the game's. */
export const release = {
  huaweiAppId: '',
  /** Who runs the game, as the terms name them. */
  operator: { name: '', address: '' },
  /** What the first screen has to tell of the release. */
  publication: { owner: '', publisher: '', approval: '', number: '', software: '', farmSoftware: '', icp: '' },
  /** The game's page on Weibo, as other apps open it. */
  weibo: { appId: '', path: '' },
  /** Channels of the partner's app at home that are the partner's own. */
  officialChannels: [] as string[],
  /** The maker's account platform for players, and for testers. An empty one is on the game server. */
  accounts: { released: '', beta: '', others: '' },
  /** The host of WeChat's pictures of players, which it has in several sizes. */
  wechatAvatars: '',
};
