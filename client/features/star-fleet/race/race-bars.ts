/*
 * Builds the strips above and below the fleet race and moves them in and out of the screen.
 * `raceBars` makes the node tree with both strips parked outside, then hands the nodes and buttons
 * to the component, which wires the taps in `onLoad`. The race that owns it sets `onBack`,
 * `onSkip` and `rankLevel`, and calls the methods that slide the strips, offer the skip and start
 * the clocks. The end of the phase and the fresh room come from the shared
 * `StarFleetRankDataManager`.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { throttleify } from '#core/calls';
import { Align, Component, type Label, Node, stopTweens, tween } from '#engine';
import { countdown } from '#ui/countdown';
import { openDialog, type UiButton } from '#ui/dialog';
import { button, caption, iconButton, redDot, ribbon, text, textButton } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { colours, faded, texts } from '#ui/theme';
import { dialogStarFleetTask, StarFleetRankLadderPop, StarFleetRewardPop } from '../dialogs';
import { openRules } from '../entry/open-rules';
import { gachaMainBtn } from '../gacha/gacha-main-btn';
import { FLEET_DOT, StarFleetRankDataManager } from '../rank-data-manager';
import { part } from './parts';

const league = StarFleetRankDataManager.instance;

/** Shared by all races: a second tap within a second does nothing, even if another race has opened meanwhile. */
const calmly = {
  back: throttleify(),
  skip: throttleify(),
  rule: throttleify(),
  rank: throttleify(),
  reward: throttleify(),
};

/** How far the bars move to be out of the screen. */
const AWAY = 300;

/** The labels and buttons above and below the race. They are hidden while the fleets fly. */
export class StarFleetRaceBars extends Component {
  /**
   * The task button has no throttle in `calmly`, so its key is added by hand.
   */
  buttons!: Record<keyof typeof calmly | 'task', UiButton>;
  topNode!: Node;
  topMenuNode!: Node;
  bottomNode!: Node;
  skipRaceBtn!: Node;
  titleLabel!: Label;
  remainTimeLbl!: Label;
  /**
   * Hidden by `showEnded`. `raceBars` puts just the task button here.
   */
  settleHideNodes: Node[] = [];
  settleCdTimeNode!: Node;
  settleCdTimeLbl!: Label;
  /** Hooks: the player leaves the race, or skips the replay. */
  onBack!: () => void;
  onSkip!: () => void;
  /** The segment that the ladder shows first. */
  rankLevel = 1;

  /** The week has ended while the race was open, so the places that the player sees may have changed since. */
  private isStale = false;

  /**
   * Activates both strips first, because they are built inactive. Hiding doesn't deactivate them
   * again: it leaves them outside the screen.
   */
  showSideUINode(immediate = false): void {
    this.topNode.active = this.bottomNode.active = true;
    this.slide(0, 255, immediate ? 0 : 0.5, 'backOut');
  }

  hideSideUINode(immediate = false): void {
    this.slide(AWAY, 0, immediate ? 0 : 0.5, 'sineIn');
  }

  /**
   * Call this after `hideSideUINode`, not before: `slide` switches the skip button off in both
   * directions.
   */
  showJumpBtn(): void {
    this.skipRaceBtn.set({ active: true, y: -AWAY });
    stopTweens(this.skipRaceBtn);
    tween(this.skipRaceBtn).to(0.5, { y: 0 }, { easing: 'backOut' }).start();
  }

  setActivityTime(): void {
    countdown(this.remainTimeLbl, league.activityOpenEndTime(), {
      onEnd: () => {
        // From here on the reward button asks for the room again before it opens its dialog.
        this.isStale = true;
        this.showEnded();
        // Comes in without a slide, even when the fleets are still flying, and takes the skip
        // button away.
        this.showSideUINode(true);
      },
    });
  }

  showEnded(): void {
    for (const node of this.settleHideNodes) node.active = false;
    this.remainTimeLbl.text = '活动已结束';
  }

  showNextRaceCd(): void {
    this.settleCdTimeNode.active = true;
    // Uses the same getter as `setActivityTime`. It gives the end of the present phase, so once
    // the week is over this counts down to the end of the settlement.
    countdown(this.settleCdTimeLbl, league.activityOpenEndTime(), {
      onEnd: () => {
        this.settleCdTimeNode.active = false;
      },
    });
  }

  protected override onLoad(): void {
    const { back, skip, rule, rank, reward, task } = this.buttons;
    // The hooks are read at the tap, so the owner may set them after the component has been added.
    // `onBack` is passed without its object, so it can't rely on `this`.
    back.onClick(() => calmly.back(this.onBack));
    skip.onClick(() => calmly.skip(() => this.onTouchJumpBtn()));
    rule.onClick(() => calmly.rule(() => openRules(2)));
    rank.onClick(() => calmly.rank(() => this.onTouchRankBtn()));
    reward.onClick(() => calmly.reward(() => this.onTouchRewardBtn()));
    task.onClick(() => this.onTouchTaskBtn());
  }

