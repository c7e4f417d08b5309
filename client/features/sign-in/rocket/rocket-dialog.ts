import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { clamp } from '#core/numbers';
import { ResConfig } from '#core/res-config';
import { type Label, type Node, type ScrollView, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import type { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import type { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { countdown } from '#ui/countdown';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager, type RewardOptions } from '#ui/item/item-data-manager';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { swing } from '#ui/motion';
import type { Reward } from '#ui/reward/keepers';
import { atTheLatest } from '../awards';
import { sendLantern } from './lanterns';
import type { RocketCard } from './rocket-card';

export interface RocketData {
  /** The activity whose time and days are shown. */
  activityType: EActivityType;
  /** The rocket flies to today, and then the rewards are shown. They are booked already. */
  showAward?: boolean;
  rewards?: readonly Reward[];
}

declare module '#core/res-config' {
  interface Dialogs {
    moonSignPop: RocketData;
    refluxCheckinPop: RocketData;
  }
}

const STARS = 30;
/** How far the buttons wait below their place, and the rocket stands below the middle of the screen. */
const BELOW = 200;
/** After this many seconds the buttons appear, even if the days haven't loaded. */
const PATIENCE = 3;

const between = (least: number, most: number): number => least + Math.random() * (most - least);

/** A tall sky with seven stations, which a rocket climbs day by day. */
abstract class RocketDialog extends UiDialogCloseable<RocketData> {
  scrollView!: ScrollView;
  /** The whole sky. Heights count from its foot. */
  content!: Node;
  btnCon!: Node;
  timeTxt!: Label;
  /** The point beside each card, and the sign that spins on today's point. */
  points: Node[] = [];
  curDay!: Node;
  cards: RocketCard[] = [];
  autoLayer!: AutoLayerContainerParentShowNotUpdate;
  /** The outer node flies, and the inner one bobs. */
  rocket!: Node;
  rocketNode!: Node;
  mibo!: ScatteredSpineSetter;
  /** The stars are copies of this. */
  star!: Node;
  floats: Node[] = [];

  /** How the dialogs with the award are opened. */
  protected abstract readonly awardWay: RewardOptions;
  private showAward = (): void => {};

  override async init({ activityType, showAward = false, rewards = [] }: RocketData): Promise<void> {
    if (showAward)
      this.showAward = atTheLatest(this, () => ItemDataManager.instance.showBooked(rewards, this.awardWay));
    this.btnCon.y = -BELOW;
    this.scrollView.enabled = false;
    this.prepareView(activityType);
    this.scheduleOnce(this.showButtons, PATIENCE);
    await this.wait(ActivityDataMgr.instance.reqLoginActivityData(activityType));
    const days = ActivityDataMgr.instance.loginActivityData?.rewards.slice(0, this.cards.length) ?? [];
    const today = days.filter(({ isLogin }) => isLogin).length - 1;
    if (today < 0) {
      tell('活动数据错误,请稍后再试');
      return this.close();
    }
    for (const [index, card] of this.cards.entries()) {
      card.setData(days[index], index, showAward && index === today);
      this.autoLayer.importNode(card.node);
    }
    const { x, y } = this.points[today]!;
    this.curDay.setPosition(x, y);
    this.rocket.y = showAward ? (this.points[today - 1] ?? this.rocket).y : y;
    this.lookAtRocket();
    if (showAward) await this.fly(today);
    else this.setRocketFlyEnd();
  }

  protected prepareView(activityType: EActivityType): void {
    this.curDay.active = false;
    const { width, height } = this.content;
    for (let count = 0; count < STARS; count++) {
      const star = this.star.parent!.addChild(this.star.clone());
      star.set({ active: true, x: between(-width, width) / 2, y: between(-height, height) / 2 });
      swing(star, between(0.6, 1.4), { scale: between(0.3, 0.6) }, { scale: 1 });
    }
    this.setTime(activityType);
    this.setSkin();
    this.setFloats();
    this.lookAtRocket();
  }

  private setTime(activityType: EActivityType): void {
    const end = ActivityDataMgr.instance.getActivityStatus(activityType)?.endTime ?? 0;
    countdown(this.timeTxt, end);
  }

  private setSkin(): void {
    this.mibo.wear('own', '3Rocket');
  }

  private setFloats(): void {
    for (const node of this.floats) swing(node, between(0.5, 1.5), { y: node.y + between(5, 20) }, { y: node.y });
  }

  private lookAtRocket(): void {
    const { node, limit } = this.scrollView;
    this.scrollView.scrollTo({ y: limit.y - clamp(this.rocket.y + BELOW - node.height / 2, 0, limit.y) });
  }

  private async fly(today: number): Promise<void> {
    reportTACommon('moon_rewards', { action: today + 1 });
    await tween(this.rocket).delay(1).to(1, { y: this.curDay.y }, { easing: 'quadInOut' }).start();
    this.curDay.active = true;
    this.setRocketFlyEnd();
    await tween(this.curDay)
      .to(1, { scale: 3, angle: -180 }, { easing: 'cubicIn' })
      .call(() => this.cards[today]!.setGot(true))
      .to(1, { scale: 1, angle: -360 }, { easing: 'cubicOut' })
      .start();
    this.showAward();
  }

  private setRocketFlyEnd(): void {
    this.scrollView.enabled = true;
    this.showButtons();
    swing(this.rocketNode, 1.5, { y: -10 }, { y: 10 }, 0.5);
  }

  private showButtons(): void {
    this.unschedule(this.showButtons);
    tween(this.btnCon).to(0.5, { y: 0 }, { easing: 'quadOut' }).start();
  }
}

/** The flight by night. Its award is shown when the player has closed the dialog. */
export class DialogMoonSign extends RocketDialog {
  helpBtn!: UiButton;
  protected readonly awardWay = { jumpQueue: true };

  protected override onLoad(): void {
    this.helpBtn.onClick(() => openDialog(ResConfig.moonSignHelpPop), SECOND);
  }
}

/** The flight of returning players, among lanterns. Its award is shown on top of the dialog. */
export class DialogRefluxCheckin extends RocketDialog {
  /** The drifting lanterns are copies of these. */
  lanternSmall!: Node;
  lanternBig!: Node;
  protected readonly awardWay = { queue: 'reflux_checkin', noFly: true, jumpQueue: true };

  protected override prepareView(activityType: EActivityType): void {
    super.prepareView(activityType);
    this.schedule(this.setLanterns, 1);
  }

  private setLanterns(): void {
    if (Math.random() >= 0.5) return;
    if (Math.random() < 0.3) sendLantern(this.lanternBig, this.content.height, [20, 40]);
    else sendLantern(this.lanternSmall, this.content.height, [45, 60]);
  }
}
