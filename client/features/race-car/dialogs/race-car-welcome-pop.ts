/*
 * Chooses between a preview of the race and an invitation to play, and wires the buttons. The
 * choice is made once in `onLoad` from the activity's state, so a dialog that is already open does
 * not change when the race starts.
 */
import type { Label, Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { openingText } from '#live/panel/opening-text';
import { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { Click, raceView, reportClick } from '../race-car-res';
import { openRules } from './open-rules';

const { RaceCarActivity } = EActivityType;

/** Says when the race opens, or that it is open. */
export class RaceCarWelcomePop extends UiDialogCloseable {
  titleTxt!: Label;
  timeTxt!: Label;
  timeNode!: Node;
  descNode!: Node;
  ruleBtn!: UiButton;
  okBtn!: UiButton;
  playBtn!: UiButton;

  protected override onLoad(): void {
    const { instance: activities } = ActivityDataMgr;
    const isPre = activities.checkActivityPre(RaceCarActivity);
    if (isPre) {
      reportClick(Click.Preview);
      // Relies on a status being present whenever the activity is in preview.
      this.timeTxt.text = openingText(activities.getActivityStatus(RaceCarActivity)!);
    }
    this.titleTxt.text = isPre ? '活动预告' : '活动开启';
    // These three belong to the preview, and the description takes their place otherwise.
    for (const node of [this.timeNode, this.okBtn.node, this.ruleBtn.node]) node.active = isPre;
    this.descNode.active = !isPre;
    // Asked separately, because a race that is not in preview need not be open. Outside the open
    // time there is no play button.
    this.playBtn.node.active = activities.checkActivityOpen(RaceCarActivity);
    this.ruleBtn.onClick(openRules, SECOND);
    this.playBtn.onClick(() => {
      reportClick(Click.Play);
      NavigateToGameTypeEvent.emit(raceView);
      this.close();
    }, SECOND);
  }
}
