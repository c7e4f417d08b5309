import { tell } from '#core/events/tell';
import type { Label, Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { LS2C_ExchangeRewardByCardBagIdAck as ExchangeAck, LS2C_GetCardModuleInfoAck as InfoAck } from '#messages/card';
import type { UiButton } from '#ui/dialog';
import { pagesOf } from '#ui/pager';
import { CollectPage } from '../../collection/collection.api';
import { CardDataMgr } from '../manager/card-data-mgr';
import type { CardSkinCfg } from '../manager/card-tables';
import type { CardModuleInfo } from '../pop-config';
import type { CardCollectItem } from './card-collect-item';
import { bookClaim, isCurrentBag, kindsIn } from './counts';

/** The collection's page of cards: the season's bags and all of which the player has a card, the newest first. */
export class CardCollect extends CollectPage {
  content!: Node;
  loading!: Node;
  cells: CardCollectItem[] = [];
  preBtn!: UiButton;
  nextBtn!: UiButton;
  okBtn!: UiButton;
  pageTxt!: Label;
  waitingTipNode!: Node;

  private info?: CardModuleInfo;
  private pages: CardSkinCfg[][] = [];
  private page = -1;

  /** It asks once, and keeps its page while other tabs are shown. */
  init(): void {}

  protected override onLoad(): void {
    this.preBtn.onClick(() => this.showPage(this.page - 1), 1000);
    this.nextBtn.onClick(() => this.showPage(this.page + 1), 1000);
    this.okBtn.onClick(() => this.host.close(), 1000);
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

  private showPage(wanted: number): void {
    const last = Math.max(1, this.pages.length);
    const page = Math.min(last, Math.max(1, wanted));
    if (!this.info || page === this.page) return;
    this.page = page;
    this.pageTxt.text = `${page}/${last}`;
    this.preBtn.node.active = page > 1;
    this.nextBtn.node.active = page < last;
    for (const [place, cell] of this.cells.entries()) cell.setData(this.info, this.pages[page - 1]?.[place]);
  }

  /** The bag may have been closed before its claim was answered. */
  private onClaimed(reply: ExchangeAck | undefined, bagId: number): void {
    if (this.info && reply?.code === ExchangeAck.AckCode.Success) bookClaim(this.info, bagId);
  }
}