  /**
   * `away` is mirrored: 300 sends the top strip to y 300 and the bottom one to -300, while 0
   * brings both home. The opacity applies to the top strip alone.
   */
  private slide(away: number, opacity: number, seconds: number, easing: 'backOut' | 'sineIn'): void {
    const { topNode, bottomNode } = this;
    this.skipRaceBtn.active = false;
    // A slide that is still running would pull at the same `y` as the new one.
    for (const bar of [topNode, bottomNode]) stopTweens(bar);
    tween(topNode).to(seconds, { y: away, opacity }, { easing }).start();
    tween(bottomNode).to(seconds, { y: -away }, { easing }).start();
  }

  private onTouchJumpBtn(): void {
    this.skipRaceBtn.active = false;
    this.onSkip();
  }

  private onTouchRankBtn(): void {
    openDialog(StarFleetRankLadderPop, { rankLevel: this.rankLevel });
    reportTACommon('airship', { main_page_click: 1 });
  }

  private onTouchTaskBtn(): void {
    openDialog(dialogStarFleetTask);
    reportTACommon('airship', { main_page_click: 2 });
  }

  private async onTouchRewardBtn(): Promise<void> {
    reportTACommon('airship', { main_page_click: 1 });
    // `isStale` is not reset, so later taps ask again too. The request doesn't reject, so a failed
    // one doesn't keep the dialog from opening.
    if (this.isStale) await this.wait(league.reqStarFleetRankRaceRoomData());
    openDialog(StarFleetRewardPop);
  }
}

export function raceBars(root: Node): StarFleetRaceBars {
  const node = root.addChild(new Node('bars'));
  const tile = (parent: Node, name: string, sign: string, words: string, x: number) =>
    iconButton(parent, sign, words, { name, x });

  const head = node.addChild(new Node({ name: 'head', width: 750, height: 102 }));
  // The alignment belongs to `head` and the slide moves its child `top`, so the two don't write
  // the same position. `foot` and `bottom` are split likewise.
  head.add(Align, { to: 'screen', top: BELOW_VERSION });
  const topNode = head.addChild(new Node({ name: 'top', y: AWAY, active: false }));
  const topMenuNode = topNode.addChild(new Node('menu'));
  const sign = ribbon(topMenuNode, '', { y: 24, width: 336, height: 104 });
  const remainTimeLbl = caption(sign.node, '', { name: 'time', y: -58 }).label;

  const foot = node.addChild(new Node({ name: 'foot', width: 750, height: 150 }));
  foot.add(Align, { to: 'screen', bottom: 14 });
  // A child of `foot` and not of `bottom`, so that it can be seen while the bottom strip is away.
  const skipRaceBtn = foot.addChild(new Node({ name: 'skip', active: false }));
  const bottomNode = foot.addChild(new Node({ name: 'bottom', y: -AWAY, active: false }));
  part(bottomNode, 'console', { y: 30, anchorY: 1, width: 1400, height: 260 });
  gachaMainBtn(bottomNode.addChild(new Node({ name: 'machine', x: 296, scale: 0.88 })), {});
  const rank = tile(bottomNode, 'ladder', 'rank', '段位', -302);
  const reward = tile(bottomNode, 'rewards', 'gift', '活动奖励', -178);
  // This path is the parent of the two that `updateRewardRedDot` counts: the rank chest and the
  // score chests.
  redDot(reward.node, '', { x: 44, y: 44 }).node.add(RedDotUi, { path: `${FLEET_DOT},rewards` });
  const task = button(bottomNode, '挑战任务', { name: 'tasks', size: 'large', x: 62, width: 320 });

  // Shares x 62 with the task button, so `showEnded` should have hidden that one before this
  // appears.
  const settleCdTimeNode = bottomNode.addChild(new Node({ name: 'next-week', x: 62, y: 6, active: false }));
  part(settleCdTimeNode, 'pod', { width: 336, height: 160 });
  text(settleCdTimeNode, '等待飞船赛开始', texts.note, { y: 52 });
  const settleCdTimeLbl = text(settleCdTimeNode, '', { ...texts.line, colour: colours.night }, { y: 16 });
  const hint = faded(texts.mark);
  text(settleCdTimeNode, '飞船赛开始后完成任务可以助力飞船前进', hint, {
    y: -38,
    width: 290,
    height: 64,
    wrap: true,
    overflow: 'shrink',
  });

  const buttons = {
    back: tile(topMenuNode, 'back', 'back', '', -302).button,
    rule: tile(topMenuNode, 'rule', 'help', '', 302).button,
    skip: textButton(skipRaceBtn, '跳过').button,
    rank: rank.button,
    reward: reward.button,
    task: task.button,
  };
  const nodes = { topNode, topMenuNode, bottomNode, skipRaceBtn, settleCdTimeNode, settleHideNodes: [task.node] };
  return node.add(StarFleetRaceBars, { buttons, ...nodes, titleLabel: sign.label, remainTimeLbl, settleCdTimeLbl });
}
