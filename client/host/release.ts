/** What a release fills in: numbers that the apps' consoles gave us, and servers that aren't the game's. */
export const release = {
  huaweiAppId: '',
  /** The maker's account platform for players, and for testers. An empty one is on the game server. */
  accounts: { released: '', beta: '', others: '' },
  /** The host of WeChat's pictures of players, which it has in several sizes. */
  wechatAvatars: '',
};
