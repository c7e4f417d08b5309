/*
 * Runs the dialog of a lost level in two stages. `init` sets the texts and buttons and, if a
 * revive is possible, first lets the game offer it. Only when there is no revive, or it is
 * refused, does `playDescSp` run the swimmer and bring in the buttons.
 */
import { Node, prefab, tween } from '#engine';
import type { UiButton } from '#ui/dialog';
import { button, ribbon, text, textButton } from '#ui/kit';
import { playButton, type StartPrice } from '#ui/start-price';
import { texts } from '#ui/theme';
import type { FailData } from '../stack-card.api';
import { StackCardReviveEvent } from '../stack-card-config';
import { StackCardDataMgr } from '../stack-card-data-mgr';
import { EndPop, endParts } from './end-pop';

const data = StackCardDataMgr.instance;

/** Shows how far the player came in a lost level. */
class StackCardFailPop extends EndPop<FailData> {
  failNode!: Node;
  restart!: StartPrice;
  backBtn!: UiButton;

  override async init({ count, maxCount, backFunc, restartFunc, canRevive, reviveFunc }: FailData): Promise<void> {
    const progress = count / maxCount;
    this.restart.price = data.costCoin;
    this.closeWith(this.backBtn, backFunc);
    this.closeWith(this.restart.start.button, restartFunc);
    this.tellBeaten(progress, '继续努力');
    tween(this.failNode).to(0.4, { y: 432 }, { easing: 'cubicOut' }).start();
    // The restart and back buttons already have their actions but are still inactive, so the
    // player can't leave this dialog through them while a revive is being offered.
    await this.wait(canRevive ? 1 : 0.5);
    if (!canRevive) return this.playDescSp(progress);
    // Subscribed before `reviveFunc` is called, so that an answer given at once is not missed.
    StackCardReviveEvent.once((isGranted) => (isGranted ? this.close() : this.playDescSp(progress)), this);
    reviveFunc?.();
  }

  private playDescSp(schedule: number): void {
    // Neither call is awaited: the 3.2 seconds count from here, not from the end of the swim. At a
    // progress of 0.6 the swim itself takes 2.5 * 0.6 = 1.5 seconds.
    void this.runBar({ isPass: false, schedule });
    void this.showBottomBtns(3.2);
  }
}

export default prefab(() => {
  const { node, parts } = endParts('stack-card-fail-pop');
  const failNode = node.addChild(new Node('title'));
  ribbon(failNode, '上岸失败', { style: texts.sign, width: 480, height: 150 });
  text(failNode, '没有可以捞的了', texts.bare, { y: -126, scale: 1.2 });
  const restart = playButton(node, '重新挑战', { y: -290, active: false });
  // A game costs nothing either because its price is zero or because the free period is running.
  restart.isFree = () => data.costCoin === 0 || data.isInLimitFreeTime;
  const backBtn = textButton(node, '返回', { y: -420, active: false }).button;
  const shareBtn = button(node, '晒一下', { paint: 'mint', size: 'small', x: 230, y: -420, active: false }).button;
  text(node, '合理安排时间，注意劳逸结合哦', texts.small, { y: -560 });
  const controls = { restart, backBtn, shareBtn, buttons: [restart.start.button, backBtn] };
  return node.add(StackCardFailPop, { ...parts, ...controls, failNode }).node;
}, 'stack-card-pops');
