/** What dialogs are shown with when nobody says, by the path of their prefab. Those without a row need nothing. */
export const samples: Record<string, object> = {
  'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary': {
    substanceStr: '时间耗尽，挑战结束',
    confirmStr: '返回',
    hideCancel: true,
    showUfo: true,
  },
  'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary2': {
    title: '提示',
    substanceStr: '检测到您上局游戏还未结束，继续游戏将覆盖上局游戏结果。',
    confirmStr: '继续挑战',
    cancelStr: '再想想',
    showMascot: true,
  },
  'pop-dialog/dialog-confirm-tip/prefab/dialog-confirm-tip': { content: '加载邮件超时,是否重试?', ok_str: '重试' },
  'pop-dialog/dialog-privacyUserPop/prefab/PrivacyUserPop': { type: 'user' },
};
