import { tell } from '#core/events/tell';
import { Component, Timeline } from '#engine';
import { type Ring, StackCardPropType } from '#rules/stack-card/ring';
import { StackCardGameMgr } from '#rules/stack-card/stack-card-game-mgr';
import type { StackCardMap } from '../board/stack-card-map';
import {
  playSound,
  StackCardClickEvent,
  StackCardClickSpoonEvent,
  StackCardDealCardPropEvent,
  StackCardObtainDealEvent,
  StackCardObtainRevocationEvent,
  StackCardRevocationPropEvent,
  StackCardSwitchAnimalsEvent,
  tellAbove,
} from '../stack-card-config';
import { LimitFreeCode, StackCardDataMgr } from '../stack-card-data-mgr';
import type { StackCardGuide } from './stack-card-guide';

/** If nothing fits, the game points at the rainbow ring after this many seconds without a tap. */
const triggerTime = 5;
/** Seconds between two checks whether the level is over. */
const checkTime = 5;

const data = StackCardDataMgr.instance;

/** Plays a level: asks the rules about taps, hints and props, and lets the board show what they decide. */
export abstract class PoolPlay extends Component {
  mapMgr!: StackCardMap;
  guideMgr!: StackCardGuide;
  readonly gameMgr = new StackCardGameMgr(() => Math.random(), data);

  /** While this is false, taps on rings, props and the spoon do nothing. */
  isPlaying = false;
  /** True during the tutorial. */
  protected idGuide = false;
  /** All delays of a level wait on this timeline, so that `halt` can cancel them. */
  protected show = new Timeline(this);
  private cdTiming = 0;
  private checkCD = 0;

  protected abstract gameWin(): void;
  protected abstract gameFail(): void;
  /** Called when the player has scooped a ring. */
  protected abstract afterTake(): void;

  protected override onLoad(): void {
    this.gameMgr.onSwitchAnimals = StackCardSwitchAnimalsEvent.emit;
    StackCardClickEvent.on((id) => this.isPlaying && this.onTap(id), this);
    StackCardClickSpoonEvent.on(() => this.isPlaying && this.onSpoon(), this);
    StackCardDealCardPropEvent.on(() => this.isPlaying && !this.idGuide && this.deal(), this);
    StackCardRevocationPropEvent.on(() => this.isPlaying && !this.idGuide && this.shuffle(), this);
    StackCardObtainDealEvent.on(this.obtainDeal, this);
    StackCardObtainRevocationEvent.on(this.obtainShuffle, this);
    StackCardSwitchAnimalsEvent.on(this.switchAnimals, this);
  }

  protected override onUpdate(seconds: number): void {
    if (!this.isPlaying) return;
    this.cdTiming += seconds;
    this.checkCD += seconds;
    if (this.cdTiming >= triggerTime) {
      this.cdTiming = 0;
      if (!this.gameMgr.computeIsCanTake()) this.promptProp();
    }
    if (this.checkCD >= checkTime) {
      this.checkCD = 0;
      this.computeIsCanTake();
    }
  }

  /** Ignores taps from now on, and cancels all delays. */
  protected halt(): void {
    this.isPlaying = false;
    this.show.stop();
    this.show = new Timeline(this);
  }

  protected resume(): void {
    this.isPlaying = true;
    this.immediatelyPrompt();
  }

  protected refreshDisplay(): void {
    const { gameMgr, mapMgr } = this;
    for (const ring of gameMgr.topDown()) {
      const depth = gameMgr.checkShowSetCardType(ring);
      mapMgr.getView(ring.cardId)?.refreshDisplay(depth);
    }
  }

  protected immediatelyPrompt(): void {
    this.prompt('immediatelyPrompt');
    this.props.deal.cancelPrompt();
  }

  protected get props() {
    return this.mapMgr.stackCardProp;
  }

  private onTap(id: string): void {
    this.cdTiming = 0;
    const isFree = this.gameMgr.checkIdIsShow(id);
    if (isFree && this.gameMgr.checkIdIsEliminate(id)) {
      this.takeCCard(this.gameMgr.getCard(id)!);
      this.computeIsCanTake();
      this.afterTake();
      return;
    }
    this.mapMgr.getView(id)?.invalidClick();
    if (isFree) tellAbove('只能捞<color=#FDF600>颜色</color>或<color=#FDF600>动物</color>相同的泳圈');
  }

