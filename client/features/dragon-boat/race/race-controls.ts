/*
 * Builds the buttons, labels and countdowns around a race and reacts to taps on them.
 * `raceControls` lays out the nodes and hands them to a `RaceControls` component, whose `onLoad`
 * ties each button to its action through a throttle. The race calls the show and hide methods as
 * it goes on, and supplies two hooks for what the controls can't do themselves. The skip button
 * and the bottom row share the foot of the screen: both start hidden below the edge and slide up,
 * and showing the row turns the skip button off.
 */
import { throttleify } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { todayIsWin } from '#core/player/player';
import { getDayEndTime } from '#core/save/items';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { Align, Component, events, type Label, Node, stopTweens, tween } from '#engine';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { openRulePage } from '#live/panel/rule-pages';
import { countdown } from '#ui/countdown';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import { button, caption, iconButton, redDot, ribbon, textButton } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { popIn } from '#ui/motion';
import { DragonBoatRaceUI, DragonBoatRankPop } from '../dialogs';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';
import { getRemainTime } from '../room/race-utils';

const race = DragonBoatDataMgr.instance;
const dialogs = PopManagerNew.instance;

/** Shared by all races: a second tap within a second does nothing, even if another race has opened meanwhile. */
const calmly = {
  back: throttleify(),
  rule: throttleify(),
  reward: throttleify(),
  start: throttleify(),
  skip: throttleify(),
  teamInfo: throttleify(),
};

/** The y at which buttons are below the screen's edge. */
const AWAY = -300;

export const closeRace = (): void => dialogs.close(DragonBoatRaceUI);
/**
 * Throttled here and not by the caller, because the vehicles' like buttons use it too, and all
 * these taps then share one pause.
 */
export const onTouchTeamInfoBtn = (): unknown => calmly.teamInfo(() => openDialog(DragonBoatRankPop));

/** The buttons and times around the race. */
export class RaceControls extends Component {
  buttons!: Record<keyof typeof calmly, UiButton>;
  jumpBtnNode!: Node;
  bottomNode!: Node;
  /** The main button with today's countdown. */
  mainNode!: Node;
  remainTimeLabel!: Label;
  mainBtnLabel!: Label;
  countDownLabel!: Label;
  giftRemainLabel!: Label;
  /** Hooks: the player skips the replay, or goes to today's game. */
  onSkip!: () => void;
  onLeaveForGame!: () => void;

  protected override onLoad(): void {
    // The hooks are wrapped in functions so that they are read at the tap. The race sets them in
    // its own `onLoad`, which may run later than this one.
    const taps = {
      back: closeRace,
      rule: () => openRulePage(race.activityType),
      reward: () => openDialog(race.resConfig.DragonBoatAwardPop),
      start: () => this.onTouchStartBtn(),
      skip: () => this.onSkip(),
    };
    for (const name of Object.keys(taps) as (keyof typeof taps)[])
      this.buttons[name].onClick(() => calmly[name](taps[name]));
    // Not in `taps`, since `onTouchTeamInfoBtn` has its own throttle.
    this.buttons.teamInfo.onClick(onTouchTeamInfoBtn);
    race.event.DragonRaceClaimEvent.on(this.showRedTag, this);
  }

  setActivityTime(endTime: number): void {
    countdown(this.remainTimeLabel, endTime, {
      format: getRemainTime,
      onEnd: () => {
        this.mainNode.active = false;
      },
    });
  }

  /** The activity is over, so games earn no more points. */
  showEnded(): void {
    this.mainNode.active = false;
    this.remainTimeLabel.text = '活动已结束';
  }

  setMainButtonInfo(isSettlement: boolean): void {
    // For a settled room today's result is left out, so the button offers a start even after a
    // win.
    const today = isSettlement ? ETodayWinState.none : todayIsWin();
    if (today !== ETodayWinState.win) {
      this.mainBtnLabel.text = today === ETodayWinState.failed ? '继续挑战' : '开始挑战';
      return;
    }
    this.mainBtnLabel.text = I18n.instance.trans('joined_mibo');
    const format = (seconds: number): string => `本场比赛倒计时：${getRemainTime(seconds)}`;
    // `countdown` takes an end time, so the seconds left in the day are added to the server's
    // clock: 1,000 now with 600 left gives 1,600.
    countdown(this.countDownLabel, DateManager.instance.serverSeconds + getDayEndTime(), {
      format,
      endText: '',
      // Now the player can play the new day's game.
      onEnd: () => this.setMainButtonInfo(true),
    });
  }

