import { tell } from '#core/events/tell';
import type { Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { LS2C_ExchangeRewardByCardBagIdAck as ExchangeAck, LS2C_GetCardModuleInfoAck as InfoAck } from '#messages/card';
import type { CardSkinCfg } from '#schema/cards';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { type Pager, pagesOf } from '#ui/pager';
import { CollectPage } from '../../collection/collection.api';
import { CardDataMgr } from '../manager/card-data-mgr';
import type { CardModuleInfo } from '../pop-config';
import type { CardCollectItem } from './card-collect-item';
import { bookClaim, isCurrentBag, kindsIn } from './counts';

/** The collection's page of cards: the season's bags, and older ones from which the player has a card. Newest first. */
export class CardCollect extends CollectPage {
  content!: Node;
  loading!: Node;
  cells: CardCollectItem[] = [];
  leaves!: Pager;
  okBtn!: UiButton;
  waitingTipNode!: Node;

  private info?: CardModuleInfo;
  private pages: CardSkinCfg[][] = [];

  /** Does nothing when the player comes back from another tab: `onLoad` has asked, and the page stays as it was. */
  init(): void {}

  protected override onLoad(): void {
    this.leaves.onTurn((page) => this.showPage(page), SECOND);
    this.okBtn.onClick(() => this.host.close(), SECOND);
    CardDataMgr.instance.eventMgr.onExchangeInfoArrive.on(this.onClaimed, this);
    void this.ask();
  }

  private async ask(): Promise<void> {
    const manager = CardDataMgr.instance;
    await this.wait(manager.loadCfg());
    const reply = await this.wait(manager.reqCardModuleInfo());
    if (!reply || reply.code === InfoAck.AckCode.Fail) {
      tell('卡牌数据请求失败');
      if (!reply) this.host.close();
      return;
    }
    const info = manager.cloneModuleInfo(reply);
    this.info = info;
    this.loading.active = false;
    const isEmpty = !ActivityDataMgr.instance.checkActivityOpen(manager.activityType) && info.cardList.length === 0;
    this.waitingTipNode.active = isEmpty;
    this.content.active = !isEmpty;
    if (isEmpty) return;
    const isShown = ({ cardBagId }: CardSkinCfg) =>
      isCurrentBag(info, cardBagId) || kindsIn(info, manager.getCardCfgList(cardBagId)) > 0;
    this.pages = pagesOf(manager.getSkinList().filter(isShown).reverse(), this.cells.length);
    this.showPage(1);
  }

  private showPage(page: number): void {
    this.leaves.show(page, this.pages.length);
    for (const [place, cell] of this.cells.entries()) cell.setData(this.info!, this.pages[page - 1]?.[place]);
  }

  /** Notes the claim here, too: the bag may have been closed before the answer came. */
  private onClaimed(reply: ExchangeAck | undefined, bagId: number): void {
    if (this.info && reply?.code === ExchangeAck.AckCode.Success) bookClaim(this.info, bagId);
  }
}
