/*
 * Gathers the helpers that the circle's views share: reporting taps, opening pages in WeChat,
 * showing errors and opening the board at the circle. They keep no state except `curOpenState`,
 * which guards the request made while opening.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { WxSdk, wx } from '#host/wechat/wx-sdk';
import { openDialog } from '#ui/dialog';
import { MiboCommunityPage } from '../community.api';
import { type GameCircleTaskErrorMsg, GameCircleTaskPopData, hasFailed } from './game-circle-task-pop-data';

export const MAILED = '奖励已经发放到邮箱，请注意查收';

/**
 * The numbers go into the analytics events as they are, so changing one changes what the reports
 * mean.
 */
export enum CircleAction {
  homeTab = 1,
  taskTab = 2,
  join = 3,
  go = 5,
  claim = 6,
  visit = 7,
}

/** What the views of the game circle share. */
export const GameCircleTaskUtils = {
  curOpenState: 'ready' as 'ready' | 'getting-info',

  openWxPage(openlink: string): void {
    if (wx.part('openPage')) wx.order('openPage', { openlink });
  },

  report(action: CircleAction, taskId?: number): void {
    // The comparison is with `undefined`, so a task id of 0 would still be reported.
    reportTACommon('game_circle_task', taskId === undefined ? { action } : { action, msg: `${taskId}` });
  },

  showItemDetailsPop(type: number, id: number): void {
    openDialog(ResConfig.itemDetailsPop, { id, type });
  },

  showError({ errorMsg, noNeedToast }: GameCircleTaskErrorMsg): void {
    if (noNeedToast) Log.Info(errorMsg);
    else tell(errorMsg);
  },

  /** Shows the missions. If they can't be loaded, opens the circle itself. */
  async openGameCircleTaskPage(): Promise<void> {
    openDialog(ResConfig.miboCommunityPop, { pageType: MiboCommunityPage.circle });
    // The dialog is already open by now. A call during an earlier one's request still opens it but
    // doesn't send a second request.
    if (this.curOpenState !== 'ready') return Log.Info('重入限制');
    this.curOpenState = 'getting-info';
    const info = await GameCircleTaskPopData.getWxClubData();
    this.curOpenState = 'ready';
    if (hasFailed(info)) WxSdk.wxOpenPage();
  },
};
