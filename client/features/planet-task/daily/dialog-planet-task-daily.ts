/*
 * Shows the member's task record and plays what has changed since the player last saw it. Each
 * record first sets the cards, the bar and the chests to the tasks already noted as shown, and
 * then throws the stars of newly finished ones. Each star that lands raises the bar by one and may
 * wake a chest, which a touch then claims. The handlers share the latest record, the star count on
 * the bar and the list of waiting chests, so a new record has to reset all three.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { Component, type Label, type Node, Timeline, tween } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import { bounce } from '#ui/motion';
import { Planet, type PlanetDailyTaskInfo } from '../../planet/planet.api';
import { goPlay } from '../board';
import { isFinished, starsOf } from '../daily-info';
import { PlanetTaskMgr } from '../planet-task-mgr';
import type { DialogPlanetTaskChest } from './dialog-planet-task-chest';
import { DialogPlanetTaskItem } from './dialog-planet-task-item';

/** The width of the bar's fill, and the x of its end: `least` without stars, `least + more` at the last chest. */
export const FILL = { least: 18, more: 488 };
export const ALONG = { least: -225.8, more: 488.624 };
/** Moves the tip of the last chest, which would stick out of the board. */
const LAST_TIP_SHIFT = 34.895;

const tasks = PlanetTaskMgr.instance;

/** The page of a member's own tasks: their cards throw stars into a bar, along which chests wait. */
export class DialogPlanetTaskDaily extends Component {
  mainProgressStarLabel!: Label;
  mainProgressNode!: Node;
  bigStar!: Node;
  /** Holds the flying stars. */
  flyLayer!: Node;
  taskItemArray!: DialogPlanetTaskItem[];
  chestBtnArray!: UiButton[];
  chestCompArray!: DialogPlanetTaskChest[];
  chestRewardInfoNode!: Node;
  rewardItem!: ItemIcon;
  noTaskTipNode!: Node;
  taskItemContianerNode!: Node;
  chestContianerNode!: Node;
  noPermissionUIPrefab!: (parent: Node) => Node;

  /**
   * Unset until the first record arrives. The chests, whose handlers read it, are hidden until
   * then.
   */
  private taskInfo!: PlanetDailyTaskInfo;
  private chestSpineAniWait: DialogPlanetTaskChest[] = [];
  private noPermission: Node | null = null;
  /** The number of stars that the bar shows. */
  private stars = 0;
  private show: Timeline | null = null;

  protected override onLoad(): void {
    // Listens before it asks, so that the answer cannot be missed.
    tasks.eventMgr.onGetMemberMissionInfoEvent.on(this.onTaskInfoArrive, this);
    tasks.reqGetMemberMissionInfo();
  }

  init(): void {
    tasks.addGoldAmount = 0;
    for (const [index, chest] of this.chestCompArray.entries()) {
      this.chestBtnArray[index]!.onClick(() => this.onTouchChest(index), SECOND, { single: true });
      chest.chestSpine.spine.events.on('complete', () => this.keepInStep(chest), this);
    }
    DialogPlanetTaskItem.ItemFuncTouchEvent.on(({ type }) => goPlay(type), this);
  }

  private onTaskInfoArrive(info: PlanetDailyTaskInfo): void {
    this.taskInfo = info;
    // Stars that are still flying are in the record already, and would count twice.
    this.show?.stop();
    // Goes through a copy, because destroying a star may change the list of children during the
    // loop.
    for (const star of [...this.flyLayer.children]) star.destroy();
    // Only an explicit false bars the member. Missing planet info counts as permission.
    const mayJoin = use(Planet)?.getPlanetOwnInfo()?.canJoinMissions !== false;
    const isShown = mayJoin && info.taskList.length > 0;
    this.noTaskTipNode.active = info.taskList.length === 0;
    this.chestContianerNode.active = isShown;
    this.taskItemContianerNode.active = isShown;
    if (!mayJoin) this.noPermission ??= this.noPermissionUIPrefab(this.node);
    if (this.noPermission) this.noPermission.active = !mayJoin;
    if (!isShown) return;

    // Has to be read before setRecordTaskFinishedData below, or newly finished tasks could no
    // longer be told from those already shown.
    const shown = tasks.getRecordFinishedTaskIdData();
    const fresh: DialogPlanetTaskItem[] = [];
    for (const [index, card] of this.taskItemArray.entries()) {
      const task = info.taskList[index];
      card.node.active = task !== undefined;
      if (!task) continue;
      card.setInfo(task);
      if (shown.includes(task.id)) card.toFinishState();
      else if (isFinished(task)) fresh.push(card);
    }
    // Starts the bar without the fresh tasks. With a known task of 2 stars and a fresh one of 3,
    // it starts at 2 and gets to 5 as the stars land.
    this.setMainProgressInfo(starsOf(info.taskList.filter(({ id }) => shown.includes(id))));
    void this.throwStars(fresh);
    tasks.setRecordTaskFinishedData();
  }

  private setMainProgressInfo(stars: number): void {
    // Emptied first, because reach adds every waiting chest again and would otherwise list it
    // twice.
    this.chestSpineAniWait = [];
    for (const [index, chest] of this.chestCompArray.entries()) {
      const record = this.taskInfo.chestRewardConfig[index];
      chest.node.active = record !== undefined;
      if (!record) continue;
      chest.init(record.starUnlock);
      chest.chestId = record.boxId;
      chest.node.x = this.along(ALONG, record.starUnlock);
      if (record.starUnlock > stars) chest.chestState = 'idle';
      else this.reach(chest);
      // Affects waiting chests only, and starts all of them in this one pass.
      chest.shake();
    }
    this.count(stars, 0);
  }

