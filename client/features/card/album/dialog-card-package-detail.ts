/*
 * Shows one bag of the album at a time, and lets the player turn through a group of bags, open a
 * card and claim the bag's prize. `init` stores the collection, and `showBag` paints cards,
 * progress and prize from it, so `init` has to come first. The answer to a claim arrives through
 * the manager's event, and `onClaimed` passes it on to the prize button. Gives and claims are
 * booked in the stored collection, which keeps the page up to date without a new request.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import type { Label, Node, ProgressBar } from '#engine';
import { LS2C_ExchangeRewardByCardBagIdAck as ExchangeAck } from '#messages/card';
import { openDialog, PopManagerNew, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import type { CardItem } from '../face/card-item';
import { CardDataMgr } from '../manager/card-data-mgr';
import { type CardModuleInfo, type CardPackageData, popConfig } from '../pop-config';
import type { CardExchangeCardbagBtn } from './card-exchange-cardbag-btn';
import { bookClaim, bookGives, copiesIn, hasAll, isCurrentBag, kindsIn } from './counts';

const { Success, AlreadyExchanged } = ExchangeAck.AckCode;

/** The pocket of one card. */
export interface CardPocket {
  node: Node;
  card: CardItem;
  newTagNode: Node;
}

/** The album's page of one bag: its cards, and the mibo that they are worth. */
export class DialogCardPackageDetail extends UiDialogCloseable<CardPackageData> {
  titleTxt!: Label;
  pro!: ProgressBar;
  proTxt!: Label;
  /** Lays out this many pockets, and hides the others. */
  pockets!: (count: number) => CardPocket[];
  exchangeBtn!: CardExchangeCardbagBtn;
  nextBagBtn!: UiButton;
  lastBagBtn!: UiButton;
  suitIcon!: Node;

  private info!: CardModuleInfo;
  private group: readonly number[] = [];
  private bagId = 0;
  private readonly shownBags = new Set<number>();

  protected override onLoad(): void {
    this.nextBagBtn.onClick(() => this.turn(1));
    this.lastBagBtn.onClick(() => this.turn(-1));
    CardDataMgr.instance.eventMgr.onExchangeInfoArrive.on(this.onClaimed, this);
  }

  override init({ info, cardPackageId = 0, cardPackageIds = [] }: CardPackageData): void {
    // Held without a copy: whatever is booked here changes the object that the caller passed in.
    this.info = info;
    // A bag that isn't in its group is shown alone. Otherwise `turn` would get -1 from `indexOf`
    // and step to an unrelated bag.
    this.group = cardPackageIds.includes(cardPackageId) ? cardPackageIds : [cardPackageId];
    for (const { node } of [this.nextBagBtn, this.lastBagBtn]) node.active = this.group.length > 1;
    this.showBag(cardPackageId);
  }

  override close(): void {
    this.report(this.bagId, { desc: 'click_x' });
    // The new cards of each visited bag count as read only now, not when the player merely turns
    // the page.
    for (const bagId of this.shownBags) CardDataMgr.instance.readNewCardByBag(bagId);
    super.close();
  }

  private turn(step: number): void {
    const { group } = this;
    // Wraps at both ends. In a group of three, a step of 1 from place 2 gives 3 % 3 = 0, and a
    // step of -1 from place 0 gives -1, which `at` takes as the last place.
    this.showBag(group.at((group.indexOf(this.bagId) + step) % group.length)!);
  }

  private showBag(bagId: number): void {
    const manager = CardDataMgr.instance;
    const cards = manager.getCardCfgList(bagId);
    // Has to be set before `showPrize` runs, which reads the bag from this field.
    this.bagId = bagId;
    this.shownBags.add(bagId);
    void showPicture(this.suitIcon, manager.getSuitIconPath(bagId));
    this.titleTxt.text = manager.getSkinCfg(bagId)?.cardBagName ?? '';
    for (const [place, { card, newTagNode }] of this.pockets(cards.length).entries()) {
      const { cardId } = cards[place]!;
      card.setData(cardId, copiesIn(this.info, cardId), true, () => {
        this.openCard(card);
        newTagNode.active = false;
      });
      // Set on every visit, because the pocket may still carry the mark of the bag before.
      newTagNode.active = manager.isNewCard(cardId);
    }
    const owned = kindsIn(this.info, cards);
    // Without cards the divisor is 1, since 0 / 0 would be NaN. Copies don't count: 4 kinds out of
    // 9 give 0.44, however many of each there are.
    this.pro.progress = owned / (cards.length || 1);
    this.proTxt.text = `${owned}/${cards.length}`;
    this.exchangeBtn.setMiboSkin(bagId);
    this.showPrize();
  }

  private showPrize(): void {
    const { info, bagId } = this;
    const isFull = hasAll(info, CardDataMgr.instance.getCardCfgList(bagId));
    this.exchangeBtn.updateExchangeBtnState(bagId, isFull, info.exchangedCardBagList.includes(bagId));
  }

  private openCard(card: CardItem): void {
    const { info } = this;
    const { cardId } = card;
    this.report(this.bagId, { desc: 'click_card', action: cardId });
    // Called with the ids that were given, or with -1 in the first place when no answer came.
    const finishCb = (given: number[]): void => {
      // The answer may come when this page is already gone.
      if (!this.isValid) return;
      if (given[0] === -1) {
        this.giveUp();
        return;
      }
      bookGives(info, given);
      // The count is read from the collection, so the give must be booked first: of three copies,
      // a single give leaves 2.
      card.updateCount(copiesIn(info, cardId));
    };
    openDialog(popConfig.detail, { cardId, amount: card.getCount(), finishCb });
  }

  /** Without an answer nobody knows if the card was given. Dialogs that show its count close, or ask for it anew. */
  private giveUp(): void {
    this.close();
    PopManagerNew.instance.close(ResConfig.topicCollectPop);
    if (PopManagerNew.instance.isPopExist(popConfig.seasonMainPop)) void CardDataMgr.instance.reqCardModuleInfo();
  }

  private onClaimed(reply: ExchangeAck | undefined, bagId: number): void {
    this.exchangeBtn.excuteExchangeResult(reply, bagId);
    // A prize that was claimed earlier counts like a new one. This comes before `showPrize`, or
    // the badge would invite the player to claim again.
    if (reply?.code === Success || reply?.code === AlreadyExchanged) bookClaim(this.info, bagId);
    // Repaints the bag that is on the page, which needn't be the one that was claimed. It runs
    // after a refusal, too.
    this.showPrize();
    if (reply) this.report(bagId, { desc: 'click_get_mibo' });
    if (reply?.code === Success && isCurrentBag(this.info, bagId)) reportTACommon('card_get_mibo', { action: 1 });
  }

  /** Only the season's bags are reported. */
  private report(bagId: number, fields: { desc: string; action?: number }): void {
    if (isCurrentBag(this.info, bagId)) reportTACommon('card_handbook', fields);
  }
}
