import { reportTACommon } from '#core/analytics/analytics';
import { checkIsTest } from '#core/environment/data-env';
import { tell } from '#core/events/tell';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { todayIsWin } from '#core/player/player';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { type Label, type Node, type ProgressBar, stopTweens, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GoToGameTypeEvent } from '#live/game-type-base';
import type { GameTypeTimeCalc } from '#live/panel/game-type-time-calc';
import { openRulePage } from '#live/panel/rule-pages';
import { LS2C_ExchangeRewardByCardBagIdAck as ExchangeAck, LS2C_GetCardModuleInfoAck as InfoAck } from '#messages/card';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { MainPlanetClickEvent } from '../../planet/planet.api';
import type { CardExchangeCardbagBtn } from '../album/card-exchange-cardbag-btn';
import { bookClaim, bookGives, hasAll, kindsIn } from '../album/counts';
import { CardShareGainType, OpenCardGainEvent } from '../card.api';
import { CardDataMgr, ECardActivityMaskValue } from '../manager/card-data-mgr';
import { type CardGainData, type CardModuleInfo, type CardPanelData, popConfig } from '../pop-config';
import { type CardJoinBtn, DAILY_CARDS_TAKEN } from './card-join-btn';
import type { FullSetShow } from './full-set-show';
import type { LinkGive } from './link-give';
import { PanelGifts, showGiftDot } from './panel-gifts';

const { isWelcomeShow, isCheckFullAni } = ECardActivityMaskValue;

/** False if the collection didn't come. Then this tells the player so. */
export function isUsable(info?: CardModuleInfo): info is CardModuleInfo {
  if (info?.code === InfoAck.AckCode.Success) return true;
  tell(`获取活动信息失败${info?.code ?? ''}`);
  return false;
}

/** What the panels of a season share: its progress, gifts, the ways to more cards, and the show of a full set. */
export abstract class CardPanel extends UiDialogCloseable<CardPanelData> {
  startGameBtnTipComp!: CardJoinBtn;
  activityTimeCalcComp!: GameTypeTimeCalc;
  getCardWayBtn!: UiButton;
  amountLabel!: Label;
  progressBar!: ProgressBar;
  giftBtn!: UiButton;
  ruleBtn!: UiButton;
  loadingNode!: Node;
  exchangeBtn!: CardExchangeCardbagBtn;
  fullSet!: FullSetShow;
  linkGive!: LinkGive;
  /** The panel's own copy. The bags that it opens change it too. */
  moduleInfo?: CardModuleInfo;

  protected readonly manager = CardDataMgr.instance;
  private readonly gifts = new PanelGifts(this);
  /** The panel was opened to show a set that has just become full. */
  private isPlayAllGetAni = false;
  private isShowRunning = false;
  private _hasInitOver = false;

  /** Draws a collection that has arrived. */
  protected abstract showCollection(info: CardModuleInfo): void;

  /** Shows what has changed after cards came or went. */
  protected abstract showChanges(info: CardModuleInfo, cardIds: readonly number[]): void;

  /** Whether a complete season still has its prize to give. */
  protected abstract isPrizeOwed(info: CardModuleInfo): boolean;

  /** Whether the mibo on the panel is the player's; `bagId` is the season's first bag. */
  protected abstract isPrizeTaken(info: CardModuleInfo, bagId: number): boolean;

  /** Claims the prize and shows it, while the panel is covered. */
  protected abstract celebrate(info: CardModuleInfo): Promise<void>;

  /** Hook: this is the season's first opening. */
  protected onWelcome(): void {}

  /** Hook: which games have dropped their cards today. */
  protected gameStatus(): CardGainData['gameStatus'] {
    return undefined;
  }

  protected override onLoad(): void {
    const { eventMgr } = this.manager;
    eventMgr.onModuleInfoArrive.on(this.onCardModuelInfoArrive, this);
    eventMgr.onCardGiftInfoArrive.on((reply) => {
      this.gifts.take(reply);
      this.onGiftsListed();
    }, this);
    eventMgr.onExchangeInfoArrive.on(this.onBagClaimed, this);

    const isSharingOffered =
      CardDataMgr.cardCanShare || GameModelDataManager.instance.isOpen('cardPlanetShare') || checkIsTest();
    this.startGameBtnTipComp.node.set({ active: !isSharingOffered, scale: 0 });
    this.getCardWayBtn.node.set({ active: isSharingOffered, scale: 0 });
    this.getCardWayBtn.onClick(() => this.onTouchStartGameBtn(), SECOND);
    this.ruleBtn.onClick(() => this.onTouchRuleBtn(), SECOND);
    showGiftDot(false);
    this.linkGive.onGiven = (cardId) => this.afterGives([cardId]);
  }

  override init({ isNewGetAllCard = false }: CardPanelData): void {
    const { manager } = this;
    reportTACommon('card_click', { action: 11 });
    if (this.startGameBtnTipComp.node.active) this.startGameBtnTipComp.updateState();
    this.activityTimeCalcComp.startCountDown(manager.activityType);
    this.isPlayAllGetAni = isNewGetAllCard;
    void manager.reqCardModuleInfo();
    const isOpen = ActivityDataMgr.instance.checkActivityOpen(manager.activityType);
    if (!isOpen || manager.maskValueMgr?.getValueAt(isWelcomeShow)) return;
    manager.maskValueMgr?.changeMaskValueAt(true, isWelcomeShow);
    reportTACommon('card_mainpanel_show', { action: 0 });
    this.onWelcome();
  }