  showBottomNode(instant = false): void {
    this.jumpBtnNode.active = false;
    this.bottomNode.active = true;
    tween(this.bottomNode)
      .to(instant ? 0 : 0.5, { y: 0 }, { easing: 'backOut' })
      .start();
  }

  showJumpBtn(): void {
    this.jumpBtnNode.active = true;
    // A slide down may still be running, and it would pull the button away again.
    stopTweens(this.jumpBtnNode);
    tween(this.jumpBtnNode).to(0.5, { y: 0 }, { easing: 'backOut' }).start();
  }

  hideJumpBtn(): void {
    // The button stays active below the edge. `showJumpBtn` can bring it up from there, and
    // `showBottomNode` turns it off.
    stopTweens(this.jumpBtnNode);
    tween(this.jumpBtnNode).to(0.5, { y: AWAY }, { easing: 'sineIn' }).start();
  }

  /** Tells how many rewards can be claimed. */
  showRedTag(): void {
    // With nothing to claim, the dot is hidden and its text emptied, so no 0 appears.
    const count = race.getAwardCanGetNum();
    const dot = this.giftRemainLabel.node.parent!;
    this.giftRemainLabel.text = count ? `${count}` : '';
    dot.active = count > 0;
    if (count > 0) popIn(dot, { easing: 'elasticOut' });
  }

  private onTouchStartBtn(): void {
    if (todayIsWin() === ETodayWinState.win) {
      tell('你已贡献最多饮料，请明天查看结果');
      return;
    }
    GoToGameTypeEvent.emit(GAMETYPE.GAMEDAILY);
    this.onLeaveForGame();
    // The race isn't closed at the tap but 0.7 seconds after this event, so it stays open while
    // the game is being entered.
    events.once(EMITKEY.SHOWTRANSITLAYER, () => this.scheduleOnce(closeRace, 0.7), this);
  }
}

/** Builds the controls. Rewards fly into `rewardNode`. */
export function raceControls(root: Node): { controls: RaceControls; rewardNode: Node } {
  const node = root.addChild(new Node('controls'));
  const teamInfo = button(node, '贡献榜', { name: 'team-info', size: 'small', paint: 'sun', width: 160 });
  // Hidden until the finish of an unsettled race, when the player's vehicle is told to show it.
  teamInfo.node.active = false;

  const corner = (name: string, sign: string, words: string, side: { left: number } | { right: number }): UiButton => {
    const { node: tile, button: made } = iconButton(node, sign, words, { name });
    tile.add(Align, { to: 'screen', top: BELOW_VERSION, ...side });
    return made;
  };
  const sign = ribbon(node, '骏马飞驰', { paint: 'coral', width: 340, height: 104 }).node;
  sign.add(Align, { to: 'screen', top: 20 });
  const remainTimeLabel = caption(sign, '', { name: 'time', y: -62 }).label;

  const foot = node.addChild(new Node({ name: 'foot', width: 750, height: 150 }));
  foot.add(Align, { to: 'screen', bottom: 20 });
  const jumpBtnNode = foot.addChild(new Node({ name: 'skip', y: AWAY, active: false }));
  const bottomNode = foot.addChild(new Node({ name: 'bottom', y: AWAY, active: false }));
  // A node of its own, so that the end of the activity can hide the start button and its countdown
  // while the gift button stays.
  const mainNode = bottomNode.addChild(new Node({ name: 'main', x: 66 }));
  const start = button(mainNode, '', { name: 'start', size: 'large', y: -6 });
  const countDownLabel = caption(mainNode, '', { name: 'today', y: 76 }).label;
  const rewardNode = bottomNode.addChild(new Node({ name: 'rewards', x: -280, y: 4 }));
  const reward = iconButton(rewardNode, 'gift', '奖励', { paint: 'sun' });
  const giftRemainLabel = redDot(reward.node, '', { x: 44, y: 44, active: false }).label;

  // The keys must match those of the throttles, because `onLoad` looks up both by the same name.
  const buttons = {
    back: corner('back', 'back', '', { left: 22 }),
    rule: corner('rule', 'help', '', { right: 22 }),
    reward: reward.button,
    start: start.button,
    skip: textButton(jumpBtnNode, '跳过').button,
    teamInfo: teamInfo.button,
  };
  const labels = { remainTimeLabel, mainBtnLabel: start.label, countDownLabel, giftRemainLabel };
  return { controls: node.add(RaceControls, { buttons, jumpBtnNode, bottomNode, mainNode, ...labels }), rewardNode };
}
