/** What the apps' consoles gave us for this release. */
export const release = {
  huaweiAppId: '',
};
