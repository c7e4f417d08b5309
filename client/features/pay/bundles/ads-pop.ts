/*
 * Switches the dialog between two layouts: both tickets in their places, or only the running one
 * in the middle with the close button above it. Loading notes the places and readies the cards,
 * and the start then draws the right layout at once. A purchase comes in as AdBuyUpdate and slides
 * to the single ticket, while the running card's button leads back to both through `resetFun`.
 */
import { EMITKEY } from '#core/events/emit-key';
import { EventSystem } from '#core/events/event-system';
import { use } from '#core/feature';
import { events, type Node, stopTweens, tween } from '#engine';
import { NativeEvent } from '#host/native/native-event';
import { UiDialogCloseable } from '#ui/dialog';
import { Ads } from '../../ads/ads.api';
import type { AdsCard } from './ads-card';
import { AdsCardType, PayMgr } from './pay-mgr';

const MOVE = 0.2;

/** The two bundles of the partner's app, or only the one that runs. */
export class AdsPop extends UiDialogCloseable {
  weekCard!: AdsCard;
  monthCard!: AdsCard;
  closeNode!: Node;

  /** How high the cards and the close button stand while both bundles are for sale. */
  private readonly places = new Map<Node, number>();

  private get cards(): AdsCard[] {
    return [this.weekCard, this.monthCard];
  }

  protected override onLoad(): void {
    // Must happen before `showRunning` moves any of these nodes, or the way back would lead to the
    // wrong heights.
    for (const node of [this.weekCard.node, this.monthCard.node, this.closeNode]) this.places.set(node, node.y);
    const resetFun = () => void this.showBoth();
    this.weekCard.init({ type: AdsCardType.week, resetFun });
    this.monthCard.init({ type: AdsCardType.month, resetFun });
    PayMgr.instance.initBundles();
    // Listens after the manager, which stores the prices.
    events.on(NativeEvent.ProductInfoRst, this.showPrices, this);
  }

  protected override onStart(): void {
    this.showPrices();
    this.showRunning(0);
  }

  protected override onEnable(): void {
    EventSystem.instance.on(EMITKEY.AdBuyUpdate, this.bought, this);
  }

  protected override onDisable(): void {
    EventSystem.instance.off(EMITKEY.AdBuyUpdate, this.bought, this);
  }

  private showPrices(): void {
    for (const card of this.cards) card.updateData();
  }

  private bought(): void {
    this.showRunning(MOVE);
  }

  private showRunning(seconds: number): void {
    const purchase = use(Ads)?.purchase;
    const type = purchase?.checkAdFree() && purchase.getAdsBuyData().type;
    // Without a running bundle `type` is no card's type, so nothing is found and both tickets
    // stay.
    const running = this.cards.find((card) => card.type === type);
    if (!running) return;
    for (const card of this.cards) card.node.active = card === running;
    running.updateData(true);
    move(running.node, 0, seconds);
    // For a ticket 400 high and a button 60 high this is 230, so the button sits right on the
    // ticket's upper edge.
    move(this.closeNode, (running.node.height + this.closeNode.height) / 2, seconds);
  }

  private async showBoth(): Promise<void> {
    for (const [node, y] of this.places) {
      node.active = true;
      move(node, y, MOVE);
    }
    await this.wait(MOVE);
    // Comes after the move, so that the running card keeps its look until both tickets are in
    // place.
    for (const card of this.cards) card.updateData(false);
  }
}

function move(node: Node, y: number, seconds: number): void {
  // A tween still under way would pull the same `y` towards another height.
  stopTweens(node);
  tween(node).to(seconds, { y }).start();
}
