import { tell } from '#core/events/tell';
import { getItem, setItem } from '#core/save/items';
import { Component, type Label, Node } from '#engine';
import type { UiButton } from '#ui/dialog';
import { type Button, button, picture, redDot, text } from '#ui/kit';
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
  functionBtn!: Button;
  remindTag!: Node;
  getRewardBtn!: UiButton;

  private mainPageInfo!: GameCircleMainPageInfo;
  private isClaiming = false;

  show(info: GameCircleMainPageInfo): void {
    this.mainPageInfo = info;
    const { isAlreadyJoined: isJoined, isAlreadyGetReward: isRewarded } = info;
    if (info.backgroundPicUrl) void showPicture(this.background, info.backgroundPicUrl);
    this.introduce.text = isRewarded ? '你已经是圈里的咪波啦' : `${info.rewardIntroduce}，就送`;
    this.reward.show(isRewarded ? [] : info.rewardArray);
    this.remindTag.active = !isJoined && !getItem(HAS_TOUCHED_JOIN);
    this.functionBtn.node.active = info.functionBtnJumpUrl !== '';
    this.functionBtn.label.text = isJoined ? '去逛逛' : '加入圈子';
    this.getRewardBtn.node.active = isJoined && !isRewarded;
    this.functionBtn.node.x = this.getRewardBtn.node.active ? -145 : 0;
  }

  protected override onLoad(): void {
    this.functionBtn.button.onClick(() => this.onTouchFunctionBtn(), 1000);
    this.getRewardBtn.onClick(() => void this.onTouchGetRewardBtn());
  }

  private onTouchFunctionBtn(): void {
    const { isAlreadyJoined, functionBtnJumpUrl } = this.mainPageInfo;
    if (!isAlreadyJoined) setItem(HAS_TOUCHED_JOIN, 1);
    this.remindTag.active = false;
    GameCircleTaskUtils.report(isAlreadyJoined ? CircleAction.visit : CircleAction.join);
    GameCircleTaskUtils.openWxPage(functionBtnJumpUrl);
  }

  private async onTouchGetRewardBtn(): Promise<void> {
    if (this.isClaiming) return;
    this.isClaiming = true;
    const result = await this.wait(GameCircleTaskPopData.getJoinReward(this.mainPageInfo.id));
    this.isClaiming = false;
    if (result !== true) return GameCircleTaskUtils.showError(result);
    tell(MAILED);
    this.show(Object.assign(this.mainPageInfo, { isAlreadyGetReward: true }));
  }
}

export function mainPage(parent: Node): GameCircleTaskPopMain {
  const node = parent.addChild(new Node({ name: 'main', y: -40 }));
  const note = picture(node, 'community/note', { width: 600, height: 830 }).node;
  const background = note.addChild(new Node({ name: 'background', width: 550, height: 400, y: 170 }));
  picture(note, 'community/pin', { y: 404 });
  const functionBtn = button(note, '', { paint: 'mint', y: -326 });
  return node.add(GameCircleTaskPopMain, {
    background,
    introduce: text(note, '', texts.heading, { y: -76 }),
    reward: rewardRow(note, 104, { y: -174 }),
    functionBtn,
    remindTag: redDot(functionBtn.node, '', { x: 116, y: 34, scale: 0.7 }).node,
    getRewardBtn: button(note, '领取奖励', { x: 145, y: -326 }).button,
  });
}
