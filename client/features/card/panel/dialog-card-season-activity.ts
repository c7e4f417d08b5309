/*
 * Adds to CardPanel what a season of several bags needs: a cell for each bag, a mibo in the
 * season's costume, the star box and a look back at the last season. showCollection draws the
 * whole page and leaves the cells to showChanges, which can also run alone when only the cards
 * have changed. celebrate sends the claim for the costume while its show plays.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { type Node, tween } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import type { Spine } from '#ui/mascot/spine';
import { Costume } from '../../costume/costume.api';
import type { CardCollectItem } from '../album/card-collect-item';
import { kindsIn } from '../album/counts';
import { type CardGainData, type CardModuleInfo, type CardPanelData, popConfig } from '../pop-config';
import { CardPanel } from './card-panel';

/** The album of the season: its bags, and the costume that all of them together pay. */
export class DialogCardSeasonActivity extends CardPanel {
  seasonIcon!: Node;
  /** One for each bag that a season may have. */
  cells: CardCollectItem[] = [];
  cardCollectSpine!: Spine;
  starBtn!: UiButton;

  /**
   * Set by onWelcome and used up by the next showCollection, so one welcome opens the sum at most
   * once.
   */
  private needPopSeasonOver = false;

  protected override onLoad(): void {
    super.onLoad();
    // Both stay invisible until showCollection hands them to springUp.
    this.giftBtn.node.scale = 0;
    this.starBtn.node.scale = 0;
  }

  override init(data: CardPanelData): void {
    super.init(data);
    if (this.manager.activityId !== 0) void showPicture(this.seasonIcon, 'card/image/season/season-105');
  }

  protected override onWelcome(): void {
    this.needPopSeasonOver = true;
  }

  protected override gameStatus(): CardGainData['gameStatus'] {
    // Before a collection has come, the empty object makes all three undefined, which the type
    // allows.
    const { worldGameStatus, zandorStatus, stackCardStatus } = this.moduleInfo ?? {};
    return { worldGameStatus, zandorStatus, stackCardStatus };
  }

  protected override onGiftsListed(): void {
    super.onGiftsListed();
    this.starBtn.onClick(() => openDialog(popConfig.starBox), SECOND);
  }

  protected showCollection(info: CardModuleInfo): void {
    if (this.needPopSeasonOver) this.seasonOverPop(info);
    const mibo = this.exchangeBtn.getMibo();
    // The id in the collection wins. If it is 0, the costume of the first current bag is used.
    const costume = info.currentAllCollectRewardSkinId || this.manager.getSkinIdByBagId(info.currentCardBagIds[0] ?? 0);
    if (!mibo.hasInit) mibo.wear(costume, 'Run');
    this.showChanges(info);
    this.springUp(0.8, this.startGameBtnTipComp, this.getCardWayBtn);
    this.springUp(1, this.giftBtn);
    this.springUp(1.2, this.starBtn);
  }

  protected showChanges(info: CardModuleInfo): void {
    const bagIds = this.manager.getCurrentSeasonActivityBagIds();
    for (const [place, cell] of this.cells.entries()) {
      // With 3 bags and 5 cells, places 0 to 2 show and the other two are hidden.
      cell.node.active = place < bagIds.length;
      if (!cell.node.active) continue;
      cell.setData(info, this.manager.getSkinCfg(bagIds[place]!), bagIds);
      tween(cell.node)
        .delay(0.1 * place)
        .to(0.3, { scale: 1.1 })
        .to(0.2, { scale: 1 })
        .start();
    }
  }

  protected isPrizeOwed({ currentAllCollectRewardSkinId: costume }: CardModuleInfo): boolean {
    // A costume of 0 means that there is nothing to owe. If the Costume feature is absent, any
    // other id counts as owed.
    return costume !== 0 && !use(Costume)?.getHaveSkin(costume);
  }

  protected isPrizeTaken({ currentAllCollectRewardSkinId: costume }: CardModuleInfo): boolean {
    return Boolean(use(Costume)?.getHaveSkin(costume));
  }

  protected async celebrate(info: CardModuleInfo): Promise<void> {
    const { exchangeBtn } = this;
    // Sent before the show, so the answer travels while it plays; it is awaited last, so the tick
    // can't appear before the mibo is back.
    const claim = this.claimPrize();
    await this.cardCollectSpine.play('active_01');
    await this.fullSet.play(
      exchangeBtn.getMibo(),
      info.currentAllCollectRewardSkinId,
      this.manager.getCurrActivitySkinDesc(),
    );
    if (await this.wait(claim)) exchangeBtn.showOk();
  }

  /** Claims the season's costume. True if the player has it now. */
  private async claimPrize(): Promise<boolean> {
    const { ack } = await this.wait(this.exchangeBtn.receiveAllGetReward(false));
    if (ack) reportTACommon('card_get_mibo', { action: 0 });
    else tell('领取失败');
    return ack !== undefined;
  }

  /** Sums up the season before this one, for a player who took part in it. */
  private seasonOverPop(info: CardModuleInfo): void {
    // Cleared before the check, so a player with no cards from last season isn't checked again
    // with every collection.
    this.needPopSeasonOver = false;
    if (kindsIn(info, this.manager.getBagsCardCfg(info.lastCardBagIds)) === 0) return;
    openDialog(popConfig.seasonOver, { info });
  }
}
