/*
 * Runs the labels, buttons and music of the theme scene. `onEnable` does what each showing needs,
 * such as the music and the countdown, while `onStart` connects the buttons once and starts a
 * refresh every second. The state comes from `ThemeDataMgr`, so a late answer from the server
 * shows at the next refresh.
 */
import { EMITKEY } from '#core/events/emit-key';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { MODULETYPE } from '#core/game/game-type';
import { getDayEndTime } from '#core/save/items';
import { Audio } from '#core/sound/audio';
import { getRemainTime } from '#core/text/time-texts';
import { Component, events, type Label } from '#engine';
import { openRulePage } from '#live/panel/rule-pages';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { openDialog, type UiButton } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { ThemeDataMgr } from '../theme-data-mgr';

const data = ThemeDataMgr.instance;

/** The times and the buttons of the theme scene. */
export class ThemeUi extends Component {
  backBtn!: UiButton;
  startBtn!: Button;
  ruleBtn!: UiButton;
  rewardBtn!: UiButton;
  timeLabel!: Label;
  actTimeLabel!: Label;

  protected override onEnable(): void {
    if (data.newStage) void data.reqThemeActivityInfo();
    Audio.stopBGM();
    Audio.playAudioMusic('theme/sound/bgm.mp3', true);
    countdown(this.actTimeLabel, data.getEndTime());
    this.refresh();
  }

  protected override onStart(): void {
    // Handed over with the event and not called here, so the transition layer decides when the
    // module changes.
    const leave = () => events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);

    this.backBtn.onClick(() => events.emit(EMITKEY.SHOWTRANSITLAYER, leave), SECOND);
    this.startBtn.button.onClick(() => data.startLevel(), SECOND);
    this.ruleBtn.onClick(() => openRulePage(data.activityType), SECOND);
    this.rewardBtn.onClick(() => openDialog(data.resConfig.themeRewardPop, { inGame: false }), SECOND);
    this.schedule(this.refresh, 1);
    // On a new day nothing else asks while the scene is shown in place of the hall.
    OnDayPassedEvent.on(() => void data.reqThemeActivityInfo(), this);
    void data.reqThemeMemberInfo();
  }

  /**
   * An arrow function, because `schedule` gets it without its object and it still needs `this`.
   */
  private readonly refresh = (): void => {
    this.timeLabel.text = `${getRemainTime(getDayEndTime())}后刷新`;
    // Grey once today's level is won or the event is over.
    this.startBtn.face.grey = data.todayWin || data.isOver;
  };
}
