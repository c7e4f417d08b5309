import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { CardData, type CardGift, LS2C_GetCardGiftListAck as GiftListAck } from '#messages/card';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { CardDataMgr } from '../manager/card-data-mgr';
import { type CardModuleInfo, popConfig } from '../pop-config';
import type { CardPanel } from './card-panel';

export const showGiftDot = (isWaiting: boolean): void =>
  RedDotManager.instance.setRedDotCount('game,cardActivity,giftBox', Number(isWaiting));

/** What a panel knows of the gifts that friends have sent, and its way into the gift box. */
export class PanelGifts {
  /** Absent until the server has listed them. */
  private giftArr?: CardGift[];

  constructor(private readonly panel: CardPanel) {}

  /** A list that didn't come counts as refused. */
  take(reply?: GiftListAck): void {
    this.giftArr = reply?.code === GiftListAck.AckCode.Success ? [...reply.giftList] : undefined;
    if (!this.giftArr) {
      Log.Warn('获取卡牌信息失败', reply?.code);
      return;
    }
    const { receivedCount, maxReceiveCount } = CardDataMgr.instance.giftsToday;
    showGiftDot(receivedCount < maxReceiveCount && this.giftArr.some(({ isReceived }) => !isReceived));
  }

  onTouchGiftBtn(): void {
    if (this.giftArr) this.openGiftBox(this.giftArr, false);
    else tell('获取礼物信息失败');
  }

  /** A gift that the player hasn't been shown opens the box by itself. */
  checkForceAlertGiftBox(): void {
    if (CardDataMgr.instance.checkHasNewGift(this.giftArr)) this.openGiftBox(this.giftArr!, true);
  }

  private openGiftBox(giftList: CardGift[], isForced: boolean): void {
    const info = this.panel.moduleInfo;
    if (!info || PopManagerNew.instance.isPopExist(popConfig.gift)) return;
    showGiftDot(false);
    reportTACommon('card_giftboxpanel_show', { action: giftList.length === 0 ? 2 : Number(!isForced) });
    openDialog(popConfig.gift, { giftList, finishCb: (claimed) => this.book(info, claimed) });
  }

  private book(info: CardModuleInfo, claimed: [giftId: string, cardId: number][]): void {
    const { panel } = this;
    if (!panel.isValid || claimed.length === 0) return;
    if (claimed[0]![0] === 'timeout') {
      panel.close();
      return;
    }
    // The panel shows a newer collection by now, which may have some of these cards already.
    if (info !== panel.moduleInfo) return void CardDataMgr.instance.reqCardModuleInfo();
    for (const [, cardId] of claimed) info.cardList.push(new CardData({ cardId }));
    panel.updatePageInfoByCardId(claimed.map(([, cardId]) => cardId));
  }
}