  /**
   * Marks all cards at once, then lets the first one throw after 1 and each further one 0.5 later.
   * It doesn't wait for a card to finish, so the flights of several cards can overlap.
   */
  private async throwStars(cards: readonly DialogPlanetTaskItem[]): Promise<void> {
    const show = new Timeline(this);
    this.show = show;
    for (const card of cards) {
      card.toFinishAniState();
      reportTACommon('planet', { mission: 1 });
    }
    for (const [order, card] of cards.entries()) {
      await show.wait(order === 0 ? 1 : 0.5);
      void card.flyStar(show, this.flyLayer, this.bigStar, () => this.onStar());
    }
  }

  /**
   * Comparing for equality is enough, because the count grows by one and so skips no threshold.
   * Chests whose threshold was met at the start were woken by setMainProgressInfo.
   */
  private onStar(): void {
    bounce(this.bigStar, { by: 1.2 });
    this.count(this.stars + 1, 0.2);
    for (const [index, chest] of this.chestCompArray.entries())
      if (this.taskInfo.chestStarConfig[index] === this.stars) this.reach(chest);
  }

  private count(stars: number, seconds: number): void {
    const [knob, fill] = [this.mainProgressStarLabel.node.parent!, this.mainProgressNode];
    const [x, width] = [this.along(ALONG, stars), this.along(FILL, stars)];
    // Set before the movement ends, so that a star landing meanwhile counts on from the right
    // number.
    this.stars = stars;
    this.mainProgressStarLabel.text = `${stars}`;
    if (seconds === 0) {
      knob.x = x;
      fill.width = width;
      return;
    }
    const easing = 'sineOut';
    void this.show?.play(tween(knob).to(seconds, { x }, { easing }), tween(fill).to(seconds, { width }, { easing }));
  }

  /**
   * Maps stars to a place on the bar. If the last chest needs 100, then 50 stars give the knob x =
   * -225.8 + 244.312 = 18.512. Stars beyond the last chest stay at the end, and the 1 avoids a
   * division by zero when there are no chests.
   */
  private along({ least, more }: typeof FILL, stars: number): number {
    return least + more * Math.min(1, stars / (this.taskInfo.chestStarConfig.at(-1) || 1));
  }

  private reach(chest: DialogPlanetTaskChest): void {
    const isClaimed = this.taskInfo.alreadyOpenChestIdArray.includes(chest.chestId);
    chest.chestState = isClaimed ? 'opened' : 'waiting';
    // The push returns the new length, so only the first waiting chest starts at once. A later one
    // joins when the first has completed a round.
    if (!isClaimed && this.chestSpineAniWait.push(chest) === 1) chest.shake();
  }

  /** Lets all waiting chests start again whenever the first one has shaken once. */
  private keepInStep(chest: DialogPlanetTaskChest): void {
    if (chest === this.chestSpineAniWait[0]) for (const each of this.chestSpineAniWait) each.shake();
  }

  private async onTouchChest(index: number): Promise<void> {
    const { chestState, chestId, node } = this.chestCompArray[index]!;
    const { itemId, itemNum } = this.taskInfo.chestRewardConfig[index]!;
    if (chestState === 'waiting') return this.claim(chestId);
    // Idle and opened chests show what they hold. In any other state a touch does nothing.
    if (chestState !== 'idle' && chestState !== 'opened') return;
    const isLast = index === this.chestCompArray.length - 1;
    this.chestRewardInfoNode.set({ active: true, x: node.x - (isLast ? LAST_TIP_SHIFT : 0) });
    this.rewardItem.init({ id: itemId, type: ItemType.prop, count: itemNum });
    // Drops the timer of an earlier touch, which would hide the new tip too soon.
    this.unschedule(this.hideTip);
    this.scheduleOnce(this.hideTip, 3);
  }

  private hideTip(): void {
    this.chestRewardInfoNode.active = false;
  }

  private async claim(boxId: number): Promise<void> {
    const { ack } = await tasks.reqClaimMemberMissionReward(boxId);
    // The page may be gone by the time the answer comes. The items are still shown, but its nodes
    // are left alone.
    if (!this.isValid) return ack && void ItemDataManager.instance.showBooked(ack.items);
    if (!ack) {
      // The chests may be yesterday's, if it is past midnight.
      tasks.reqGetMemberMissionInfo();
      return;
    }
    const { items } = ack;
    for (const { ItemCount: count } of items.filter((item) => item.ItemId === ItemId.PlanetCoin)) {
      reportTACommon('planet_coin', { action: 2, count });
      tasks.addGoldAmount += count;
    }
    void ItemDataManager.instance.showBooked(items);
    // Looks for the id, not the touched index, because a new record may have given the chests
    // other ids meanwhile.
    const chest = this.chestCompArray.find(({ chestId }) => chestId === boxId);
    if (chest) chest.chestState = 'opened';
    // The next waiting chest sets the beat now, because an open chest no longer shakes.
    this.chestSpineAniWait = this.chestSpineAniWait.filter((each) => each !== chest);
    this.chestSpineAniWait[0]?.shake();
  }
}