  override close(): void {
    super.close();
    this.manager.checkFlyCardToCollectionIcon();
  }

  updatePageInfoByCardId(cardIds: readonly number[]): void {
    const kinds = [...new Set(cardIds)];
    this.scheduleOnce(() => {
      this.showChanges(this.moduleInfo!, kinds);
      this.updateProgress(this.moduleInfo!);
      if (this.manager.isFirstGetAllCard()) this.scheduleOnce(this.playAllGetAni, 0.2 * kinds.length + 0.3);
    }, 0.5);
  }

  protected afterGives(cardIds: readonly number[]): void {
    if (!this.moduleInfo) return;
    bookGives(this.moduleInfo, cardIds);
    this.updatePageInfoByCardId(cardIds);
  }

  /** The list of gifts has come, or has failed. */
  protected onGiftsListed(): void {
    this.giftBtn.onClick(() => this.gifts.onTouchGiftBtn(), SECOND);
  }

  protected onBagClaimed(reply: ExchangeAck | undefined, bagId: number): void {
    if (reply?.code !== ExchangeAck.AckCode.Success || !this.moduleInfo) return;
    bookClaim(this.moduleInfo, bagId);
  }

  /** Lets buttons spring up after a while. */
  protected springUp(delay: number, ...parts: { node: Node }[]): void {
    for (const { node } of parts) {
      if (!node.active) continue;
      tween(node).delay(delay).to(0.3, { scaleX: 1.2, scaleY: 1.1 }).to(0.2, { scaleX: 1, scaleY: 1 }).start();
    }
  }

  private onCardModuelInfoArrive(reply?: CardModuleInfo): void {
    this.loadingNode.active = false;
    if (!isUsable(reply)) {
      this.close();
      return;
    }
    const info = this.manager.cloneModuleInfo(reply);
    this.moduleInfo = info;
    this.showCollection(info);
    this.updateProgress(info);
    void this.manager.reqCardGiftInfo();
    if (this.isPlayAllGetAni && !this.isShowRunning && this.reasonForShow()) this.fullSet.cover();
    this.unschedule(this.settle);
    this.scheduleOnce(this.settle, 1.3);
  }

  private updateProgress(info: CardModuleInfo): void {
    const { progressBar: bar, amountLabel } = this;
    const cards = this.manager.getCurrentActivityAllCardCfg();
    const [before, owned, total] = [Number.parseInt(amountLabel.text, 10), kindsIn(info, cards), cards.length];
    amountLabel.text = `${owned}/${total}`;
    stopTweens(bar);
    bar.progress = Math.min(1, before / (total || 1));
    if (before !== owned)
      tween(bar)
        .to(0.5, { progress: owned / (total || 1) }, { easing: 'sineOut' })
        .start();
    const bagId = cards[0]?.cardBagId ?? 0;
    this.exchangeBtn.updateExchangeBtnState(bagId, hasAll(info, cards), this.isPrizeTaken(info, bagId));
  }

  private reasonForShow(): 'new' | 'owed' | undefined {
    const { maskValueMgr: mask } = this.manager;
    const info = this.moduleInfo!;
    if (!mask) return undefined;
    if (this.isPlayAllGetAni && !mask.getValueAt(isCheckFullAni)) return 'new';
    return hasAll(info, this.manager.getCurrentActivityAllCardCfg()) && this.isPrizeOwed(info) ? 'owed' : undefined;
  }

  /** Runs when all parts have popped up. Now comes the show of a full set, a friend's link, or a new gift. */
  private settle(): void {
    if (this.isShowRunning) return;
    const reason = this.reasonForShow();
    if (reason) {
      if (reason === 'owed') reportTACommon('card_click', { action: 100 });
      this.manager.maskValueMgr?.changeMaskValueAt(true, isCheckFullAni);
      void this.playAllGetAni();
      return;
    }
    this.fullSet.node.active = false;
    if (!this.answerLink()) this.gifts.checkForceAlertGiftBox();
    if (!this._hasInitOver) this.manager.eventMgr.onCheckShareCardArrive.on(this.answerLink, this);
    this._hasInitOver = true;
  }

  private answerLink(): boolean {
    return this.linkGive.tryOpenSendShareCardPop(this.moduleInfo!);
  }

  private async playAllGetAni(): Promise<void> {
    this.manager.finishPlayGetAllCard();
    if (this.isShowRunning) return;
    this.isShowRunning = true;
    // The last card may have come out of a box that still covers the panel.
    for (const box of [popConfig.starBox, popConfig.gift]) await this.wait(PopManagerNew.instance.whenClosed(box));
    this.fullSet.cover();
    await this.celebrate(this.moduleInfo!);
    this.isShowRunning = false;
    // The bag with the last card may have been torn open only after the show began.
    this.manager.finishPlayGetAllCard();
  }

  private onTouchStartGameBtn(): void {
    reportTACommon('card_click_get_button');
    openDialog(popConfig.gain, {
      gameStatus: this.gameStatus(),
      playGainCb() {
        if (todayIsWin() === ETodayWinState.win) tell(DAILY_CARDS_TAKEN);
        else GoToGameTypeEvent.emit(GAMETYPE.GAMEDAILY);
      },
      shareGainCb: () => OpenCardGainEvent.emit(CardShareGainType.Main, () => {}),
      planetGainCb: () => {
        if (this.isValid) this.close();
        MainPlanetClickEvent.emit({ from: 'card_gain' });
      },
    });
  }

  private onTouchRuleBtn(): void {
    reportTACommon('card_rulepanel_show');
    openRulePage(this.manager.activityType);
  }
}
