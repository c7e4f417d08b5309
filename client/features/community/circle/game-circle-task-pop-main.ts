/*
 * Draws the page that invites a player to join the circle and hands out the reward for joining.
 * `mainPage` builds the nodes and passes them to the component as its fields. `show` then derives
 * the page's whole look from one info object and keeps that object for the two tap handlers, so it
 * has to run before a tap can be handled. A successful claim is written into the same object and
 * drawn by another `show`.
 */
import { tell } from '#core/events/tell';
import { getItem, setItem } from '#core/save/items';
import { Component, type Label, Node } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { type Button, button, picture, pill, redDot } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { type RewardRow, rewardRow } from '#ui/reward/reward-row';
import { texts } from '#ui/theme';
import { type GameCircleMainPageInfo, GameCircleTaskPopData } from './game-circle-task-pop-data';
import { CircleAction, GameCircleTaskUtils, MAILED } from './game-circle-task-utils';

const HAS_TOUCHED_JOIN = 'game-circle-task-pop-main-has-touched-join-btn';

/** The circle's home page, with the reward for joining. */
export class GameCircleTaskPopMain extends Component {
  background!: Node;
  introduce!: Label;
  reward!: RewardRow;
  /** Shown to players who have joined and have their reward. */
  cake!: Node;
  functionBtn!: Button;
  remindTag!: Node;
  getRewardBtn!: UiButton;

  private mainPageInfo!: GameCircleMainPageInfo;

  /**
   * There are three looks. Before joining, one centred button invites the player and the reward is
   * previewed. After joining, a second button offers the reward. Once it is claimed, the cake
   * takes the reward's place.
   */
  show(info: GameCircleMainPageInfo): void {
    this.mainPageInfo = info;
    const { isAlreadyJoined: isJoined, isAlreadyGetReward: isRewarded } = info;
    if (info.backgroundPicUrl) void showPicture(this.background, info.backgroundPicUrl);
    this.introduce.text = isRewarded ? '你已经是圈里的咪波啦' : `${info.rewardIntroduce}，就送`;
    this.reward.show(isRewarded ? [] : info.rewardArray);
    this.cake.active = isRewarded;
    this.remindTag.active = !isJoined && !getItem(HAS_TOUCHED_JOIN);
    // An empty address hides the button, so a tap can't open an empty link.
    this.functionBtn.node.active = info.functionBtnJumpUrl !== '';
    this.functionBtn.label.text = isJoined ? '去逛逛' : '加入圈子';
    this.getRewardBtn.node.active = isJoined && !isRewarded;
    // The reward button sits at x 145, so this one moves to -145 to form an even pair. Alone, it
    // stands in the middle.
    this.functionBtn.node.x = this.getRewardBtn.node.active ? -145 : 0;
  }

  protected override onLoad(): void {
    this.functionBtn.button.onClick(() => this.onTouchFunctionBtn(), SECOND);
    this.getRewardBtn.onClick(() => this.onTouchGetRewardBtn(), 0, { single: true });
  }

  private onTouchFunctionBtn(): void {
    const { isAlreadyJoined, functionBtnJumpUrl } = this.mainPageInfo;
    // The stored mark keeps the red dot off when the page is drawn again before the player has
    // joined.
    if (!isAlreadyJoined) setItem(HAS_TOUCHED_JOIN, 1);
    this.remindTag.active = false;
    GameCircleTaskUtils.report(isAlreadyJoined ? CircleAction.visit : CircleAction.join);
    GameCircleTaskUtils.openWxPage(functionBtnJumpUrl);
  }

  private async onTouchGetRewardBtn(): Promise<void> {
    const result = await this.wait(GameCircleTaskPopData.getJoinReward(this.mainPageInfo.id));
    // The comparison with `true` has to be strict, because a failure comes back as an object,
    // which is truthy too.
    if (result !== true) return GameCircleTaskUtils.showError(result);
    tell(MAILED);
    // `mainPageInfo` is read after the wait, so an info that arrived meanwhile is the one that
    // gets marked. It is changed in place, and whoever passed it to `show` sees the claim as well.
    this.show(Object.assign(this.mainPageInfo, { isAlreadyGetReward: true }));
  }
}

export function mainPage(parent: Node): GameCircleTaskPopMain {
  const node = parent.addChild(new Node('main'));
  for (const x of [-210, 210]) picture(node, 'community/leg', { x, y: 40, anchorY: 1, height: 150 });
  const board = picture(node, 'community/board', { width: 590, height: 452, y: 160 }).node;
  const background = board.addChild(new Node({ name: 'background', width: 550, height: 400, y: 6 }));
  const cake = picture(node, 'game-circle/cake', { name: 'cake', y: -188 }).node;
  const functionBtn = button(node, '', { paint: 'mint', y: -418 });
  return node.add(GameCircleTaskPopMain, {
    background,
    introduce: pill(node, '', { style: texts.body, width: 430, y: -66 }).label,
    reward: rewardRow(node, 104, { y: -184 }),
    cake,
    functionBtn,
    remindTag: redDot(functionBtn.node, '', { x: 116, y: 34, scale: 0.7 }).node,
    getRewardBtn: button(node, '领取奖励', { x: 145, y: -418 }).button,
  });
}
