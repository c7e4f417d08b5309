/*
 * Shows all cards of a one-bag season in two rows and plays the claim of its prize. The base class
 * fetches the collection, keeps its own copy in moduleInfo and calls the hooks here: first to
 * draw, later to update counts or to celebrate. The views built while drawing are reused for both,
 * so a card has to be drawn before it can change or flip.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { type Node, tween } from '#engine';
import { LS2C_ExchangeRewardByCardBagIdAck as ExchangeAck } from '#messages/card';
import { openDialog } from '#ui/dialog';
import { Costume } from '../../costume/costume.api';
import { copiesIn } from '../album/counts';
import { newMark } from '../face/card-face';
import { type CardItem, cardItem } from '../face/card-item';
import { ECardActivityMaskValue } from '../manager/card-data-mgr';
import { type CardModuleInfo, popConfig } from '../pop-config';
import { CardPanel } from './card-panel';
import { flipCard } from './flip-card';

const FIRST_ROW = 5;
const PITCH = 124;

/** The album of a season with a single bag: all its cards lie open. */
export class DialogCardActivity extends CardPanel {
  cardContainerNodeArray: Node[] = [];

  private views: CardItem[] = [];

  /**
   * The new cards count as read once the album closes, whether or not they were opened one by one.
   */
  override close(): void {
    this.manager.readAllNewCard();
    super.close();
  }

  /**
   * Runs again with each collection that arrives, so the rows are emptied and the views replaced.
   */
  protected showCollection(info: CardModuleInfo): void {
    const cards = this.manager.getCurrentActivityAllCardCfg();
    this.exchangeBtn.setMiboSkin(info.currentCardBagId);
    for (const row of this.cardContainerNodeArray) row.destroyChildren();
    this.views = cards.map(({ cardId }, index) => {
      const isFirstRow = index < FIRST_ROW;
      // Place and count are relative to the row, which centres each row on its own. With nine
      // cards, index 0 stands at (0 - 2) * 124 = -248, and index 5 is place 0 of 4, at -1.5 * 124
      // = -186.
      const [place, count] = isFirstRow
        ? [index, Math.min(FIRST_ROW, cards.length)]
        : [index - FIRST_ROW, cards.length - FIRST_ROW];
      const row = this.cardContainerNodeArray[isFirstRow ? 0 : 1]!;
      const view = cardItem(row, { x: (place - (count - 1) / 2) * PITCH, scale: 0 });
      if (this.manager.isNewCard(cardId)) newMark(view.node, { x: 80, y: 112, scale: 1.4 });
      tween(view.node)
        .delay(0.05 * index)
        .to(0.3, { scale: 0.7 })
        .to(0.2, { scale: 0.6 })
        .start();
      view.setData(cardId, copiesIn(info, cardId), true, () => this.openCard(view));
      return view;
    });
    this.springUp(1, this.startGameBtnTipComp, this.getCardWayBtn);
  }

  protected showChanges(info: CardModuleInfo, cardIds: readonly number[]): void {
    for (const [index, cardId] of cardIds.entries()) {
      const view = this.views.find((each) => each.cardId === cardId);
      if (!view) continue;
      view.updateCount(copiesIn(info, cardId));
      // The bumps start 0.2 seconds apart, in step with the base class, which waits 0.2 per kind
      // plus 0.3 before the show. With three kinds the last bump ends at 0.65 and the show starts
      // at 0.9.
      tween(view.node)
        .delay(0.2 * index)
        .to(0.15, { scale: 0.8 })
        .to(0.1, { scale: 0.6 })
        .start();
    }
  }

  /**
   * Once the show has been marked as played, nothing is owed. Otherwise the skin decides, and
   * without the costume feature it counts as missing.
   */
  protected isPrizeOwed({ currentCardBagId }: CardModuleInfo): boolean {
    if (this.manager.maskValueMgr?.getValueAt(ECardActivityMaskValue.isCheckFullAni)) return false;
    return !use(Costume)?.getHaveSkin(this.manager.getSkinIdByBagId(currentCardBagId));
  }

  protected isPrizeTaken({ exchangedCardBagList }: CardModuleInfo, bagId: number): boolean {
    return exchangedCardBagList.includes(bagId);
  }

  protected async celebrate({ currentCardBagId: bagId }: CardModuleInfo): Promise<void> {
    const { exchangeBtn, manager } = this;
    // The claim runs beside the animation. Its answer reaches moduleInfo through onBagClaimed, and
    // the check after the show reads it there, so a claim that failed or is still open leaves the
    // button as it is.
    void exchangeBtn.receiveReward(bagId, false);
    for (const { node, cardId } of this.views) void flipCard(node, manager.getCardCfg(cardId)!);
    await this.wait(2.2);
    await this.fullSet.play(exchangeBtn.getMibo(), manager.getSkinIdByBagId(bagId));
    if (!this.moduleInfo?.exchangedCardBagList.includes(bagId)) return;
    exchangeBtn.updateExchangeBtnState(bagId, true, true);
    exchangeBtn.showOk();
  }

  protected override onBagClaimed(reply: ExchangeAck | undefined, bagId: number): void {
    super.onBagClaimed(reply, bagId);
    if (reply?.code === ExchangeAck.AckCode.Success) reportTACommon('card_get_mibo', { action: 0 });
    this.exchangeBtn.excuteExchangeResult(reply, bagId);
  }

  private openCard({ cardId, node }: CardItem): void {
    const info = this.moduleInfo!;
    // The detail dialog can outlast this panel, hence the check. A first entry of -1 asks to close
    // the panel; other lists hold the cards given away.
    const finishCb = (given: number[]): void => {
      if (!this.isValid) return;
      if (given[0] === -1) this.close();
      else this.afterGives(given);
    };
    openDialog(popConfig.detail, { cardId, amount: copiesIn(info, cardId), finishCb });
    node.find('new-mark')?.destroy();
  }
}
