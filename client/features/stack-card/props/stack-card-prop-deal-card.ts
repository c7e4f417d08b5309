import { reportTACommon } from '#core/analytics/analytics';
import { type Node, type Playing, stopTweens, tween } from '#engine';
import { StackCardPropType } from '#rules/stack-card/ring';
import {
  consoleLogCom,
  playSound,
  StackCardClickEvent,
  StackCardDealCardPropEvent,
  StackCardObtainDealEvent,
  tellAbove,
} from '../stack-card-config';
import { PropButton } from './prop-button';
import { propItem, type StackCardPropItemPrefab } from './stack-card-prop-item-prefab';

/**
 * The tray's width, and the x of the stack's left edge and of the badge: with the reserve, and without it. The reserve
 * are the rings that a video would bring.
 */
const WIDE = { width: 207, stack: -91.539, badge: 90 };
const NARROW = { width: 147, stack: -61.539, badge: 64 };
/** Where the first ring lies in the stack, and how far the next one is. */
const FIRST = 42;
const PITCH = 20;
/** If the player taps no animal for this many seconds after using a rainbow ring, a toast says how to go on. */
const PATIENCE = 3;

/** The tray of rainbow rings. */
export class StackCardPropDealCard extends PropButton {
  bgNode!: Node;
  /** The tray that offers a video, and the sign on it. */
  bgNode2!: Node;
  adMaskNode!: Node;
  animBoxNode!: Node;
  propContainer!: Node;

  protected readonly propType = StackCardPropType.deal;
  protected readonly useEvent = StackCardDealCardPropEvent;
  protected readonly obtainEvent = StackCardObtainDealEvent;
  /** The rings in the tray, the top one last. */
  private icons: StackCardPropItemPrefab[] = [];
  /** The size of the reserve. */
  private adCount = 0;
  private prompting = false;
  /** The animation that turns the reserve into the sign of a video. It stays set when it is over. */
  private shrinking: Playing | undefined;

  protected override onLoad(): void {
    super.onLoad();
    StackCardClickEvent.on(() => this.unschedule(this.explain), this);
  }

  override init(count: number, refillCount: number): void {
    this.empty(refillCount);
    super.init(count, refillCount);
    this.propLabel.text = '0';
  }

  reset(): void {
    this.unscheduleAll();
    this.cancelPrompt();
    this.empty(0);
  }

  /** The rings drop in one by one, the reserve first. */
  startAct(count: number): void {
    this.icons = Array.from({ length: count + this.adCount }, (_, index) => {
      const icon = propItem(this.propContainer, { x: FIRST + PITCH * index, y: 250, scale: 0 });
      icon.init(index, this.adCount);
      const land = (): void => {
        tween(this.animBoxNode).to(0.05, { y: -10 }).to(0.05, { y: 0 }).start();
        if (index >= count) return;
        this.propLabel.text = `${Math.min(index + 1, this.icons.length - this.adCount)}`;
        playSound('card_prop');
      };
      const falling = tween(icon.node).delay(0.08 * index + 0.1);
      falling.to(0.1, { scale: 1 }).to(0.2, { y: 0 }).call(land).start();
      return icon;
    });
  }

  useDealProp(): void {
    this.unschedule(this.explain);
    this.scheduleOnce(this.explain, PATIENCE);
    const node = this.icons.pop()?.node;
    if (!node) {
      consoleLogCom('没有可以移除的彩虹泳圈');
      return;
    }
    stopTweens(node);
    tween(node)
      .by(0.1, { y: 8, opacity: -255 })
      .call(() => node.destroy())
      .start();
  }

  override setCardProp(count: number): void {
    super.setCardProp(count);
    if (count <= 0 && this.adCount > 0) this.shrinking ??= this.offerReserve();
  }

  adAddCardProp(count: number): void {
    reportTACommon('stack_card', { rainbow: 1 });
    this.empty(0);
    this.setCardProp(count);
    this.startAct(count);
  }

  /** When no ring in the pool fits, the top ring in the tray hops until it is used. */
  promptUseProps(): void {
    if (this.prompting) return;
    this.prompting = true;
    playSound('dealPrompt');
    tellAbove('没有可以捞取的了');
    const pulse = tween(this.animBoxNode).delay(0.2);
    [1.2, 0.9, 1.2, 1].reduce((chain, scale) => chain.to(0.1, { scale }), pulse).start();
    const node = this.icons[this.icons.length - 1]?.node;
    if (!node) {
      consoleLogCom('没有可以提示的彩虹泳圈');
      return;
    }
    stopTweens(node);
    const hop = tween(node).to(0.3, { y: 120 }, { easing: 'sineOut' }).to(0.4, { y: 0 }, { easing: 'bounceOut' });
    tween(node).set({ scale: 1 }).forever(hop.delay(1)).start();
  }

  cancelPrompt(): void {
    this.prompting = false;
  }

  private explain(): void {
    tellAbove('点任意的动物都可以捞取');
  }

  private empty(reserve: number): void {
    this.shrinking?.stop();
    this.shrinking = undefined;
    this.adCount = reserve;
    this.icons = [];
    this.propContainer.destroyChildren();
    this.fit(reserve > 0 ? 1 : 0);
    this.showVideo(false);
  }

  private offerReserve(): Playing {
    const flash = (): void => {
      for (const icon of this.icons) icon.switchAnim();
    };
    return tween({}, this)
      .to(0.3, {}, { onStep: (ratio) => this.fit(1 - ratio) })
      .call(flash)
      .delay(0.22)
      .call(() => this.showVideo(true))
      .start();
  }

  /** Sets the width of the tray, from 0 (narrow) to 1 (wide). */
  private fit(ratio: number): void {
    const between = (key: keyof typeof WIDE) => NARROW[key] + (WIDE[key] - NARROW[key]) * ratio;
    for (const node of [this.bgNode, this.btn.node]) node.width = between('width');
    this.propContainer.x = between('stack');
    this.numNode.x = between('badge');
  }

  private showVideo(isShown: boolean): void {
    this.bgNode.active = !isShown;
    this.bgNode2.active = isShown;
    this.adMaskNode.active = isShown;
  }
}
