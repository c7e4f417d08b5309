/*
 * Gives dialogs something to show when they are drawn on their own. `look()` in `page.ts` prefers
 * the data it is called with, then takes the row whose key equals the path, and falls back to an
 * empty object. The key must match exactly, so a prefab that moves needs its row renamed, or its
 * dialog opens with nothing. Rows are typed only as objects: the compiler doesn't notice when a
 * dialog's fields change.
 */
import { assets } from '#engine';

/** What dialogs are shown with when nobody says, by the path of their prefab. Those without a row need nothing. */
export const samples: Record<string, object> = {
  'pop-dialog/dialog-abnormalPop/prefab/abnormalPop': { type: 1, errCode: 10012 },
  'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary': {
    title: '提示',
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
  'pop-dialog/dialog-failPop/prefab/failPop_1': { gameType: 3, failType: 2 },
  'pop-dialog/dialog-getPropPop/prefab/getPropPop_1': { popType: 1 },
  'pop-dialog/dialog-item-details/prefab/blockPackagePop': { list: [30017, 30018, 30019, 30020] },
  'pop-dialog/dialog-item-details/prefab/itemDetailsPop': { id: 2001, type: 2 },
  'pop-dialog/dialog-item-details/prefab/itemNewPop': { item_id: 2011, item_count: 30 },
  'pop-dialog/dialog-loseLovePop/prefab/loseLovePop': { popType: 0 },
  'pop-dialog/dialog-noticePop/prefab/noticePop': {
    status: 1,
    report: { beta: 1 },
    date: '2025年3月7日',
    zh: [
      '第一页',
      '<size=40><b>咪波们搬新家啦！</b></size><br/><br/>草坪已经浇好水，云朵也排好了队。每天零点会有新的关卡，通关的咪波可以站到最前面哦～',
    ],
  },
  'pop-dialog/dialog-planet-dressup/prefab/dialog-dressup-get-new': {
    itemName: '小星球',
    desc: '用于更换星球装扮',
    // A getter, because this module is imported before `page.ts` has started the engine and opened
    // the resources. The picture is asked for only when the dialog reads `sp`; a plain value would
    // ask while the module loads.
    get sp() {
      return assets.picture('ui/icon-planet');
    },
  },
  'pop-dialog/dialog-reward-preview/prefab/dialog-reward-preview': {
    dropIdList: [6031, 7395],
    mountWorldPos: { x: 600, y: 700 },
  },
  'pop-dialog/dialog-setupPop/prefab/setupPop': { setupType: 1 },
  'pop-dialog/dialog-topicNewPop/prefab/topic-limit-pop': { limitId: 80003, count: 3 },
  'pop-dialog/dialog-topicNewPop/prefab/topicNewPop': { type: 1, data: { reward_id: 235 }, plat_reward: 'ks' },
  'pop-dialog/dialog-privacyUserPop/prefab/PrivacyUserPop': { type: 'user' },
  'pop-dialog/dialog-winPop/prefab/winPop_1': { gameType: 3, time: 365, skinID: 0, hwSkinId: 0, coin: 0 },
};
