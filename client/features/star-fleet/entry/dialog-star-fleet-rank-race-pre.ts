/*
 * Runs the preview of the race, whose look depends on whether the player is in a guild. The guild
 * state is read in `init` for the texts and again at the tap.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { Label, Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { openingText } from '#live/panel/opening-text';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { Planet } from '../../planet/planet.api';
import { offerGuild } from '../star-fleet-rank-race-act';
import { openRules } from './open-rules';

/** Tells when the next week begins, and that players need a guild to take part. */
export class DialogStarFleetRankRacePre extends UiDialogCloseable {
  dateLabel!: Label;
  hint!: Node;
  action!: Button;
  ruleBtn!: UiButton;

  protected override onLoad(): void {
    this.ruleBtn.onClick(() => openRules(1), SECOND);
    this.action.button.onClick(() => {
      // Without the planet feature the player counts as having no guild. The dialog closes either
      // way, also for members, whose button does nothing else.
      if (!use(Planet)?.inPlanet) offerGuild(() => reportTACommon('airship', { preview: 2 }));
      this.close();
    }, SECOND);
  }

  override init(): void {
    reportTACommon('airship', { preview: 1 });
    this.hint.active = !use(Planet)?.inPlanet;
    this.action.label.text = this.hint.active ? '加入小星球' : '敬请期待';
    // With the hint hidden, the date moves halfway into its gap: from -40 and -116 to -78.
    if (!this.hint.active) this.dateLabel.node.y = (this.dateLabel.node.y + this.hint.y) / 2;
    const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.SpaceshipActivity);
    if (!info) {
      this.close();
      tell('活动数据错误, 请稍后再试');
      return;
    }
    // `openingText` takes a single moment under the name `endTime`, so a start time is passed
    // under that name too.
    const endTime = info.status === EActivityStatus.Effective ? info.startTime : info.endTime;
    this.dateLabel.text = openingText({ endTime });
  }
}