  /** Keep this order: it decides from which stage rings get their colours when they come near the surface. */
  private takeCCard(ring: Ring): void {
    this.mapMgr.takeCard(ring);
    this.gameMgr.takeCard(ring.cardId);
    if (!this.idGuide) this.gameMgr.takeRefreshDisplay();
    this.immediatelyPrompt();
    this.refreshDisplay();
  }

  /** Ends the level when it is won or lost. It is lost even if the player has a shuffle left. */
  private computeIsCanTake(): void {
    const { gameMgr } = this;
    if (gameMgr.getCardRemainingCount() === 0) this.gameWin();
    else if (!gameMgr.computeIsCanTake() && gameMgr.getDealPropCount() <= 0) this.gameFail();
  }

  private onSpoon(): void {
    playSound('card_prompt');
    if (this.prompt('clickSpoonPrompt')) this.props.deal.cancelPrompt();
  }

  /** Shows which rings fit, or points at the rainbow ring if none does. Returns whether any ring fits. */
  private prompt(way: 'immediatelyPrompt' | 'clickSpoonPrompt'): boolean {
    this.cdTiming = 0;
    const free = this.gameMgr.getTopCardList();
    if (free.length === 0) return false;
    const fitting = free.filter((ring) => this.gameMgr.judgmentCanTake(ring));
    const others = free.filter((ring) => !fitting.includes(ring));
    this.mapMgr.prompt(way, fitting, others);
    if (fitting.length > 0) return true;
    if (!this.idGuide && !data.getPropGuide()) this.guideMgr.playPropGuide();
    this.promptProp();
    return false;
  }

  private promptProp(): void {
    if (this.gameMgr.getDealPropCount() > 0) this.props.deal.promptUseProps();
    else this.props.deal.cancelPrompt();
  }

  private async deal(): Promise<void> {
    const { gameMgr } = this;
    if (!gameMgr.checkIsUseProp(StackCardPropType.deal)) return tell('彩虹泳圈不足');
    if (gameMgr.checkContinuousDealCardProp()) return tell('不能连续使用彩虹泳圈');
    this.mapMgr.useDealProp(gameMgr.useDealCardProp());
    this.props.deal.setCardProp(gameMgr.getDealPropCount());
    if (!data.getPropGuide()) data.setPropGuide();
    this.guideMgr.closePropGuide();
    this.computeIsCanTake();
    await this.show.wait(0.4);
    this.immediatelyPrompt();
  }

  private async shuffle(): Promise<void> {
    const { gameMgr } = this;
    if (!gameMgr.checkIsUseProp(StackCardPropType.revocation)) return tell('打乱道具数量不足');
    if (!gameMgr.checkIsUseRandomProp()) return tell('不能连续使用道具');
    const rings = gameMgr.useRandomProp();
    if (rings.length === 0) return tell('当前没有可以随机的泳圈');
    this.halt();
    // After a shuffle some ring fits, so the hint to use a rainbow ring goes.
    this.guideMgr.closePropGuide();
    this.mapMgr.useRandomProp(rings);
    this.props.revocation.setCardProp(gameMgr.getRevocationPropCount());
    await this.show.wait(1.8 + 0.05 * rings.length);
    this.resume();
  }

  private obtainDeal(): void {
    this.gameMgr.obtainDealProp();
    this.props.deal.adAddCardProp(this.gameMgr.getDealPropCount());
    data.trackLimitFreeActCode(LimitFreeCode.dealRefill);
  }

  private obtainShuffle(): void {
    this.gameMgr.obtainRevocationProp();
    this.props.revocation.adAddCardProp(this.gameMgr.getRevocationPropCount());
    data.trackLimitFreeActCode(LimitFreeCode.shuffleRefill);
  }

  private switchAnimals(id: string): void {
    const ring = this.gameMgr.getCard(id);
    if (ring) this.mapMgr.getView(id)?.switchAnimals(ring);
  }
}
