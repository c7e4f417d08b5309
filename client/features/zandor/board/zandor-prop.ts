import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { Component, type Label, type Node, tween } from '#engine';
import { PlanetGameType } from '#messages/planet-game';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';

export enum ZandorPropType {
  cue = 0,
  random = 1,
}

/** How far below its place a button waits. */
const SUNK = -250;

/** The button of a prop. It shows how many the player has, and offers more up to a limit. */
export class ZandorProp extends Component {
  btn!: UiButton;
  /** Covers the button when the player can't get any more. */
  mask!: Node;
  addNode!: Node;
  /** The number in the badge, which is its parent. */
  countLabel!: Label;

  private itemType: ZandorPropType | undefined;
  private itemCount = 0;
  /** How many the player has earned in this game, may earn in a game, and gets each time. */
  private toObtain = 0;
  private maxCount = 1;
  private oneAddCount = 1;
  private forbidden = false;
  private btnEvent: (count: number) => boolean = () => false;

  protected override onLoad(): void {
    this.btn.onClick(() => this.play(), 1.5 * SECOND);
    this.btn.node.active = false;
  }

  init({ type, maxCount, addCount = 1 }: { type: ZandorPropType; maxCount: number; addCount?: number }): void {
    this.itemType = type;
    this.maxCount = maxCount;
    this.oneAddCount = addCount;
  }

  /** The handler returns whether a prop was used. */
  bindingEvent(handler: (count: number) => boolean): void {
    this.btnEvent = handler;
  }

  show(): void {
    this.btn.node.active = true;
    this.setItemCount();
  }

  rise(): void {
    this.glide(SUNK, 0);
  }

  sink(): void {
    this.glide(0, SUNK);
  }

  reset(): void {
    this.itemCount = 0;
    this.toObtain = 0;
    this.setItemCount();
  }

  setForbidden(forbidden = false): void {
    this.forbidden = forbidden;
  }

  play(): void {
    const type = this.itemType;
    if (type === undefined || this.forbidden) return;
    if (this.itemCount > 0) this.spend();
    else if (this.toObtain === this.maxCount) tell('没有更多道具了');
    else openDialog(ResConfig.zandorPropPop, { type, cb: () => this.addCount() });
  }

  addCount(): void {
    if (!this.isValid || this.toObtain >= this.maxCount) return;
    this.itemCount += this.oneAddCount;
    this.toObtain += this.oneAddCount;
    const cb = (): void => {
      if (!this.isValid) return;
      this.setItemCount();
      tell('获得新道具');
    };
    const data = { itemType: this.itemType!, targetNode: this.node, gameType: PlanetGameType.Zandor, cb };
    openDialog(ResConfig.propFlyPop, data);
  }

  private spend(): void {
    if (!this.btnEvent(this.itemCount)) return;
    this.itemCount--;
    this.setItemCount();
  }

  private setItemCount(): void {
    const hasAny = this.itemCount > 0;
    this.mask.active = !hasAny && this.toObtain === this.maxCount;
    this.addNode.active = !hasAny && !this.mask.active;
    this.countLabel.text = hasAny ? `${this.itemCount}` : '';
    this.countLabel.node.parent!.active = hasAny;
    if (hasAny) reportTACommon('zandor', this.itemType === ZandorPropType.cue ? { tips: 1 } : { random: 1 });
  }

  private glide(from: number, to: number): void {
    if (this.node.y !== to) tween(this.node).set({ y: from }).to(0.4, { y: to }, { easing: 'quadOut' }).start();
  }
}
