/*
 * Builds and drives one prize on the points bar. The bar calls `init` once, `refresh` when the
 * score or the claims change, and `changeArrowState` when the chest is caught at a screen edge or
 * let go. It reads `posX` and `arrowState` back to decide which chests to hold, and while one is
 * held it sets the node's position and scale itself. That is why the chest remembers its own place
 * and its last state.
 */
import { reportFatalError } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { Component, Node, tween } from '#engine';
import { whileClaiming } from '#live/panel/reward-ladder';
import type { StarFleetPointRewardConfig } from '#schema/star-fleet';
import { UiButton } from '#ui/dialog';
import type { ItemIcon } from '#ui/item/item-icon';
import { itemIcon } from '#ui/item/item-views';
import { getRewardOnceCf, loadRewardCfg } from '#ui/item/reward-data-manager';
import { type Button, button, caption, picture, redDot, tag } from '#ui/kit';
import { StarFleetMoveCameraEvent } from '../events';
import { part } from '../race/parts';
import { StarFleetRankDataManager } from '../rank-data-manager';
import { CHEST_PAUSE } from './chests';

/** The width of a chest with its button. */
export const CHEST_WIDTH = 140;

/** At the screen's left edge, in its place, or at the right edge. */
export type ArrowState = -1 | 0 | 1;

/** A prize on the bar. The player can claim it there once the fleet has passed it. */
export class StarFleetRankRewardItem extends Component {
  item!: ItemIcon;
  itemBtn!: UiButton;
  claimBtn!: Button;
  goal!: ReturnType<typeof caption>;
  tick!: Node;
  /** It turns pale when the prize is claimed. */
  pod!: Node;
  decoration!: Node;
  pin!: Node;
  dot!: Node;
  arrowBg!: Node;
  /** Its own place on the track. */
  posX = 0;
  arrowState: ArrowState = 0;

  private award!: StarFleetPointRewardConfig;
  private isFinished = false;
  private isClaimed = false;

  init(award: StarFleetPointRewardConfig, x: number): void {
    this.award = award;
    this.node.name = `chest_${award.box}`;
    // `posX` keeps the place on the track, since the node's `x` changes while the chest is held at
    // an edge.
    this.node.x = this.posX = x;
    this.goal.label.text = `${award.pointNum}`;
    this.claimBtn.button.onClick(() => void this.claim(), CHEST_PAUSE);
    // At an edge, a tap asks the camera to go to the chest's own place. In its place, a tap on the
    // item does nothing.
    this.itemBtn.onClick(() => this.arrowState !== 0 && StarFleetMoveCameraEvent.emit(x, 0.5));
    // If the configuration fails to load, only the item's picture is missing; goal, claim button
    // and state go on working.
    this.wait(loadRewardCfg()).then(
      () => this.showDrop(),
      (error) => Log.Warn('飞船赛奖励配置加载失败', error),
    );
  }

  getRewardId(): number {
    return this.award.box;
  }

  refresh(isFinished: boolean, isClaimed: boolean): void {
    Object.assign(this, { isFinished, isClaimed });
    // Button, goal and tick share one spot: the goal shows before the chest is reached, the button
    // while the prize is due, the tick once it is claimed.
    this.claimBtn.node.active = this.dot.active = isFinished && !isClaimed;
    this.goal.node.active = !isFinished;
    this.tick.active = isClaimed;
    this.pod.opacity = isClaimed ? 200 : 255;
    this.decoration.active = isFinished && this.arrowState === 0;
  }

  changeArrowState(state: ArrowState): void {
    this.arrowState = state;
    // The arrow shifts 10 towards the edge that holds the chest, and is mirrored on the right.
    this.arrowBg.set({ active: state !== 0, x: 10 * state, scaleX: state === 1 ? -1 : 1 });
    this.pin.active = state === 0;
    // A held chest lies below the others, so that one passing in its own place covers it.
    this.node.zIndex = state === 0 ? 0 : -1;
    // Undoes the position and the shrinking that the bar applied while it held the chest.
    if (state === 0) this.node.set({ x: this.posX, scale: 1 });
    // The light depends on the arrow state as well, so the stored state is applied again.
    this.refresh(this.isFinished, this.isClaimed);
  }

  private showDrop(): void {
    const { id, dropId } = this.award;
    const drop = getRewardOnceCf(dropId);
    // Only the first item of the drop is shown. Without a drop the icon is left unset and the
    // error is reported.
    if (drop) this.item.init({ id: drop.itemId[0]!, type: drop.itemType[0], count: drop.itemValue[0] });
    else reportFatalError({ payload: `飞船赛积分奖励获取dropConf错误,id: ${id}` });
  }

  private async claim(): Promise<void> {
    await whileClaiming(this, this.claimBtn, StarFleetRankDataManager.instance.reqClaimScoreReward(this.award));
  }
}

export function rewardItem(parent: Node): StarFleetRankRewardItem {
  const node = parent.addChild(new Node('chest'));
  const decoration = picture(node, 'guild-race/light', { name: 'light', scale: 1.9, active: false }).node;
  tween(decoration)
    .forever(tween(decoration).by(12, { angle: -360 }))
    .start();
  // Cancels the parent's offset, so the pin stays 18 below the track even when the chests are
  // moved: with the parent at -40 it sits at 22, which is -18 on the bar.
  const pin = part(node, 'pin', { y: -parent.y - 18 });
  const arrowBg = part(node, 'pod-arrow', { active: false });
  const pod = part(node, 'pod', { width: 104, height: 104 });
  return node.add(StarFleetRankRewardItem, {
    decoration,
    pin,
    arrowBg,
    pod,
    item: itemIcon(pod, 72, { y: 8 }),
    itemBtn: pod.add(UiButton),
    goal: caption(node, '', { name: 'goal', y: -64 }),
    tick: tag(node, '已获取', 'mint', { name: 'taken', y: -64, active: false }).node,
    claimBtn: button(node, '领取', { name: 'claim', size: 'small', paint: 'sun', y: -74, width: 124, active: false }),
    dot: redDot(node, '', { x: 42, y: 42, scale: 0.7, active: false }).node,
  });
}
