import { reportTACommon } from '#core/analytics/analytics';
import { GameTypeJoinBtnTip } from '#live/panel/game-type-join-btn-tip';

export const DAILY_CARDS_TAKEN = '今日挑战关卡获得卡牌数量已达上限！';

/** The panel's button into today's challenge. It shows where players can't ask others for cards. */
export class CardJoinBtn extends GameTypeJoinBtnTip {
  override winTips = DAILY_CARDS_TAKEN;

  protected override onStartSuccess(): void {
    reportTACommon('card_choose_get_way', { desc: 'click_start', action: 0 });
  }

  protected override onStartWinBlock(): void {
    reportTACommon('card_choose_get_way', { desc: 'click_start', action: 1 });
  }
}
