/** What a release fills in: numbers that the apps' consoles gave us, and servers that aren't the game's. */
export const release = {
  huaweiAppId: '',
  /** The game's page on Weibo, as other apps open it. */
  weibo: { appId: '', path: '' },
  /** Channels of the partner's app at home that are the partner's own. */
  officialChannels: [] as string[],
  /** The maker's account platform for players, and for testers. An empty one is on the game server. */
  accounts: { released: '', beta: '', others: '' },
  /** The host of WeChat's pictures of players, which it has in several sizes. */
  wechatAvatars: '',
};
